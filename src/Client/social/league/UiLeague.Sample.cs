namespace Foothold.Client;

public sealed partial class UiLeague
{
    static readonly string[] names = ["Falk Reed", "Mara Stone", "Tomas Holm", "Ingrid Vale", "Noor Marsh", "Elias Brook", "Hanna Frost", "Oskar Ridge", "Lena Thorn", "Viktor Wells", "Ada Reed", "Bruno Stone", "Petra Holm", "Jonas Vale", "Selma Marsh", "Anton Brook"];
    static readonly (string Name, string Mark)[] clans = [("Sea Wolves", "1|3|1"), ("Tin Pot Navy", "11|8|4"), ("The Lighthouse", "7|2|1"), ("Iron Ducks", "3|4|0"), ("", "")];

    Json SampleRow(int rank, int most)
    {
        var (row, me) = (Json.NewObject(), most < 2000 && rank == 11);
        var clan = clans[rank * 3 % clans.Length];
        (row["rank"], row["rankPrev"], row["account_idx"], row["lv"]) = (rank, rank + (rank * 7 % 5 - 2), me ? 1 : (100 + rank * 13) * 2 + (names[rank * 5 % names.Length].Split(' ')[0] is "Mara" or "Ingrid" or "Noor" or "Hanna" or "Lena" or "Ada" or "Petra" or "Selma" ? 0 : 1), Math.Max(3, 24 - rank / 5));
        (row["nick"], row["match_score"], row["win"], row["winDef"]) = (me ? "Harper" : names[rank * 5 % names.Length], most - rank * 9 - rank * rank % 7, 54 - rank / 2, 21 - rank / 6);
        (row["clan_idx"], row["c_name"], row["c_mark"]) = (clan.Name.Length > 0 ? 1 : -1, clan.Name, clan.Mark);
        return row;
    }

    /// <summary>For pictures only.</summary>
    protected override void OnStarted() => ShowSample(0);

    static int presses;

    void ShowSampleMoment()
    {
        if (presses++ == 0) ShowMoment("landing", Lang.Get("ui_lg_entrance_league_title"), 9, Lang.Get("ui_lg_now_bonus_title"), () => ShowSample(0));
        else ShowMoment("strait-night", Lang.Get("ui_lg_season_over"), 9, $"{Lang.Get("ui_lg_season_restart_title")} {TFUtil.HumanTimeCompact(21 * 3600)}", null);
    }

    void ShowSample(int tab)
    {
        const int grade = 8, score = 1547;
        moment?.Object.DestroyNow();
        moment = null;
        (mine.Object.Active, guide.Object.Active, ranking.Object.Active) = (tab == 0, tab == 1, tab == 2);
        m_seasonTime.Text = $"{Lang.Get("ui_lg_season_remain_title")} {TFUtil.HumanTimeCompact(2.2 * 86400)}";
        var (row, next) = (SpecLeague.GetSpecWithId(grade)!, SpecLeague.GetSpecWithId(grade + 1)!);
        m_leagueClassLayer.Init(grade, 0);
        m_leagueClassNextLayer.Init(grade + 1, 0);
        (leagueName.Text, medals.Text) = (Lang.Get(row.league_name!), World.Language.Number(score));
        way.Value = (score - row.ent_md) / (float)(next.ent_md - row.ent_md);
        toNext.Text = Lang.Get("ui_lg_to_next", World.Language.Number(next.ent_md - score), Lang.Get(next.league_name!));
        ShowBonuses(bonuses, BonusOf(grade), Look.OnDark(Look.Small, Weight.Heavy).In(Look.GoodOnDark));
        ShowLadder(grade);
        if (tab == 1) ShowGuide(grade);
        r_seasonText.Text = Lang.Get("ui_lg_season_term_title", "2026", "4");
        foreach (var old in podium.Object.Children.ToArray()) old.DestroyNow();
        foreach (var (place, account, name, level, points) in ((int, int, string, int, int)[])[(2, 127, "Viktor Wells", 22, 6312), (1, 114, "Mara Stone", 24, 6590), (3, 139, "Elias Brook", 22, 6207)]) Stand(place, account, name, level, points);
    }

    void Stand(int place, int account, string name, int level, int points)
    {
        var high = 426 - place * 66;
        var one = podium.Group($"Place {place}").Sized(183, high + 165);
        one.Surface(PeopleSurfaces.Podium(place)).Fill(0, 165, 0, 0);
        one.Person(account, level, 135).Hang(.5f, 1, 135, 135, 0, -15);
        one.Text(World.Language.Number(place), Look.OnField(Look.Display), Align.Center).AtTop(180, 84);
        one.Text(name, Look.OnField(Look.Small), Align.Center, Wrap.Twice).AtTop(261, 54, 9, 9);
        var row = one.Row(6, along: Align.Center).AtTop(315, 36);
        row.Picture("medal", 33);
        row.Text(World.Language.Number(points), Look.OnField(Look.Small));
    }
}
