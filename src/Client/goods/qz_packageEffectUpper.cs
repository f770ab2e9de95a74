namespace Foothold.Client;

/// <summary>Shows what the player has just got.</summary>
public sealed class qz_packageEffectUpper : Component
{
    const float Tile = 156;

    public static readonly Template Template = new("UI/Final/PackageEffectRenew", root => root.OnCanvas(Screens.Popups).Add<qz_packageEffectUpper>())
    {
        Sample = root => root.Need<qz_packageEffectUpper>().SetData([("BSGD", 2400), ("UP00", 6), ("EQ02", 1)]),
    };

    /// <param name="goods">Codes of rewards, and how many of each.</param>
    public void SetData(IReadOnlyList<(string Code, int Count)> goods)
    {
        this.Dim();
        this.Surface(Recipes.Burst(), "Light").Hang(.5f, .5f, 1200, 1200);
        var window = this.Case(new(Math.Max(Case.Small.X, goods.Count * (Tile + 18) + 84), 480), Lang.Get("Your Reward is Added"), closes: false).PoppingIn();
        var row = window.Page.Row(18, along: Align.Center, name: "Items").AtTop(42, Tile);
        foreach (var (code, count) in goods) GoodsCard.Put(row, new(code), count, Tile);
        window.Page.Key(Lang.Get("ui_popup_ok_btn_title"), Look.Amber, Object.Destroy).AtBottom(24, 96, 220, 220);
        SoundMng.inst.OrNone()?.Effect(World.Sounds.Find("coin"), 0, 100);
    }
}
