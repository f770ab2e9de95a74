namespace Foothold.Client;

/// <summary>The harbour with the freighter and its goods, and the buttons or the remaining time underneath.</summary>
public sealed partial class UI_Explore
{
    const float Tile = 144;
    const float Between = 15;
    const float Names = 48;

    /// <summary>The buttons for an offer.</summary>
    public SceneObject layer2 = null!;

    /// <summary>The button for a ship that is back.</summary>
    public SceneObject layer3 = null!;
    public Label title = null!;
    public Label expect = null!;
    public Button needGold = null!;
    public Button needTime = null!;
    public Row grid = null!;

    readonly EquipmentTile[] tiles = new EquipmentTile[Places];

    /// <summary>Behind the goods of a ship that is back.</summary>
    readonly SceneObject[] lights = new SceneObject[Places];
    readonly Label[] names = new Label[Places];
    Surface ship = null!;
    Bar voyage = null!;
    Label left = null!;

    void Build()
    {
        var window = this.Window(new(906, 504 + Names), "", Close);
        title = window.Title;
        var page = window.Page;
        var sea = page.Group("Sea").AtTop(12, 246 + Names, 12, 12);
        sea.Object.Add<Layer>(layer => layer.Clips = true);
        sea.Surface(ArmySurfaces.Harbour(), "Harbour");
        for (var i = 0; i < Places; i++)
            lights[i] = sea.Surface(Recipes.Burst(), "Light").AnchorAt(0, .5f, 246, 246, -27 + i * (Tile + Between), Names / 2).Object;
        // In right-to-left languages it sails to the left, and still bow first
        ship = sea.Surface(Recipes.Picture(qz_imagepreloader.GetSprite("freighter-out")), "Ship");
        var plate = sea.Surface(Recipes.Tag(), "Words").At(12, 12, 0, 42);
        plate.Object.Add<Row>(row => row.Padding = new(15, 0));
        expect = plate.Text("", Theme.OnDark(Theme.Body));
        grid = sea.Row(Between, name: "Goods").AnchorAt(0, 0, 0, Tile, 24, 15 + Names);
        for (var i = 0; i < Places; i++)
        {
            tiles[i] = grid.EquipmentTile(new(Hidden, 0), Tile);
            names[i] = sea.Text("", Theme.OnField(Theme.Small), Align.Center, Wrap.Twice)
                .AnchorAt(0, 0, Tile + 12, Names, 18 + i * (Tile + Between), 9);
            names[i].Vertical = Align.Start;
        }
        var buttons = page.Row(18, name: "Offer").AtBottom(21, 90, 21, 21);
        needGold = buttons.PriceButton(Lang.Get("ui_transdock_other"), () => ChangeExplore(0), "gold", Theme.Steel).Growing().Height(90);
        needTime = buttons.PriceButton(Lang.Get("ui_transdock_start"), GoExplore, "clock", Theme.Amber).Growing().Height(90);
        layer2 = buttons.Object;
        layer3 = page.Button(Lang.Get("ui_btn_collect"), Theme.Green, GetExplore, Hidden).AtBottom(21, 90, 21, 21).Object;
        voyage = page.Progress(0, Theme.FillGood, stripes: true).AtBottom(36, 54, 24, 24);
        left = voyage.Text("", Theme.OnField(Theme.Strong), Align.Center).Fill(6, 0, 6, 0);
    }
}
