using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What battles do to a player: squads leave and return, medals change hands, and reports are written.</summary>
public sealed partial class Player
{
    const int ReportsKept = 50;
    const int SessionSeconds = 300;

    /// <summary>When the player was last online. Chat messages count as well, although they don't save the player.</summary>
    public long Seen => Math.Max(tree.LastSeen, game.ChatRooms.LastSeen(Account));

    /// <summary>Whether the player is online. That includes those who are only looking at their village.</summary>
    public bool IsHere =>
        !IsSimulated
        && (
            game.Clock.IsRecent(Seen, SessionSeconds)
            || game.Clock.IsRecent(Seen, LoginRequests.LongestRest) && game.ChatRooms.IsConnected(Account)
        );

    /// <summary>The row of the player's league and division.</summary>
    public int LeagueGrade => tree.Season.League;

    /// <summary>
    /// The league whose bonus the player gets. On the last day, when the season is over, it is the one in which the player finished.
    /// </summary>
    public int PayingLeague => tree.SeasonStep % 2 == 1 ? tree.Season.PreviousLeague : LeagueGrade;

    /// <summary>
    /// When the player's shield ends. A time that no shield can reach counts as none, but stays on record: either the machine's clock
    /// was ahead when it was given, or it is behind now.
    /// </summary>
    public double ShieldEnd => tree.ShieldEnd / 1000 is var end && end < game.Clock.Now + Raids.LongestShieldSeconds + 1 ? end : 0;
    public bool IsShielded => game.Clock.IsAhead(ShieldEnd, IsSimulated ? Raids.RestSeconds : Raids.LongestShieldSeconds);
    public bool IsUnderAttack => game.Clock.IsAhead(tree.Attack["end"].Double, Raids.LockedSeconds);

    /// <summary>Marks the player as online, because they have sent a request.</summary>
    public void MarkActive()
    {
        tree.LastSeen = game.Clock.Second;
        game.ChatRooms.Enter(this);
        Settle();
    }

    /// <summary>Marks a neighbour as online, because they have just said or done something. Neighbours send no requests.</summary>
    internal void MarkPresent()
    {
        if (IsSimulated)
            game.Players.Find(Account)!.Tree.LastSeen = game.Clock.Second;
    }

    /// <summary>Protects the player from raids for a while, starting at the end of any current shield.</summary>
    public void Shield(double seconds, double from)
    {
        var end = Math.Max(from, IsShielded ? ShieldEnd : 0) + seconds;
        tree.ShieldEnd = (long)(Math.Min(end, game.Clock.Now + Raids.LongestShieldSeconds) * 1000);
        tree["user_pvp_record"]["atk_cnt_for_shield"] = 0;
    }

    /// <summary>Whether another shield would protect the player for its whole time.</summary>
    public bool HasRoomForShield(double seconds) => !IsShielded || ShieldEnd + seconds <= game.Clock.Now + Raids.LongestShieldSeconds;

    /// <summary>Attacking others shortens the player's own shield, more each time.</summary>
    public void LowerShield()
    {
        var record = tree["user_pvp_record"];
        var league = game.Tables.Leagues[LeagueGrade];
        var attacks = record["atk_cnt_for_shield"].Int;
        if (IsShielded)
            tree.ShieldEnd = (long)((ShieldEnd - league.atdcnt.At(attacks)) * 1000);
        record["atk_cnt_for_shield"] = attacks + 1;
    }

    /// <summary>Lets the player enter a raid. From now on squads can be sent.</summary>
    public void BeginRaid(Json stakes)
    {
        tree.RaidStakes = stakes;
        tree.RaidStart = game.Clock.Now;
    }

    /// <summary>
    /// Whether the player can have destroyed anything in this battle. That takes soldiers ashore or ships: ships can win on their own,
    /// and within seconds.
    /// </summary>
    /// <param name="report">As for <see cref="ComeHome"/>.</param>
    public bool CanHaveFought(Json report) =>
        tree.Berths.Any(ship => ship.Int >= 0)
        || Enumerable.Range(1, UnitTable.MaxSquads).Any(slot => CountAshore(slot, report) is not (0, 0));

    /// <summary>How many soldiers of a squad are in battle. Their places are kept for them.</summary>
    public int CountFighting(int slot) => tree.Army.Fighting(slot);

