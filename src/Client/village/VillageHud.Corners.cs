namespace Foothold.Client;

/// <summary>The large keys in the corners, and the small ones above them.</summary>
sealed partial class VillageHud
{
    Badge buildBadge = null!;
    Badge armyBadge = null!;
    Badge crateBadge = null!;
    Label builders = null!;
    SceneObject equipMark = null!;
    SceneObject admobButton = null!;

    void BuildCorners(LeftMenu places)
    {
        home.IconKey("battle", Lang.Get("ui_btn_battle"), Look.Red, () => UI_Manager.inst!.ShowPve(), Look.Strong)
            .Hang(0, 0, 180, 180, 24, 24)
            .Taught("PVE_BUTTON");
        var army = home.IconKey("helmet", Lang.Get("ui_btn_army"), Look.Field, () => UI_Manager.inst!.TotalDeployMentOpen())
            .Hang(0, 0, 132, 132, 222, 24)
            .Taught("NEW_ARMY_PRODUCE");
        armyBadge = army.Badge();
        var build = home.IconKey("hammer", Lang.Get("ui_btn_build"), Look.Amber, () => UI_Manager.inst!.ShowBuild(), Look.Strong)
            .Hang(1, 0, 180, 180, -24, 24)
            .Taught("CONSTRUCT_BUTTON");
        buildBadge = build.Badge();
        home.IconKey("shop", Lang.Get("ui_btn_shop"), Look.Field, places.OpenShop).Hang(1, 0, 132, 132, -222, 24);
        var crates = home.IconKey("gift", "", Look.Steel, () => VillageMain.instance!.Click_AdmobManager())
            .Hint("ui_ad_title", Side.Before)
            .Hang(1, 0, 84, 84, -246, 168);
        admobButton = crates.Object;
        crateBadge = crates.Badge();
        AddBuilders(places);
        home.IconKey("gear", "", Look.Steel, () => UI_Manager.inst!.OpenOption())
            .Hint("ui_btn_settings", Side.Before)
            .Hang(1, 0, 84, 84, -24, 288);
        var parts = home.IconKey("crate", "", Look.Steel, () => UI_Manager.inst!.PopupEquipListView())
            .Hint("ui_btn_equipment")
            .Hang(0, 0, 84, 84, 24, 222);
        equipMark = parts.Badge("!").Object;
    }

    void AddBuilders(LeftMenu places)
    {
        var plate = home.Surface(Recipes.Plate(9), "Builders").Hang(1, 0, 0, 42, -24, 234);
        plate.Object.Add<Row>(row =>
        {
            row.Spacing = 6;
            row.Padding = new(12, 0, 15, 0);
        });
        plate.Picture("people", 33);
        builders = plate.Text("", Look.OnDark(Look.Small, Weight.Bold));
        plate.Object.Add<Button>(key => key.Clicked += places.ShopWalker).Hint("ui_btn_builders", Side.Before);
    }
}
