namespace Foothold.Client;

/// <summary>A search without the way through the battle menu: what it costs, and its key.</summary>
public sealed class qz_pvppopup : Component
{
    public static readonly Template Template = new(
        "UI New/PopupFindPvp_t",
        root => root.OnCanvas(Screens.Popups).Add<qz_pvppopup>().Build()
    );

    public Label costText = null!;

    void Build()
    {
        this.Dim();
        var window = this.Case(Case.Small, Lang.Get("ui_battle_raid")).PoppingIn();
        window.Closing += Close;
        window.Page.Text(Lang.Get("ui_battle_raid_desc"), Look.OnPaper(Look.Strong), Align.Center, Wrap.Words).Fill(45, 30, 45, 144);
        var search = window.Page.PriceKey(Lang.Get("ui_battle_search"), FindPVP, "gold", Look.Red).AtBottom(24, 108, 150, 150);
        costText = search.Costs;
        costText.ShowPrice(qz_pvpbattle.Cost, 0);
    }

    public void FindPVP()
    {
        Close();
        qz_pvpbattle.PayAndFind();
    }

    public void Close() => Object.Destroy();
}
