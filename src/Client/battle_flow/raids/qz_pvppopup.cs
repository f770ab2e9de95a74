namespace Foothold.Client;

/// <summary>The window that offers a search for an opponent outside of the battle window.</summary>
public sealed class qz_pvppopup : Component
{
    public static readonly Template Template = new(
        "UI New/PopupFindPvp_t",
        root => root.OnCanvas(Screens.Popups).Add<qz_pvppopup>().Build()
    );

    public Label costText = null!;

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_battle_raid"), Close);
        window.Page.Text(Lang.Get("ui_battle_raid_desc"), Theme.OnPaper(Theme.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 144);
        var search = window.Page.PriceButton(Lang.Get("ui_battle_search"), FindPVP, "gold", Theme.Red).AtBottom(24, 108, 150, 150);
        costText = search.PriceLabel;
        costText.ShowPrice(qz_pvpbattle.Cost, 0);
    }

    public void FindPVP()
    {
        Close();
        qz_pvpbattle.PayAndFind();
    }

    public void Close() => Object.Destroy();
}
