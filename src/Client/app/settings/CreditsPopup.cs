namespace Foothold.Client;

/// <summary>The makers of the game and the fonts that it uses.</summary>
public sealed class CreditsPopup : Component
{
    public static readonly Template Template = new(
        "UI_2/PopupCredits_prr",
        root => root.OnCanvas(Screens.Popups).Add<CreditsPopup>().Build()
    );

    void Build()
    {
        var window = this.Window(Window.Medium, Lang.Get("ui_option_credits"), Close);
        window.Page.Scene("u-command-centre", zoom: 1.3f).Fill(45, 45, 45, 294);
        window
            .Page.Text(Lang.Get("ui_option_credits_text"), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words)
            .AtBottom(30, 246, 60, 60);
    }

    public void Close() => Object.Destroy();
}
