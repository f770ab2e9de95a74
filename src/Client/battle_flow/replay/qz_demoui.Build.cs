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
        BuildAttacker(all.Plate("Attacker", 18).AnchorAt(0, 1, 420, 84, Edge, -Edge));
        BuildDefender(all.Plate("Defender", 18).AnchorAt(1, 1, 420, 84, -Edge, -Edge));
        BuildLoot(all.Plate("Loot", 18).AnchorAt(0, 1, 420, 108, Edge, -120));
        BuildStock(all.Plate("Stock", 18).AnchorAt(1, 1, 420, 108, -Edge, -120));
        BuildScore(all);
        BuildPlayer(all);
        all.IconButton("home", Lang.Get("ui_btn_leave"), Theme.Steel, qz_demomanager.OutDemo).AnchorAt(0, 0, 132, 132, Edge, Edge);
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

    static Image BuildMedal(Surface plate) => plate.Picture("icon_grade_1", 60).AnchorAt(0, .5f, 60, 60, 12);

    static Label BuildName(Surface plate, string side)
    {
        plate.Text(side, Theme.OnDark(Theme.Tiny).In(Theme.Cream.Fade(.8f))).AtTop(45, 27, 84, 12);
        return plate.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy)).AtTop(9, 36, 84, 75);
    }

    static Label BuildClan(Surface plate) => plate.Text("", Theme.OnDark(Theme.Tiny)).AtTop(45, 27, 210, 12);

    static Bar BuildExperience(Surface plate) =>
        plate
            .Put<Bar>(
                "Experience",
                bar =>
                {
                    bar.Trough = Recipes.Flat(Theme.SlateDeep, 3);
                    bar.Radius = 3;
                    bar.Colour = Theme.FillXp;
                }
            )
            .AtBottom(6, 6, 84, 15);

    static Label BuildLevel(Surface plate)
    {
        var badge = plate.Badge("1", Theme.Level);
        badge.Object.Require<Box>().Position = new(-36, -27);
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
        var score = all.Plate("Score", 18).AnchorAt(.5f, 1, 570, 96, 0, -Edge);
        var places = score.Row(3, name: "Stars").AnchorAt(0, .5f, 150, 48, 21);
        SceneObject Star() => places.Stars(0, 1, 48).Sized(48, 48).Stars(1, 1, 48).Fill().Object;
        star1 = Star();
        star2 = Star();
        star3 = Star();
        enemyDestroyed = score.Text("", Theme.OnDark(Theme.Heading, Weight.Heavy), Align.End).AtTop(9, 45, 189, 24).Object;
        unitLost = score.Text("", Theme.OnDark(Theme.Body).In(Theme.Cream.Fade(.85f)), Align.End).AtTop(54, 33, 189, 24).Object;
    }

    void BuildPlayer(Box all)
    {
        var film = all.Plate("Film", 18).AnchorAt(.5f, 0, 1140, 132, 0, Edge);
        film.AsRow(24, new(18, 15));
        var pause = film.IconButton("pause", "", Theme.Amber, TogglePause).Sized(102, 102).Object;
        pauseButtonimage = pause.GetInChildren<Image>(alsoInactive: true).First().Object;
        playButtonimage = pauseButtonimage.Parent!.Picture("play").Growing().Object;
        timeBar = film.Put<Bar>("Time", bar => bar.Colour = Theme.FillXp).Growing().Height(24);
        timeleft = film.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy), Align.Center).Sized(240, 60).Object;
        var speed = film.Button("x1", Theme.Steel, ToggleReplaySpeed, "speed", Theme.Heading).Sized(168, 102);
        speed.CountsQuickClicks = true;
        replayButtonText = speed.Object.GetInChildren<Label>(alsoInactive: true).First().Object;
    }
}