    /// <summary>Sends a squad, or part of it, into battle. It is missing at home until the battle ends.</summary>
    public ResultCode Send(int slot, int unit, int count)
    {
        var deck = tree.Army;
        if (slot < 1 || slot > Squads)
            return ResultCode.ERR_MAX_OVER_LIMIT;
        if (count > 0 && deck.Late(slot) == count)
        {
            deck.SetLate(slot, 0);
            return ResultCode.RESULT_CODE_OK;
        }
        if (!tree.RaidStakes.Exists && tree.CurrentStage.Length == 0)
            return ResultCode.ERR_ACT_STATE;
        if (count < 1 || deck[$"id{slot}"].Int != unit || deck[$"n{slot}"].Int < count)
            return ResultCode.ERR_NOT_ENOUGH_UNIT;
        deck[$"n{slot}"] = deck[$"n{slot}"].Int - count;
        deck.SetFighting(slot, deck.Fighting(slot) + count);
        return ResultCode.RESULT_CODE_OK;
    }

    /// <summary>
    /// How many soldiers of a squad have landed. The request to send them may still be on its way, and must not deduct anybody
    /// a second time.
    /// </summary>
    (int Sent, int Late) CountAshore(int slot, Json report)
    {
        var deck = tree.Army;
        var sent = CountFighting(slot);
        var claimed = Survivors(slot, report)?.Sent ?? 0;
        return (sent, Math.Clamp(Math.Max(0, claimed) - sent, 0, deck[$"n{slot}"].Int));
    }

    Json? Survivors(int slot, Json report) =>
        report.FirstOrDefault(squad => squad["slot"].Int == slot && squad["id"].Int == tree.Army[$"id{slot}"].Int);

    /// <summary>Ends the battle, and returns the survivors to their squads.</summary>
    /// <param name="report">By slot: "ori" is how many were sent, "buf" how many landed, "live" how many survived.</param>
    /// <returns>The losses, as units and numbers. They include the soldiers that equipment had added to a squad.</returns>
    public Dictionary<int, int> ComeHome(Json report)
    {
        var deck = tree.Army;
        var lost = new Dictionary<int, int>();
        for (var slot = 1; slot <= UnitTable.MaxSquads; slot++)
        {
            var unit = deck[$"id{slot}"].Int;
            var (sent, late) = CountAshore(slot, report);
            var squad = Survivors(slot, report);
            var survivors = Math.Max(0, squad?.Survivors ?? 0);
            var home = Math.Min(survivors, sent + late);
            deck[$"n{slot}"] = deck[$"n{slot}"].Int - late + home;
            deck.SetFighting(slot, 0);
            deck.SetLate(slot, late);
            var bunks = Tech(unit) is { } tech ? EquipmentBonus(tech, "equip_idx", EquipmentTable.Status.unitSize) : 0;
            var landed = Math.Clamp(squad?.Landed ?? 0, sent + late, EquipmentRules.SquadSize(sent + late, bunks));
            if (landed > survivors)
                lost[unit] = lost.GetValueOrDefault(unit) + landed - survivors;
        }
        return lost;
    }

    /// <summary>Changes the number of medals, which never falls below zero.</summary>
    /// <returns>The actual change.</returns>
    public int AddMedals(int change)
    {
        var before = User.Medals;
        var season = tree.Season;
        var after = Math.Max(0, before + change);
        User.Medals = after;
        season.League = tree["user_pvp_record"].League = LeagueTable.OfMedals(game.Tables.Leagues, after);
        season["best_score"] = Math.Max(after, season["best_score"].Int);
        tree["pvp_record"]["best_score"] = Math.Max(after, tree["pvp_record"]["best_score"].Int);
        return after - before;
    }

    /// <summary>
    /// Stores the result of a season that has ended since the last visit, and sends the prize for it. In a new one, everybody starts
    /// at the bottom of their league. Simulated neighbours get there on their own, and win no prizes.
    /// </summary>
    public void TurnSeason() => TurnSeason(Season.At(game.Clock));

