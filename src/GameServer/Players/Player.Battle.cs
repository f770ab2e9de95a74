using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What battles do to a player: squads leave and come home, medals change hands, and somebody writes it down.</summary>
public sealed partial class Player
{
    const int Squadrons = 10;
    const int ReportsKept = 50;
    const int SessionSeconds = 300;

    /// <summary>When he was last here.</summary>
    public long Seen => tree["_seen"].Long;

    public bool IsHere => !IsSimulated && game.Clock.Now - Seen < SessionSeconds;

    /// <summary>The row of his league and division.</summary>
    public int LeagueGrade => tree["user_pvp_record_season"]["league_grade"].Int;
    public double ShieldEnd => tree["user_shield_time"].Double / 1000;
    public bool IsShielded => ShieldEnd > game.Clock.Now;
    public bool IsUnderAttack => tree["_attack"]["end"].Double > game.Clock.Now;

    /// <summary>He is there: he has asked for something, or spoken.</summary>
    public void Appear()
    {
        tree["_seen"] = game.Clock.Second;
        game.Rooms.Enter(this);
    }

    /// <summary>The player asks for something himself.</summary>
    public void Attend()
    {
        Appear();
        Settle();
    }

    /// <summary>Nobody raids this player for a while, beginning at the end of a shield that he has.</summary>
    public void Shield(double seconds, double from)
    {
        tree["user_shield_time"] = (long)((Math.Max(from, ShieldEnd) + seconds) * 1000);
        tree["user_pvp_record"]["atk_cnt_for_shield"] = 0;
    }

    /// <summary>Who attacks others lowers his own shield, each time more.</summary>
    public void LowerShield()
    {
        var record = tree["user_pvp_record"];
        var league = game.Tables.Leagues[LeagueGrade];
        var attacks = record["atk_cnt_for_shield"].Int;
        if (IsShielded)
            tree["user_shield_time"] = (long)((ShieldEnd - league.atdcnt.At(attacks)) * 1000);
        record["atk_cnt_for_shield"] = attacks + 1;
    }

    /// <summary>Sends a squad, or a part of it, into battle. It is missing at home until the battle's end.</summary>
    public ResultCode Send(int slot, int unit, int count)
    {
        var deck = tree["unit_deck"];
        if (slot < 1 || slot > Squads)
            return ResultCode.ERR_MAX_OVER_LIMIT;
        if (count > 0 && deck[$"_late{slot}"].Int == count)
        {
            deck.Remove($"_late{slot}");
            return ResultCode.RESULT_CODE_OK;
        }
        if (count < 1 || deck[$"id{slot}"].Int != unit || deck[$"n{slot}"].Int < count)
            return ResultCode.ERR_NOT_ENOUGH_UNIT;
        deck[$"n{slot}"] = deck[$"n{slot}"].Int - count;
        deck[$"_fighting{slot}"] = deck[$"_fighting{slot}"].Int + count;
        return ResultCode.RESULT_CODE_OK;
    }

    /// <summary>The battle is over: who lives stands in his squad again.</summary>
    /// <param name="report">By slot: "ori" were sent, "live" are alive.</param>
    /// <returns>Who is lost: units and how many of each.</returns>
    public Dictionary<int, int> ComeHome(Json report)
    {
        var deck = tree["unit_deck"];
        var lost = new Dictionary<int, int>();
        for (var slot = 1; slot <= Squadrons; slot++)
        {
            var unit = deck[$"id{slot}"].Int;
            var held = deck[$"n{slot}"].Int;
            var sent = deck[$"_fighting{slot}"].Int;
            var squad = report.FirstOrDefault(squad => squad["slot"].Int == slot && squad["id"].Int == unit);
            // Its order to leave may still be on the way, and must not take anybody a second time
            var late = Math.Clamp(Math.Max(0, squad?["ori"].Int ?? 0) - sent, 0, held);
            var home = Math.Clamp(squad?["live"].Int ?? 0, 0, sent + late);
            deck[$"n{slot}"] = held - late + home;
            deck.Remove($"_fighting{slot}");
            deck.Remove($"_late{slot}");
            if (late > 0)
                deck[$"_late{slot}"] = late;
            if (sent + late > home)
                lost[unit] = lost.GetValueOrDefault(unit) + sent + late - home;
        }
        return lost;
    }

    /// <summary>Medals never fall below none.</summary>
    /// <returns>How many it really were.</returns>
    public int AddMedals(int change)
    {
        var before = User["match_score"].Int;
        var season = tree["user_pvp_record_season"];
        var after = Math.Max(0, before + change);
        User["match_score"] = after;
        season["league_grade"] = tree["user_pvp_record"]["league_grade"] = LeagueTable.OfMedals(game.Tables.Leagues, after);
        season["best_score"] = Math.Max(after, season["best_score"].Int);
        tree["pvp_record"]["best_score"] = Math.Max(after, tree["pvp_record"]["best_score"].Int);
        return after - before;
    }

    /// <summary>
    /// A season that has ended since the last visit is remembered. In a new one everybody begins at the foot of his league.
    /// </summary>
    public void TurnSeason()
    {
        var season = Season.At(game.Clock);
        var record = tree["user_pvp_record_season"];
        var known = tree["_season"].Int;
        // Two steps a month: its last day is the first
        var step = season.Number * 2 + (season.IsOver ? 1 : 0);
        tree["_season"] = step;
        if (known == 0 || known == step)
            return;
        AddMedals(0);
        if (known % 2 == 0)
            record["prev_league_grade"] = record["league_grade"].Int;
        if (known / 2 == season.Number)
            return;
        tree["_lastMedals"] = User["match_score"].Int;
        // Only whoever has played it through: after a longer pause there was another season in between
        if (known / 2 == season.Number - 1 && !IsSimulated && LastMedals > 0)
            game.Coast.Honour(this);
        User["match_score"] = Math.Min(User["match_score"].Int, game.Tables.Leagues[record["league_grade"].Int].ent_md);
        record["best_score"] = User["match_score"].Int;
    }

    /// <summary>How the last season ended. Made-up neighbours are always as good as they are.</summary>
    public int LastMedals => IsSimulated ? Math.Max(tree["_strength"].Int, User["match_score"].Int) : tree["_lastMedals"].Int;

    /// <summary>Battles won as attacker ("A") or defender ("D").</summary>
    public int Wins(string side) => tree["_wins"][side].Int + (IsSimulated ? User["match_score"].Int / (side == "A" ? 30 : 50) : 0);

    /// <summary>Battles of the last weeks, the newest first.</summary>
    public IEnumerable<Json> Reports =>
        tree["_reports"].Reverse().Where(report => game.Clock.Second - report["reg_date"].Long < RaidTerms.ReportSeconds);

    public Json? Report(int report_idx) => tree["_reports"].FirstOrDefault(report => report["report_idx"].Int == report_idx);

    public int AddReport(Json report, string side)
    {
        report["report_idx"] = NewIndex();
        report["my_side"] = side;
        tree["_reports"].Add(report);
        if (report["atk_star_cnt"].Int > 0 == (side == "A"))
            tree["_wins"][side] = tree["_wins"][side].Int + 1;
        if (tree["_reports"].Count > ReportsKept)
            tree["_reports"].RemoveAt(0);
        return report["report_idx"].Int;
    }
}
