namespace Foothold.Client;

/// <summary>The layout of the league page and the ranking.</summary>
public sealed partial class UiLeague
{
    void BuildMine()
    {
        var stage = mine.Group("Stage").At(15, 15, ArmySurfaces.PortraitWidth, 798);
        stage.Painting("port-evening", .55f).Fill();
        stage.Rays(780, 195);
        m_leagueClassLayer = LeagueClassLayer.Put(stage, 282).AnchorAt(.5f, 1, 282, 282, 0, -54);
        leagueName = stage.Text("", Theme.OnField(Theme.Title), Align.Center).AtTop(366, 60, 30, 30);
        var facts = stage.Plate("Way", 18).AtBottom(132, 189, 15, 15);
        var row = facts.Row(9, along: Align.Start).AtTop(15, 54, 24, 96);
        row.Picture("medal", 51);
        medals = row.Text("", Theme.OnDark(Theme.Heading, Weight.Heavy));
        row.Text(Lang.Get("ui_battle_medals"), Theme.OnDark(Theme.Body).In(Theme.Cream)).Growing();
        progress = facts.Progress(0, Theme.FillWarn);
        toNext = facts.Text("", Theme.OnDark(Theme.Small).In(Theme.Cream));
        m_leagueClassNextLayer = LeagueClassLayer.Put(facts, 93).AnchorAt(1, .5f, 93, 93, -9, 3);
        bonuses = stage.Row(9, name: "Bonuses").AtBottom(15, 102, 15, 15);
        var well = mine.Well(name: "Ladder").At(639, 15, 1125, 147);
        ladder = well.Row(0, new(9, 0), name: "Steps").Fill();
        m_scrollView = PutMembers(mine, 174, (one, i) => one.Init(myLeagueInfo![i], 0, ShowUserProfile));
        m_leagueMsg = mine.Text("", Theme.Quiet(Theme.Heading), Align.Center, Wrap.Words).Fill(720, 174, 90, 90);
        // What happens to the medals at the end of a season
        stage.IconButton("info", "", Theme.Steel, () => OnClickResetGuide(0)).Hint("ui_btn_info").AnchorAt(0, 1, 66, 66, 15, -15);
    }

    void BuildRanking()
    {
        var stage = ranking.Group("Stage").At(15, 15, ArmySurfaces.PortraitWidth, 798);
        stage.Painting("port-morning", .35f).Fill();
        stage.Text(Lang.Get("ui_lg_last_season"), Theme.OnField(Theme.Body).In(Theme.Cream), Align.Center).AtTop(24, 36, 15, 15);
        r_seasonText = stage.Text("", Theme.OnField(Theme.Heading), Align.Center).AtTop(60, 48, 15, 15);
        podium = stage.Row(6, along: Align.Center, name: "Podium").AtBottom(72, 540, 12, 12);
        podium.Across = Align.End;
        var head = ranking.Row(18, name: "Head").At(645, 12, 1110, 72);
        listedSeason = head.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy)).Growing();
        lastSeason = head.Button(Lang.Get("ui_lg_last_season"), Theme.Steel, TabClickPrevSeason, "clock", Theme.Body).Sized(360, 72);
        emptyText = stage
            .Text(Lang.Get("ui_lg_no_last_season"), Theme.OnField(Theme.Strong), Align.Center, Wrap.Words)
            .Fill(60, 240, 60, 240);
        r_scrollView = PutMembers(ranking, 87, (one, i) => one.Init(listed![i], 1, ShowUserProfile));
    }

    /// <summary>Adds a list of players beside the painting, this far below the upper edge.</summary>
    static RowList PutMembers(Box page, float top, Action<LeagueMemberLayer, int> show)
    {
        var list = page.List(
            LeagueMemberLayer.Template,
            (one, i) => show(one.Require<LeagueMemberLayer>(), i),
            LeagueMemberLayer.Height,
            spacing: 12,
            padding: new(6, 9, 30, 12)
        );
        list.View.Fill(633, top, 21, 6);
        page.ScrollBar(list.View).AtEnd(15, 15, top + 6, 18);
        return list;
    }

    /// <summary>Shows what a league adds to all loot.</summary>
    /// <param name="next">What the next league adds, if there is room for it.</param>
    void ShowBonuses(Row row, string[] now, TextStyle style, string[]? next = null)
    {
        TFUtil.DestroyChildrenNow(row.Object);
        for (var i = 0; i < goods.Length; i++)
        {
            var chip = row.Surface(Recipes.Plate(12), "Bonus").Growing().Height(next is null ? 78 : 102);
            chip.Picture(goods[i], 42).AnchorAt(.5f, 1, 42, 42, 0, -3);
            chip.Text(now[i], style, Align.Center).AtTop(45, 30);
            if (next is null)
                continue;
            var later = chip.Row(3, along: Align.Center, name: "Next").AtBottom(3, 24);
            later.Picture("next", 18);
            later.Text(next[i], Theme.OnDark(Theme.Tiny));
        }
    }

    /// <summary>What a league adds to each kind of loot. Above the highest league, there are only dashes.</summary>
    static string[] BonusOf(int grade)
    {
        if (SpecLeague.GetSpecWithId(grade) is not { } row)
            return ["–", "–", "–", "–", "–"];
        string[] parts = [row.star_bsgd[3], row.star_bsin[3], row.star_bsgs[3], row.star_bstm[3], row.star_pts[3]];
        return [.. parts.Select(part => Lang.Get("ui_lg_bonus_info_desc", part))];
    }

    /// <summary>
    /// Returns where the line in front of a league begins: it must not touch the picture of the player's own league, which is larger.
    /// </summary>
    static float LineStart(int league, int own)
    {
        if (league == own)
            return -45;
        return league == own + 1 ? -3 : -24;
    }

    /// <summary>Shows all seven leagues side by side. The player's own league is larger than the others.</summary>
    void ShowLadder(int grade)
    {
        TFUtil.DestroyChildrenNow(ladder.Object);
        var own = SpecLeague.LeagueOf(grade);
        for (var league = 1; league <= Leagues; league++)
        {
            var step = ladder.Group("Step").Growing().Height(147);
            var first = SpecLeague.FirstDivisionOf(league);
            var isOwn = league == own;
            if (league > 1)
                step.Tint(league <= own ? Theme.Brass : Theme.PaperEdge, 3).AnchorAt(0, .5f, 48, 6, LineStart(league, own), 12);
            if (isOwn)
                step.Surface(ArmySurfaces.Stand(true, false)).Fill(9, 9, 9, 9);
            var size = isOwn ? 96 : 78;
            step.Picture($"icon_league_0{league}", size).AnchorAt(.5f, .5f, size, size, 0, 12);
            step.Text(
                    TFUtil.NumberFormat(SpecLeague.GetSpecWithId(first)!.ent_md),
                    Theme.OnPaper(Theme.Tiny, isOwn ? Weight.Heavy : Weight.Bold).In(isOwn ? Theme.Ink : Theme.InkSoft),
                    Align.Center
                )
                .AtBottom(12, 24);
        }
    }
}
