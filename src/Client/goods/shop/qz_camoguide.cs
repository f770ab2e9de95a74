namespace Foothold.Client;

/// <summary>Explains how a raid affects the player's own shield.</summary>
public sealed class qz_camoguide : Component
{
    public static readonly Template Template = new(
        "UI/Final/CamoGuide_0211",
        root => root.OnCanvas(Screens.Popups).Add<qz_camoguide>().Build()
    );

    public Label decTime = null!;

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_btn_shield"), Close);
        var page = window.Page;
        page.Text(Lang.Get("ui_camo_guide_guard_desc"), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).AtTop(30, 120, 45, 45);
        page.Text(Lang.Get("ui_camo_guide_guard_note"), Theme.Quiet(Theme.Body), Align.Center, Wrap.Words).AtTop(153, 66, 45, 45);
        var well = page.Well(name: "Penalty").AtBottom(30, 84, 90, 90);
        var row = well.Row(15, along: Align.Center).Fill();
        row.Picture("battle", 54);
        decTime = row.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
    }

    protected override void OnStarted() => decTime.Text = qz_shieldinfo.PenaltyWords;

    public void Close() => Object.Destroy();
}