    /// <param name="season">The season that the player takes part in from now on.</param>
    internal void TurnSeason(Season season)
    {
        if (IsSimulated)
            return;
        if (tree.SeasonTurn is { Exists: true } last && season.Number < last["to"].Int && season.Number >= last["from"].Int / 2)
            UndoTurn(last);
        var record = tree.Season;
        var known = tree.SeasonStep;
        // A clock that is behind doesn't bring back old seasons
        if (known >= season.Step)
            return;
        tree.SeasonStep = season.Step;
        if (known == 0)
            return;
        AddMedals(0);
        if (known % 2 == 0)
            record.PreviousLeague = record.League;
        if (known / 2 == season.Number)
            return;
        var medals = User.Medals;
        var turn = tree.SeasonTurn = Json.NewObject();
        turn["from"] = known;
        turn["to"] = season.Number;
        turn["before"] = tree.LastSeasonMedals;
        tree.LastSeasonMedals = medals;
        if (medals > 0 && known / 2 > tree.LastPrizeSeason && game.NeighbourLife.Honour(this) is { } prize)
        {
            turn["prize"] = prize["id"].Int;
            tree.LastPrizeSeason = known / 2;
        }
        User.Medals = Math.Min(medals, game.Tables.Leagues[record.League].ent_md);
        turn["medals"] = medals - User.Medals;
        record["best_score"] = User.Medals;
    }

    /// <summary>Continues the season that seemed to have ended while the machine's clock was ahead.</summary>
    void UndoTurn(Json turn)
    {
        tree.SeasonStep = turn["from"].Int;
        tree.LastSeasonMedals = turn["before"].Int;
        AddMedals(turn["medals"].Int);
        tree.SeasonTurn = null;
        // The prize depends on how the season really ends, unless it has been collected already
        if (Mail.FirstOrDefault(letter => letter["id"].Int == turn["prize"].Int) is not { } prize)
            return;
        Mail.Remove(prize);
        tree.LastPrizeSeason = 0;
    }

    /// <summary>The medals that a simulated neighbour always reaches in the course of a season; a real player's current ones.</summary>
    int Strength => tree.Strength ?? User.Medals;

    /// <summary>
    /// The result of the last season in which the player took part. Players who haven't been here since its end still have their
    /// medals.
    /// </summary>
    public int LastMedals => tree.SeasonStep / 2 == Season.At(game.Clock).Number ? tree.LastSeasonMedals : Math.Max(Strength, tree.Goal);

    /// <summary>Settles a neighbour's result in the last season, so that it doesn't change when they become stronger.</summary>
    /// <returns>Whether a season has ended since the last time.</returns>
    internal bool SettleResult()
    {
        var season = Season.At(game.Clock).Number;
        var known = tree.SeasonStep / 2;
        tree.LastSeasonMedals = LastMedals;
        tree.SeasonStep = 2 * season;
        return known > 0 && known < season;
    }

    /// <summary>
    /// Battles won as attacker ("A") or defender ("D"). Simulated neighbours have won as many as their natural strength takes.
    /// </summary>
    public int Wins(string side) => tree.RaidsWon[side].Int + (IsSimulated ? Strength / (side == "A" ? 30 : 50) : 0);

    /// <summary>The reports of the last weeks' battles, the newest first.</summary>
    public IEnumerable<Json> Reports =>
        tree.AllReports.Reverse().Where(report => Math.Abs(game.Clock.Second - report["reg_date"].Long) < RaidRules.ReportSeconds);

    /// <summary>The reports of the raids on this player since the last call.</summary>
    public IEnumerable<Json> TakeNewDefences()
    {
        var reports = Reports.Where(report => report.IsUnread).ToArray();
        foreach (var report in reports)
            report.IsUnread = false;
        return reports;
    }

    /// <summary>
    /// Whether to tell the player why the base was lost: the command centre is in the third of the field by the beach, where villages
    /// used to begin. They hear it only once.
    /// </summary>
    public bool TakeBeachWarning()
    {
        if (tree.IsWarnedOfBeach || !Of(exType.COM).Any(centre => centre.CellX < Footprint.Field / 3))
            return false;
        tree.IsWarnedOfBeach = true;
        return true;
    }

    public Json? Report(int report_idx) => tree.AllReports.FirstOrDefault(report => report.ReportId == report_idx);

    public int AddReport(Json report, string side)
    {
        report.ReportId = NewIndex();
        report.Side = side;
        report.IsUnread = side == "D";
        tree.AllReports.Add(report);
        if (report.Stars > 0 == (side == "A"))
            tree.RaidsWon[side] = tree.RaidsWon[side].Int + 1;
        if (tree.AllReports.Count > ReportsKept)
            tree.AllReports.RemoveAt(0);
        return report.ReportId;
    }
}
