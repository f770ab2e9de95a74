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
        (attackerName, attackerLevel, attackerClan, attackerMedal, attackerExp) = BuildSide(
            all,
            "Attacker",
            Lang.Get("ui_replay_attacker"),
            0
        );
        (defenderName, defenderLevel, defenderClan, defenderMedal, defenderExp) = BuildSide(
            all,
            "Defender",
            Lang.Get("ui_replay_defender"),
            1
        );
        (gainGold, gainIron, gainGas, gainTitanium) = BuildStock(all, "Loot", 0);
        (defenderGold, defenderIron, defenderGas, defenderTitanium) = BuildStock(all, "Stock", 1);
        BuildScore(all);
        BuildFilm(all);
        all.IconKey("home", Lang.Get("ui_btn_leave"), Look.Steel, qz_demomanager.OutDemo).Hang(0, 0, 132, 132, Edge, Edge);
    }

    static (Label Name, Label Level, Label Clan, Image Medal, Bar Experience) BuildSide(Box all, string side, string words, float across)
    {
        var plate = all.Plate(side, 18).Hang(across, 1, 420, 84, across == 0 ? Edge : -Edge, -Edge);
        var medal = plate.Picture("icon_grade_1", 60).Hang(0, .5f, 60, 60, 12);
        var name = plate.Text("", Look.OnDark(Look.Strong, Weight.Heavy)).AtTop(9, 36, 84, 75);
        plate.Text(words, Look.OnDark(Look.Tiny).In(Look.Cream.Fade(.8f))).AtTop(45, 27, 84, 12);
        var clan = plate.Text("", Look.OnDark(Look.Tiny)).AtTop(45, 27, 210, 12);
        var experience = plate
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
        var level = plate.Badge("1", Look.Level);
        level.Object.Need<Box>().Position = new(-36, -27);
        return (name, level.Object.GetInChildren<Label>(alsoInactive: true).First(), clan, medal, experience);
    }

    static (Label, Label, Label, Label) BuildStock(Box all, string name, float across)
    {
        var stock = all.Plate(name, 18).Hang(across, 1, 420, 108, across == 0 ? Edge : -Edge, -120);
        Label Amount(string resource, int i) =>
            stock.Loot(resource, "0", 0).At(12 + i % 2 * 204, 6 + i / 2 * 48, 192, 48).Object.NeedChild("Amount").Need<Label>();
        return (Amount("gold", 0), Amount("iron", 1), Amount("gas", 2), Amount("titanium", 3));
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
