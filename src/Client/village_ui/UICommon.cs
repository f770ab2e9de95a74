namespace Foothold.Client;

/// <summary>Waiting signs, dialogs and visits: what all village screens share.</summary>
public sealed partial class UICommon : Component
{
    /// <summary>The store room's stated capacity for equipment. Nothing actually enforces it.</summary>
    public const int EquipMaxNum = 500;

    public const string UI_FINAL = "UI/Final/";
    public const string BUILDING_EQUIP_KEY = "epuipStat";

    public static UICommon? instance => World.The<UICommon>();

    public static bool backButtonEnabled
    {
        get => !InputBlocks.Any(InputBlock.BackKey | InputBlock.Departure | InputBlock.Visit);
        set => InputBlocks.Set(InputBlock.BackKey, !value);
    }

    NetLoading? netLoading;

    public void Init()
    {
        netLoading ??= NetLoading.Template.Make<NetLoading>(Object);
        netLoading.Hide();
    }

    /// <summary>Shows that the game is waiting for its server.</summary>
    /// <param name="noTouch">Whether touches are blocked meanwhile.</param>
    public void SetLoadingProgress(bool type, bool noTouch)
    {
        InputBlocks.Set(InputBlock.Order, type && !noTouch);
        Wait(InputBlock.Answer, type && noTouch);
    }

    /// <summary>Adds or removes a reason to wait. The waiting sign stays until there is none left.</summary>
    public void Wait(InputBlock reason, bool state)
    {
        InputBlocks.Set(reason, state);
        if (InputBlocks.Waits)
            netLoading?.Show(InputBlocks.StopsTouches);
        else
            netLoading?.Hide();
    }

    /// <summary>Covers a change of field. The callback runs immediately, under the cover.</summary>
    public static void ShowLoadingBlock(Action callback, float dur, bool pvp)
    {
        Log.Debug("============= ShowLoadingBlock >>>> ==========");
        SceneMng.Instance.ShowLoadingUi(pvp);
        callback();
    }

    public static void HideLoadingBlock(SceneMng.onCompleteDele callback, float dur)
    {
        Log.Debug("=============HideLoadingBlock >>>> ==========");
        SceneMng.Instance.HideLoadingUi(callback);
    }

    public void ShowDial(string? title, string content, UI_ConfirmDial.ConfirmCB? okCB, UI_ConfirmDial.ConfirmCB? cancelCB)
    {
        var dial = qz_bundlemanager.GetSafePrefab("UI New/ConfirmDial_pr")!.Make<UI_ConfirmDial>();
        if (title is not null)
            dial.SetTitle(title);
        if (okCB is not null)
            dial.SetOKCallback(okCB);
        if (cancelCB is not null)
            dial.SetCancelCallback(cancelCB);
        dial.SetContent(content);
    }
}
