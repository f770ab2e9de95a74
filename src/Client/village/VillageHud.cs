namespace Foothold.Client;

/// <summary>
/// What is seen around a field: status on top, places to go at the edges, the keys of the selected building between them.
/// </summary>
sealed class VillageHud
{
    SceneObject hiddenSkill = null!;
    qz_batchAssembleChecker reminders = null!;
    UI_VillageMenu menu = null!;
    qz_demoui film = null!;
    SceneObject[] own = [];

    public VillageHud()
    {
        var root = new SceneObject("UIRoot New").OnCanvas(Screens.Hud);
        root.Persist();
        Fill(root);
    }

    /// <summary>Tells the village which parts it switches on and off.</summary>
    public void Give(VillageMain main)
    {
        main.uiVillageMenu = menu;
        main.hiddenSkill = hiddenSkill;
        main.BatchButton = reminders.batchButton;
        main.skillupButton = reminders.skillButton;
        main.defenceBatchButton = reminders.completeButton;
    }

    public void Give(qz_demomanager recorder)
    {
        recorder.IngameUI = own;
        recorder.DemoUI = film;
    }

    void Fill(SceneObject root)
    {
        // Signs first: everything else lies over them, and nothing mirrors the field
        var signs = root.Group("Signs").Object;
        signs.Add<Layer>(layer => layer.IsUpright = true);
        SceneObject Signs(string name) => signs.Group(name).Object;
        // Effects find their rooms by name
        Signs("UpgradeSign Layer");
        Signs("Hp Layer");
        var buckets = Signs("World Entities");
        Signs("TextArea");

        var home = root.Group("Home");
        var battle = root.Group("Battle");
        var common = root.Group("Common");
        var player = qz_playerinfobinder.Put(common);
        var resources = UI_HeaderResource.Put(
            common,
            () => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.DIA),
            () => LeftMenu.instance!.ShowShieldInfo()
        );
        var left = LeftMenu.Put(home);
        BuildCorners(home);
        reminders = qz_batchAssembleChecker.Put(home);
        var actions = qz_actionbuttonmanager.Put(common);
        common.Object.Add<qz_mainuimanager>(main =>
        {
            main.actionBtnGrid = actions.Object;
            main.topLeftTranform = player.Object;
        });
        var fight = BattleHud.Build(battle, player);
        hiddenSkill = battle.Group("Hidden Skill").Object;
        own = [home.Object, common.Object];
        film = qz_demoui.Put(root.Group("Film"));
        // Whoever picks a place can confirm it there, even below the keys in the corners
        var confirm = root.Group("Confirm").Object;
        confirm.Add<Layer>(layer => layer.IsUpright = true);

        var toasts = Lines(root, "Toasts");
        var notice = common.Surface(Recipes.Toast(Look.Brass), "Notice").Hang(.5f, .5f, 0, 72, 0, 150);
        notice.Object.Add<Row>(row => row.Padding = new(36, 6));
        var words = notice.Text("", Look.OnDark(Look.Strong));
        VillageMain.loadingProgressText = root.Text("", Look.OnDark(Look.Strong)).Hang(.5f, .5f, 0, 0).Named("Loading Progress Text");
        VillageMain.loadingProgressText.Object.Active = false;
        var goHome = common
            .IconKey("home", Lang.Get("ui_btn_home"), Look.Amber, () => UI_Manager.inst!.GoBackHome(), Look.Strong)
            .Hang(0, 0, 180, 180, 24, 24)
            .Object;
        goHome.Active = false;

        var popUpLayer = root.Group("PopUpLayer").Object;
        var popup = root.Group("Popup").Object;
        // News about what a window does are read over that window
        var late = Lines(root.Group("Over Windows").Object.OnCanvas(Screens.News), "Late Toasts");

        menu = root.Add<UI_VillageMenu>(one =>
        {
            one.myVillageShowGroup = [home.Object, resources.Object, player.Object];
            one.battleShowGroup = [battle.Object];
            one.timerLabel = fight.Clock;
            one.timerLabelText = fight.Time;
            one.overlayMessage = notice.Object;
            one.overlayText = words;
            one.overlayGrid = toasts;
            one.popupGradeOverlayGrid = late;
            one.UnitButtonLayer = battle.Object;
            one.UGUILandGrid = fight.Land;
            one.UGUIAirGrid = fight.Air;
            one.UIMenuSkill = fight.Skills;
            one.fight = fight;
            one.buildBadge = buildBadge;
            one.armyBadge = armyBadge;
            one.crateBadge = crateBadge;
            one.builders = builders;
        });
        root.Add<UI_Manager>(one =>
        {
            one.popup = popup;
            one.popUpLayer = popUpLayer;
            one.worldEntityBucket = buckets;
            one.confirmLayer = confirm;
            one.m_hasUpdateEquipMark = equipMark;
            one.goHome = goHome;
            one.admobButton = admobButton;
            one.btnChat = left.chat;
            one.chatNewIcon = left.chatNews;
            one.disableVisitUi = [home.Object, resources.Object];
        });
    }

    Badge buildBadge = null!;
    Badge armyBadge = null!;
    Badge crateBadge = null!;
    Label builders = null!;
    SceneObject equipMark = null!;
    SceneObject admobButton = null!;

    void BuildCorners(Box home)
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
        home.IconKey("shop", Lang.Get("ui_btn_shop"), Look.Field, () => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.SHOP))
            .Hang(1, 0, 132, 132, -222, 24);
        var crates = home.IconKey("gift", "", Look.Steel, () => VillageMain.instance!.Click_AdmobManager())
            .Hint("ui_ad_title", Side.Before)
            .Hang(1, 0, 84, 84, -246, 168);
        admobButton = crates.Object;
        crateBadge = crates.Badge();
        var workers = home.Surface(Recipes.Plate(9), "Builders").Hang(1, 0, 0, 42, -24, 234);
        workers.Object.Add<Row>(row =>
        {
            row.Spacing = 6;
            row.Padding = new(12, 0, 15, 0);
        });
        workers.Picture("people", 33);
        builders = workers.Text("", Look.OnDark(Look.Small, Weight.Bold));
        workers.Object.Add<Button>(key => key.Clicked += () => LeftMenu.instance!.ShopWalker()).Hint("ui_btn_builders", Side.Before);
        home.IconKey("gear", "", Look.Steel, () => UI_Manager.inst!.OpenOption())
            .Hint("ui_btn_settings", Side.Before)
            .Hang(1, 0, 84, 84, -24, 288);
        var parts = home.IconKey("crate", "", Look.Steel, () => UI_Manager.inst!.PopupEquipListView())
            .Hint("ui_btn_equipment")
            .Hang(0, 0, 84, 84, 24, 222);
        equipMark = parts.Badge("!").Object;
    }

    /// <summary>Lines of news, one under the other.</summary>
    static SceneObject Lines(SceneObject root, string name)
    {
        var lines = root.Column(UI_VillageMenu.LinesApart, name: name)
            .Hang(.5f, 1, UI_VillageMenu.LinesWide, 0, 0, -UI_VillageMenu.LinesBelowTop);
        lines.Stretches = false;
        lines.Object.Add<Layer>(layer => layer.Touchable = false);
        return lines.Object;
    }
}
