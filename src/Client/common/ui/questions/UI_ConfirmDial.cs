namespace Foothold.Client;

/// <summary>A question with a title of its own.</summary>
public sealed class UI_ConfirmDial : Component
{
    public delegate void ConfirmCB();

    public static readonly Template Template = new(
        "UI New/ConfirmDial_pr",
        root => root.OnCanvas(Screens.Messages).Add<UI_ConfirmDial>().Build()
    )
    {
        Sample = root => root.Need<UI_ConfirmDial>().SetContent(Lang.GetSystem("ui_pms_btn_quit_game")),
    };

    /// <summary>The dialog that was opened last.</summary>
    public static SceneObject? current;

    public Label TitleLabel = null!;
    public Label DescLabel = null!;
    public ConfirmCB? okCallback;
    public ConfirmCB? cancelCallback;
    Control? asker;
    Case window = null!;

    void Build()
    {
        asker = World.Interface.Asking;
        this.Dim();
        window = this.Case(Case.Small, "", closes: false).PoppingIn();
        window.IsNamed = false;
        TitleLabel = window.Title;
        DescLabel = window.Page.Text("", Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 129);
        var answers = window.Page.Row(18, along: Align.Center).AtBottom(24, 90, 24, 24);
        answers.Key(Lang.GetSystem("sys_popup_cancel_btn_title"), Look.Steel, Cancel).Sized(369, 90);
        answers.Key(Lang.GetSystem("sys_popup_ok_btn_title"), Look.Amber, OK).Sized(369, 90).Taught("CONFIRM_OK");
    }

    protected override void OnStarted()
    {
        Log.Debug("POPUP GEN");
        current = Object;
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
            World.Interface.InNameOf(asker, () => ok());
    }

    public void Cancel()
    {
        Close();
        cancelCallback?.Invoke();
    }

    public void Close()
    {
        Object.Destroy();
        if (current == Object)
            current = null;
    }

    /// <summary>Closes the open dialog without an answer; false if there is none.</summary>
    public static bool OffCurrent()
    {
        Log.Debug("OffCurrent()");
        if (!current.Exists())
            return false;
        current.Destroy();
        current = null;
        return true;
    }
}
