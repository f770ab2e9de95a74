namespace Foothold.Client;

/// <summary>Waiting signs, dialogs and visits: what all screens of the village share.</summary>
public sealed partial class UICommon : Component
{
    /// <summary>How many pieces of equipment the store room says it has room for. Nothing stops at it.</summary>
    public const int EquipMaxNum = 500;

    public const string UI_FINAL = "UI/Final/";
    public const string BUILDING_EQUIP_KEY = "epuipStat";

    public static UICommon? instance => World.The<UICommon>();

    public static bool backButtonEnabled
    {
        get => !Holds.Any(Hold.BackKey);
        set => Holds.Set(Hold.BackKey, !value);
    }

    NetLoading? netLoading;

    public void Init()
    {
        netLoading ??= NetLoading.Template.Make<NetLoading>(Object);
        netLoading.Hide();
    }

    /// <summary>The sign that the game waits for its server.</summary>
    /// <param name="noTouch">Nothing can be touched meanwhile.</param>
    public void SetLoadingProgress(bool type, bool noTouch)
    {
        Holds.Set(Hold.Order, type && !noTouch);
        Wait(Hold.Answer, type && noTouch);
    }

    /// <summary>The sign stays until nobody has a reason for it any more.</summary>
    public void Wait(Hold reason, bool state)
    {
        Holds.Set(reason, state);
        if (Holds.Waits)
            netLoading?.Show(Holds.StopsTouches);
        else
            netLoading?.Hide();
    }

    /// <summary>Covers a change of the field. The callback comes at once, under the cover.</summary>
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
