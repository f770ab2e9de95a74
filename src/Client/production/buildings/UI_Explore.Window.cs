namespace Foothold.Client;

/// <summary>The harbour with the freighter and its goods, and the buttons or the remaining time underneath.</summary>
public sealed partial class UI_Explore
{
    const float TileSize = 144;
    const float TileSpacing = 15;
    const float NameHeight = 48;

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

    /// <summary>The light behind the goods of a ship that is back.</summary>
    readonly SceneObject[] lights = new SceneObject[Places];
    readonly Label[] names = new Label[Places];
    Surface ship = null!;
    Bar voyage = null!;
    Label left = null!;

    void Build()
    {
        var window = this.Window(new(906, 504 + NameHeight), "", Close);
        title = window.Title;
        var page = window.Page;
        var sea = page.Group("Sea").AtTop(12, 246 + NameHeight, 12, 12);
        sea.Object.Add<Layer>(layer => layer.Clips = true);
        sea.Surface(ArmySurfaces.Harbour(), "Harbour");
        for (var i = 0; i < Places; i++)
            lights[i] = sea.Surface(Recipes.Burst(), "Light")
                .AnchorAt(0, .5f, 246, 246, -27 + i * (TileSize + TileSpacing), NameHeight / 2)
                .Object;
        // In right-to-left languages the ship sails to the left, and still bow first
        ship = sea.Surface(Recipes.Picture(qz_imagepreloader.GetSprite("freighter-out")), "Ship");
        var plate = sea.Surface(Recipes.Tag(), "Words").At(12, 12, 0, 42);
        plate.AsRow(padding: new(15, 0));
        expect = plate.Text("", Theme.OnDark(Theme.Body));
        grid = sea.Row(TileSpacing, name: "Goods").AnchorAt(0, 0, 0, TileSize, 24, 15 + NameHeight);
        for (var i = 0; i < Places; i++)
        {
            tiles[i] = grid.EquipmentTile(new(Hidden, 0), TileSize);
            names[i] = sea.Text("", Theme.OnField(Theme.Small), Align.Center, Wrap.Twice)
                .AnchorAt(0, 0, TileSize + 12, NameHeight, 18 + i * (TileSize + TileSpacing), 9);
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
