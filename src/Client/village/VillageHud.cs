namespace Foothold.Client;

/// <summary>
/// The interface around a field: status at the top, links at the edges, and the buttons of the selected building between them.
/// </summary>
sealed partial class VillageHud
{
    readonly SceneObject root = new SceneObject("UIRoot New").OnCanvas(Screens.Hud);
    readonly UI_VillageMenu menu;
    readonly qz_batchAssembleChecker reminders;
    readonly qz_demoui replay;

    /// <summary>The part of the interface that is only visible at home.</summary>
    readonly Box home;

    /// <summary>The part that is visible both at home and in battle.</summary>
    readonly Box common;

    public VillageHud()
    {
        root.Persist();
        // Signs come first, so that everything else covers them. Like the field, they aren't mirrored for right-to-left languages
        var signs = AddSigns();
        home = root.Group("Home");
        var battle = root.Group("Battle");
        common = root.Group("Common");
        var player = qz_playerinfobinder.Put(common);
        var left = LeftMenu.Put(home);
        var resources = UI_HeaderResource.Put(common, left.ShopRuby, left.ShowShieldInfo);
        BuildCorners(left);
        reminders = qz_batchAssembleChecker.Put(home);
        var actions = qz_actionbuttonmanager.Put(common);
        common.Object.Add<qz_mainuimanager>(main => main.actionBtnGrid = actions.Object);
        var fight = BattleHud.Build(battle, player);
        replay = qz_demoui.Put(root.Group("Film"));
        // The buttons that confirm a building's place lie above those in the corners, so that they can always be clicked
        var confirm = root.Group("Confirm").Object;
        confirm.Add<Layer>(layer => layer.IsUpright = true);
        var toasts = AddLines(root, "Toasts");
        var notice = common.Surface(Recipes.Toast(Theme.Brass), "Notice").AnchorAt(.5f, .5f, 0, 72, 0, 150);
        notice.AsRow(padding: new(36, 6));
        notice.Object.Add<Layer>(layer => layer.Touchable = false);
        var words = notice.Text("", Theme.OnDark(Theme.Strong));
        var goHome = common
            .IconButton("home", Lang.Get("ui_btn_home"), Theme.Amber, () => UI_Manager.inst!.GoBackHome(), Theme.Strong)
            .AnchorAt(0, 0, 180, 180, 24, 24)
            .Object;
        goHome.Active = false;
        var popUpLayer = root.Group("PopUpLayer").Object;
        var popup = root.Group("Popup").Object;
        // Messages about what a window does are shown on top of that window
        var late = AddLines(root.Group("Over Windows").Object.OnCanvas(Screens.News), "Late Toasts");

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
            one.worldEntityBucket = signs;
            one.confirmLayer = confirm;
            one.m_hasUpdateEquipMark = equipMark;
            one.goHome = goHome;
            one.admobButton = admobButton;
            one.btnChat = left.chat;
            one.chatNewIcon = left.chatNews;
            one.disableVisitUi = [home.Object, resources.Object];
        });
    }

    /// <summary>Tells the village which parts to show and hide.</summary>
    public void Give(VillageMain main)
    {
        main.uiVillageMenu = menu;
        main.BatchButton = reminders.batchButton;
        main.skillupButton = reminders.skillButton;
        main.defenceBatchButton = reminders.completeButton;
    }

    public void Give(qz_demomanager recorder)
    {
        recorder.IngameUI = [home.Object, common.Object];
        recorder.DemoUI = replay;
    }

    /// <summary>
    /// Adds the layers for signs over the field, and returns the one for buildings. Effects find theirs by name.
    /// </summary>
    SceneObject AddSigns()
    {
        var signs = root.Group("Signs");
        signs.Object.Add<Layer>(layer => layer.IsUpright = true);
        signs.Group("UpgradeSign Layer");
        signs.Group("Hp Layer");
        var entities = signs.Group("World Entities").Object;
        signs.Group("TextArea");
        return entities;
    }

    /// <summary>Adds a list of short messages, one below the other.</summary>
    static SceneObject AddLines(SceneObject root, string name)
    {
        var lines = root.Column(UI_VillageMenu.MessageSpacing, name: name)
            .AnchorAt(.5f, 1, UI_VillageMenu.MessageWidth, 0, 0, -UI_VillageMenu.MessagesTop);
        lines.Stretches = false;
        lines.Object.Add<Layer>(layer => layer.Touchable = false);
        return lines.Object;
    }
}
