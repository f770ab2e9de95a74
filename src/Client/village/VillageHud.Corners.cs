namespace Foothold.Client;

/// <summary>The large buttons in the corners, and the small ones above them.</summary>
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
        home.IconButton("battle", Lang.Get("ui_btn_battle"), Theme.Red, () => UI_Manager.inst!.ShowPve(), Theme.Strong)
            .AnchorAt(0, 0, 180, 180, 24, 24)
            .Taught("PVE_BUTTON");
        var army = home.IconButton("helmet", Lang.Get("ui_btn_army"), Theme.Field, () => UI_Manager.inst!.TotalDeployMentOpen())
            .AnchorAt(0, 0, 132, 132, 222, 24)
            .Taught("NEW_ARMY_PRODUCE");
        armyBadge = army.Badge();
        var build = home.IconButton("hammer", Lang.Get("ui_btn_build"), Theme.Amber, () => UI_Manager.inst!.ShowBuild(), Theme.Strong)
            .AnchorAt(1, 0, 180, 180, -24, 24)
            .Taught("CONSTRUCT_BUTTON");
        buildBadge = build.Badge();
        home.IconButton("shop", Lang.Get("ui_btn_shop"), Theme.Field, places.OpenShop).AnchorAt(1, 0, 132, 132, -222, 24);
        var crates = home.IconButton("gift", "", Theme.Steel, () => VillageMain.instance!.Click_AdmobManager())
            .Hint("ui_ad_title", Side.Before)
            .AnchorAt(1, 0, 84, 84, -246, 168);
        admobButton = crates.Object;
        crateBadge = crates.Badge();
        AddBuilders(places);
        home.IconButton("gear", "", Theme.Steel, () => UI_Manager.inst!.OpenOption())
            .Hint("ui_btn_settings", Side.Before)
            .AnchorAt(1, 0, 84, 84, -24, 288);
        var parts = home.IconButton("crate", "", Theme.Steel, () => UI_Manager.inst!.PopupEquipListView())
            .Hint("ui_btn_equipment", Side.Above)
            .AnchorAt(0, 0, 84, 84, 24, 222);
        equipMark = parts.Badge("!").Object;
    }

    void AddBuilders(LeftMenu places)
    {
        var plate = home.Surface(Recipes.Plate(9), "Builders").AnchorAt(1, 0, 0, 42, -24, 234);
        plate.AsRow(6, new(12, 0, 15, 0));
        plate.Picture("people", 33);
        builders = plate.Text("", Theme.OnDark(Theme.Small, Weight.Bold));
        plate.Object.Add<Button>(button => button.Clicked += places.ShopWalker).Hint("ui_btn_builders", Side.Before);
    }
}
