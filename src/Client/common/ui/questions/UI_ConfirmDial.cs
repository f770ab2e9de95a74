namespace Foothold.Client;

/// <summary>A question with a title of its own.</summary>
public sealed class UI_ConfirmDial : Component
{
    public delegate void ConfirmCB();

    public static readonly Template Template = new(
        "UI New/ConfirmDial_pr",
        root =>
        {
            var box = root.OnCanvas(Screens.Messages).Add<MessageBox>().Build();
            root.Add<UI_ConfirmDial>().Build(box);
        }
    )
    {
        Sample = root => root.Require<UI_ConfirmDial>().SetContent(Lang.GetSystem("ui_pms_btn_quit_game")),
    };

    /// <summary>The dialog that was opened last.</summary>
    public static SceneObject? current => World.The<UI_ConfirmDial>()?.Object;

    public Label TitleLabel = null!;
    public Label DescLabel = null!;
    public ConfirmCB? okCallback;
    public ConfirmCB? cancelCallback;
    Control? tapped;
    Window window = null!;

    void Build(MessageBox box)
    {
        tapped = World.Interface.TappedControl;
        window = box.Frame;
        TitleLabel = box.Title;
        DescLabel = box.Message;
        box.Cancel.Clicked += Cancel;
        box.Confirm.Clicked += OK;
        // Players who retreat or replace a squad lose something
        box.WarnOfLoss();
        box.Confirm.Taught("CONFIRM_OK");
    }

    protected override void OnStarted()
    {
        Log.Debug("POPUP GEN");
    }

    public void SetTitle(string text)
    {
        window.IsNamed = text.Length > 0;
        TFUtil.SetUiText(TitleLabel, text);
    }

    public void SetContent(string text) => TFUtil.SetUiText(DescLabel, text);

    public void SetOKCallback(ConfirmCB action) => okCallback = action;

    public void SetCancelCallback(ConfirmCB action) => cancelCallback = action;

    public void OK()
    {
        Close();
        if (okCallback is { } ok)
            World.Interface.OnBehalfOf(tapped, () => ok());
    }

    public void Cancel()
    {
        Close();
        cancelCallback?.Invoke();
    }

    public void Close() => Object.Destroy();

    /// <summary>Closes the open dialog without an answer; false if there is none.</summary>
    public static bool OffCurrent()
    {
        Log.Debug("OffCurrent()");
        if (!current.Exists())
            return false;
        current.Destroy();
        return true;
    }
}
