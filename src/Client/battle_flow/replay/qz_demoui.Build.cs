namespace Foothold.Client;

public sealed partial class qz_demoui
{
    const float Edge = 24;

    public static qz_demoui Put(Box all)
    {
        all.Object.Active = false;
        return all.Object.Add<qz_demoui>(hud => hud.Build(all));
    }

    void Build(Box all)
    {
        BuildAttacker(all.Plate("Attacker", 18).Hang(0, 1, 420, 84, Edge, -Edge));
        BuildDefender(all.Plate("Defender", 18).Hang(1, 1, 420, 84, -Edge, -Edge));
        BuildLoot(all.Plate("Loot", 18).Hang(0, 1, 420, 108, Edge, -120));
        BuildStock(all.Plate("Stock", 18).Hang(1, 1, 420, 108, -Edge, -120));
        BuildScore(all);
        BuildFilm(all);
        all.IconKey("home", Lang.Get("ui_btn_leave"), Look.Steel, qz_demomanager.OutDemo).Hang(0, 0, 132, 132, Edge, Edge);
    }

    void BuildAttacker(Surface plate)
    {
        attackerMedal = BuildMedal(plate);
        attackerName = BuildName(plate, Lang.Get("ui_replay_attacker"));
        attackerClan = BuildClan(plate);
        attackerExp = BuildExperience(plate);
        attackerLevel = BuildLevel(plate);
    }

    void BuildDefender(Surface plate)
    {
        defenderMedal = BuildMedal(plate);
        defenderName = BuildName(plate, Lang.Get("ui_replay_defender"));
        defenderClan = BuildClan(plate);
        defenderExp = BuildExperience(plate);
        defenderLevel = BuildLevel(plate);
    }

    static Image BuildMedal(Surface plate) => plate.Picture("icon_grade_1", 60).Hang(0, .5f, 60, 60, 12);

    static Label BuildName(Surface plate, string side)
    {
        plate.Text(side, Look.OnDark(Look.Tiny).In(Look.Cream.Fade(.8f))).AtTop(45, 27, 84, 12);
        return plate.Text("", Look.OnDark(Look.Strong, Weight.Heavy)).AtTop(9, 36, 84, 75);
    }

    static Label BuildClan(Surface plate) => plate.Text("", Look.OnDark(Look.Tiny)).AtTop(45, 27, 210, 12);

    static Bar BuildExperience(Surface plate) =>
        plate
            .Put<Bar>(
                "Experience",
                bar =>
                {
                    bar.Trough = Recipes.Flat(Look.SlateDeep, 3);
                    bar.Radius = 3;
                    bar.Colour = Look.FillXp;
                }
            )
            .AtBottom(6, 6, 84, 15);

    static Label BuildLevel(Surface plate)
    {
        var badge = plate.Badge("1", Look.Level);
        badge.Object.Need<Box>().Position = new(-36, -27);
        return badge.Object.GetInChildren<Label>(alsoInactive: true).First();
    }

    void BuildLoot(Surface plate)
    {
        gainGold = plate.Loot("gold").At(12, 6, 192, 48);
        gainIron = plate.Loot("iron").At(216, 6, 192, 48);
        gainGas = plate.Loot("gas").At(12, 54, 192, 48);
        gainTitanium = plate.Loot("titanium").At(216, 54, 192, 48);
    }

    void BuildStock(Surface plate)
    {
        defenderGold = plate.Loot("gold").At(12, 6, 192, 48);
        defenderIron = plate.Loot("iron").At(216, 6, 192, 48);
        defenderGas = plate.Loot("gas").At(12, 54, 192, 48);
        defenderTitanium = plate.Loot("titanium").At(216, 54, 192, 48);
    }

    void BuildScore(Box all)
    {
        var score = all.Plate("Score", 18).Hang(.5f, 1, 570, 96, 0, -Edge);
        var places = score.Row(3, name: "Stars").Hang(0, .5f, 150, 48, 21);
        SceneObject Star() => places.Stars(0, 1, 48).Sized(48, 48).Stars(1, 1, 48).Fill().Object;
        star1 = Star();
        star2 = Star();
        star3 = Star();
        enemyDestroyed = score.Text("", Look.OnDark(Look.Heading, Weight.Heavy), Align.End).AtTop(9, 45, 189, 24).Object;
        unitLost = score.Text("", Look.OnDark(Look.Body).In(Look.Cream.Fade(.85f)), Align.End).AtTop(54, 33, 189, 24).Object;
    }

    void BuildFilm(Box all)
    {
        var film = all.Plate("Film", 18).Hang(.5f, 0, 1140, 132, 0, Edge);
        film.Object.Add<Row>(row =>
        {
            row.Spacing = 24;
            row.Padding = new(18, 15);
        });
        var hold = film.IconKey("pause", "", Look.Amber, TogglePause).Sized(102, 102).Object;
        pauseButtonimage = hold.GetInChildren<Image>(alsoInactive: true).First().Object;
        playButtonimage = pauseButtonimage.Parent!.Picture("play").Growing().Object;
        passed = film.Put<Bar>("Time", bar => bar.Colour = Look.FillXp).Growing().High(24);
        timeleft = film.Text("", Look.OnDark(Look.Strong, Weight.Heavy), Align.Center).Sized(240, 60).Object;
        replayButtonText = film.Key("x1", Look.Steel, ToggleReplaySpeed, "speed", Look.Heading)
            .Sized(168, 102)
            .Object.GetInChildren<Label>(alsoInactive: true)
            .First()
            .Object;
    }
}
