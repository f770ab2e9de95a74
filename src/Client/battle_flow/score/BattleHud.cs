namespace Foothold.Client;

/// <summary>
/// The interface over a battle: the score, the opponent and the loot at the top, the buttons of squads and skills at the
/// bottom.
/// </summary>
sealed class BattleHud
{
    const float Edge = 24;
    const float BarHeight = 150;

    /// <summary>The buttons of the squads that come by boat.</summary>
    public SceneObject Land { get; private set; } = null!;
    public SceneObject Air { get; private set; } = null!;
    public SceneObject AllSquads { get; private set; } = null!;
    public UI_MenuSkill Skills { get; private set; } = null!;

    public SceneObject Clock { get; private set; } = null!;
    public Label Time { get; private set; } = null!;

    /// <summary>The line that says what the next tap on the field does.</summary>
    public SceneObject Hint { get; private set; } = null!;
    public Label HintWords { get; private set; } = null!;
    public Image HintIcon { get; private set; } = null!;

    /// <summary>The glow at the screen's edges when time is running out.</summary>
    public SceneObject Alarm { get; private set; } = null!;

    public static BattleHud Build(Box battle, qz_playerinfobinder player)
    {
        var hud = new BattleHud();
        hud.BuildAlarm(battle);
        var status = battle.Object.Add<qz_battleresource>();
        BuildFoe(battle, status, player);
        // This part is hidden while the player only looks at the base
        var fight = battle.Group("Fight");
        BuildLoot(fight, status);
        hud.BuildScore(fight, status);
        BuildOrders(fight, status);
        hud.BuildArmy(fight);
        hud.BuildFleet(fight);
        PreviewHud.Put(battle, fight.Object);
        hud.BuildHint(fight);
        return hud;
    }

    void BuildAlarm(Box battle)
    {
        var alarm = battle.Surface(BattleSurfaces.Alarm(), "Alarm").Fill();
        alarm.StopsTouches = false;
        Alarm = alarm.Object;
        Alarm.Active = false;
    }

    void BuildHint(Box fight)
    {
        var hint = fight.Plate("Hint").AnchorAt(.5f, 0, 0, 60);
        Skills.Hint = hint.Object.Require<Box>();
        hint.AsRow(12, new(18, 0, 24, 0));
        HintIcon = hint.Picture("boat", 42);
        HintWords = hint.Text("", Theme.OnDark(Theme.Strong));
        Hint = hint.Object;
        Hint.Add<Layer>(layer => layer.Touchable = false);
        Hint.Active = false;
    }

