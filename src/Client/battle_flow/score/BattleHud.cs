namespace Foothold.Client;

/// <summary>
/// What lies over a battle: the score on top, the enemy and what was taken from him beside it, and below all that can be sent.
/// The field between them belongs to the soldiers.
/// </summary>
sealed class BattleHud
{
    const float Edge = 24;
    const float BarHigh = 150;

    /// <summary>The keys of squads that come by boat, of those that come by air, and of all together.</summary>
    public SceneObject Land { get; private set; } = null!;
    public SceneObject Air { get; private set; } = null!;
    public SceneObject Everybody { get; private set; } = null!;
    public UI_MenuSkill Skills { get; private set; } = null!;

    public SceneObject Clock { get; private set; } = null!;
    public Label Time { get; private set; } = null!;

    /// <summary>The line that says what the next tap does.</summary>
    public SceneObject Hint { get; private set; } = null!;
    public Label HintWords { get; private set; } = null!;
    public Image HintIcon { get; private set; } = null!;

    /// <summary>Glows at the edges when the time runs out.</summary>
    public SceneObject Alarm { get; private set; } = null!;

    public static BattleHud Build(Box battle, qz_playerinfobinder player)
    {
        var hud = new BattleHud();
        hud.BuildAlarm(battle);
        var status = battle.Object.Add<qz_battleresource>();
        BuildFoe(battle, status, player);
        // What has no place over a base that is only looked at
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
        var hint = fight.Plate("Hint").Hang(.5f, 0, 0, 60, 0, 198);
        hint.Object.Add<Row>(row =>
        {
            row.Spacing = 12;
            row.Padding = new(18, 0, 24, 0);
        });
        HintIcon = hint.Picture("boat", 42);
        HintWords = hint.Text("", Look.OnDark(Look.Strong));
        Hint = hint.Object;
        Hint.Active = false;
    }

    static void BuildFoe(Box battle, qz_battleresource status, qz_playerinfobinder player)
    {
        var foe = battle.Plate("Foe", 18).At(Edge, Edge, 360, 84);
        status.emblem = foe.Picture("officer", 66).Hang(0, .5f, 66, 66, 9);
        status.battleZone = player.battleName = foe.Text("", Look.OnDark(Look.Strong, Weight.Heavy)).AtTop(9, 36, 87, 72);
        status.operationZone = foe.Text("", Look.OnDark(Look.Tiny).In(Look.Cream.Fade(.8f))).AtTop(45, 27, 87, 12);
        player.battleGrade = foe.Picture("icon_grade_1", 42).Hang(1, .5f, 42, 42, -18);
        player.battleLevel = foe.Badge("1", Look.Level).Hang(0, 0, 0, 36, 42, 0);
    }

    static void BuildLoot(Box battle, qz_battleresource status)
    {
        var loot = battle.Plate("Loot", 18).At(Edge, 120, 360, 108);
        status.resStatus = loot.Object;
        status.resItem = [.. Res.Icons.Select((name, i) => loot.Loot(name).At(12 + i % 2 * 174, 6 + i / 2 * 48, 162, 48))];
        battle
            .IconKey("flag", Lang.Get("ui_btn_retreat"), Look.Red, () => UI_VillageMenu.instance!.ExitBattle(), Look.Tiny)
            .At(Edge, 240, 126, 99)
            .Taught("RETREAT_BUTTON");
    }

    void BuildScore(Box battle, qz_battleresource status)
    {
        var score = battle.Plate("Score", 18).Hang(.5f, 1, 570, 96, 0, -Edge);
        score.Object.Add<Button>().Clicked += status.ToggleOrders;
        var stars = score.Row(0, name: "Stars").Hang(0, 1, 150, 48, 21, -15);
        // Won stars lie over the places that wait for them
        var places = Enumerable.Range(0, 3).Select(_ => stars.Stars(0, 1, 48).Sized(48, 48)).ToArray();
        score.Object.Add<MissionStar>(all => all.star = [.. places.Select(place => place.Stars(1, 1, 48).Fill().Object)]);
        BuildClock(score.Group("Clock").Hang(.5f, 1, 200, 78, 0, -3));
        var part = score.Row(6, along: Align.End, name: "Ruined").Hang(1, 1, 180, 48, -21, -15);
        part.Picture("ruin", 39);
        status.destroyedPart = part.Text("0%", Look.OnDark(Look.Title, Weight.Heavy));
        status.destroyedBar = score
            .Put<Bar>(set: bar =>
            {
                bar.Trough = Recipes.Flat(Look.SlateDeep, 4.5f);
                bar.Radius = 4.5f;
                bar.Colour = Look.Brass;
            })
            .AtBottom(9, 9, 21, 21);
        // One order asks for half of the base
        score.Tint(Look.White).Hang(.5f, 0, 3, 15, 0, 6);
    }

    void BuildClock(Box clock)
    {
        clock
            .Group("Caption")
            .Text(Lang.Get("ui_battle_end_limit_time"), Look.OnDark(Look.Tiny).In(Look.Cream.Fade(.8f)), Align.Center)
            .AtTop(3, 21, 0, 0);
        Time = clock.Text("", Look.OnField(45), Align.Center).AtBottom(0, 57, 0, 0);
        Clock = clock.Object;
    }

    static void BuildOrders(Box battle, qz_battleresource status)
    {
        var orders = battle.Plate("Orders", 18).Hang(1, 1, 408, 132, -Edge, -Edge);
        status.missionStatus = orders.Object;
        orders.Object.Add<Button>().Clicked += status.ToggleOrders;
        var lines = orders.Column(3).Fill(15, 9, 15, 9);
        status.missions = [.. Enumerable.Range(0, 3).Select(_ => Line())];

        qz_missionlistitem Line()
        {
            var row = lines.Row(12, name: "Order").High(36);
            var star = row.Stars(0, 1, 33).Sized(33, 33);
            var words = row.Text("", Look.OnDark(Look.Small)).Growing();
            return row.Object.Add<qz_missionlistitem>(item =>
            {
                item.missionText = words.Object;
                item.missionAchieved = star.Stars(1, 1, 33).Fill().Object;
            });
        }
    }

    void BuildArmy(Box battle)
    {
        var army = battle.Plate("Army", 18).Hang(0, 0, 0, BarHigh, Edge, Edge);
        army.Object.Add<Row>(row =>
        {
            row.Spacing = 6;
            row.Padding = new(12);
        });
        Land = army.Row(6, name: "Land").Object;
        Air = army.Row(6, name: "Air").Object;
        army.Object.Add<SquadKeys>();
        Everybody = army.IconKey("everyone", Lang.Get("ui_battle_deploy_all"), Look.Steel, UI_VillageMenu.ClickAllBtn, Look.Tiny)
            .Sized(SquadCard.Width, SquadCard.Height)
            .Object;
    }

    void BuildFleet(Box battle)
    {
        // The tank stands on the fleet's plate like a tab, however many rows that has
        var side = battle.Column(-12, name: "Skills").Hang(1, 0, 0, 0, -Edge, Edge);
        side.Stretches = false;
        side.Across = Align.End;
        var tank = side.Plate("Energy", 18).Sized(0, 84);
        tank.Object.Add<Row>(row =>
        {
            row.Spacing = 3;
            row.Padding = new(15, 0, 24, 12);
        });
        tank.Picture("energy", 51);
        var energy = tank.Text("0", Look.OnDark(Look.Title, Weight.Heavy).In(Look.FillEnergy));
        var fleet = side.Plate("Fleet", 18).Sized(0, 0);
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