    static void BuildFoe(Box battle, qz_battleresource status, qz_playerinfobinder player)
    {
        var foe = battle.Plate("Foe", 18).At(Edge, Edge, 390, 84);
        status.emblem = foe.Picture("officer", 66).AnchorAt(0, .5f, 66, 66, 9);
        status.battleZone = player.battleName = foe.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy)).AtTop(9, 36, 87, 72);
        status.operationZone = foe.Text("", Theme.OnDark(Theme.Tiny).In(Theme.Cream.Fade(.8f))).AtTop(45, 27, 87, 12);
        player.battleGrade = foe.Picture("icon_grade_1", 42).AnchorAt(1, .5f, 42, 42, -18);
        player.battleLevel = status.emblem.Badge("1", Theme.Level).AnchorAt(1, 0, 0, 36, 3, -15);
    }

    static void BuildLoot(Box battle, qz_battleresource status)
    {
        var loot = battle.Plate("Loot", 18).At(Edge, 120, 390, 108);
        status.resStatus = loot.Object;
        status.resItem = [.. Res.Icons.Select((name, i) => loot.Loot(name).At(12 + i % 2 * 189, 6 + i / 2 * 48, 177, 48))];
        battle
            .IconButton("flag", Lang.Get("ui_btn_retreat"), Theme.Red, () => UI_VillageMenu.instance!.ExitBattle(), Theme.Tiny)
            .At(Edge, 240, 126, 99)
            .Taught("RETREAT_BUTTON");
    }

    void BuildScore(Box battle, qz_battleresource status)
    {
        var score = battle.Plate("Score", 18).AnchorAt(.5f, 1, 570, 96, 0, -Edge);
        var stars = score.Row(0, name: "Stars").AnchorAt(0, 1, 150, 48, 21, -15);
        // Earned stars cover the empty places for them
        var places = Enumerable.Range(0, 3).Select(_ => stars.Stars(0, 1, 48).Sized(48, 48)).ToArray();
        score.Object.Add<MissionStar>(all => all.star = [.. places.Select(place => place.Stars(1, 1, 48).Fill().Object)]);
        BuildClock(score.Group("Clock").AnchorAt(.5f, 1, 200, 78, 0, -3));
        var part = score.Row(6, along: Align.End, name: "Ruined").AnchorAt(1, 1, 180, 48, -21, -15);
        part.Picture("ruin", 39);
        status.destroyedPart = part.Text($"0{World.Current.Language.PercentSign}", Theme.OnDark(Theme.Title, Weight.Heavy));
        status.destroyedBar = score
            .Put<Bar>(set: bar =>
            {
                bar.Trough = Recipes.Flat(Theme.SlateDeep, 4.5f);
                bar.Radius = 4.5f;
                bar.Colour = Theme.Brass;
            })
            .AtBottom(9, 9, 21, 21);
        // Marks the middle of the bar, because one mission is to destroy half of the base
        score.Tint(Theme.White).AnchorAt(.5f, 0, 3, 15, 0, 6);
    }

    void BuildClock(Box clock)
    {
        clock
            .Group("Caption")
            .Text(Lang.Get("ui_battle_end_limit_time"), Theme.OnDark(Theme.Tiny).In(Theme.Cream.Fade(.8f)), Align.Center)
            .AtTop(3, 21, 0, 0);
        Time = clock.Text("", Theme.OnField(45), Align.Center).AtBottom(0, 57, 0, 0);
        Clock = clock.Object;
    }

    static void BuildOrders(Box battle, qz_battleresource status)
    {
        var orders = battle.Plate("Orders", 18).AnchorAt(1, 1, 408, 132, -Edge, -Edge);
        status.missionStatus = orders.Object;
        // Clicks on the list are orders for what lies behind it
        orders.Object.Add<Layer>(layer => layer.Touchable = false);
        var lines = orders.Column(3).Fill(15, 9, 15, 9);
        status.missions = [.. Enumerable.Range(0, 3).Select(_ => Line())];

        qz_missionlistitem Line()
        {
            var row = lines.Row(12, name: "Order").Height(36);
            var star = row.Stars(0, 1, 33).Sized(33, 33);
            var words = row.Text("", Theme.OnDark(Theme.Small)).Growing();
            return row.Object.Add<qz_missionlistitem>(item =>
            {
                item.missionText = words.Object;
                item.missionAchieved = star.Stars(1, 1, 33).Fill().Object;
            });
        }
    }

    void BuildArmy(Box battle)
    {
        var army = battle.Plate("Army", 18).AnchorAt(0, 0, 0, BarHeight, Edge, Edge);
        army.AsRow(6, new(12));
        army.Object.Add<Tray>();
        Land = army.Row(6, name: "Land").Object;
        Air = army.Row(6, name: "Air").Object;
        var all = army.IconButton("everyone", Lang.Get("ui_battle_deploy_all"), Theme.Steel, UI_VillageMenu.ClickAllBtn, Theme.Tiny)
            .Sized(SquadCard.Width, SquadCard.Height);
        all.Hint(() => SquadKeys.Name(Lang.Get("ui_battle_deploy_all"), all), Side.Above, UI_MenuSkill.MustStayVisible);
        army.Object.Add<SquadKeys>(keys => keys.All = all);
        AllSquads = all.Object;
    }

    void BuildFleet(Box battle)
    {
        // The energy is shown above the skills, like a tab on their plate, however many rows they need
        var side = battle.Column(-12, name: "Skills").AnchorAt(1, 0, 0, 0, -Edge, Edge);
        side.Stretches = false;
        side.Across = Align.End;
        var tank = side.Plate("Energy", 18).Sized(0, 84);
        tank.AsRow(3, new(15, 0, 24, 12));
        tank.Picture("energy", 51);
        var energy = tank.Text("0", Theme.OnDark(Theme.Title, Weight.Heavy).In(Theme.FillEnergy));
        var fleet = side.Plate("Fleet", 18).Sized(0, 0);
        fleet.Object.Add<Tray>();
        fleet.Object.Add<Grid>(grid =>
        {
            grid.Cell = new(SquadCard.Width, SquadCard.Height);
            grid.Spacing = new(6);
            grid.Padding = new(12);
        });
        Skills = battle.Object.Add<UI_MenuSkill>(skills =>
        {
            skills.energyValue = energy;
            skills.energyPanel = tank.Object;
            skills.skillGrid = fleet.Object;
        });
    }
}
