using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Who lives around a player, and what they do while he is away: now and then somebody lands on his beach.</summary>
public sealed class Neighbours(Game game)
{
    /// <summary>Below this command centre everybody builds in peace.</summary>
    const int FirstRaided = 4;

    /// <summary>However long somebody was away.</summary>
    const int MostRaids = 3;

    /// <summary>Up to this command centre one is a beginner, and meets others.</summary>
    const int LastBeginner = 3;

    /// <summary>Medals that make an end of it.</summary>
    const int FirstMedals = 60;
    const double ShortestPause = 6 * 3600;
    const double LongestPause = 30 * 3600;
    const double Remembered = 10 * 86400;
    readonly Settlers settlers = new(game);

    /// <summary>Players of about the same strength, the nearest first.</summary>
    public IEnumerable<Player> Around(Player player) =>
        Near(player, IsBeginner(player) ? 1 : Math.Clamp(player.User["hq_lv"].Int, 1, BuildingTable.HighestLevel));

    IEnumerable<Player> Near(Player player, int centre)
    {
        People(Math.Max(1, centre - 1), Math.Min(centre + 1, BuildingTable.HighestLevel));
        return game
            .Store.Near(centre, player.User["match_score"].Int, 60)
            .Where(account => account != player.Account)
            .Select(game.Players.Look)
            .OfType<Player>();
    }

    static bool IsBeginner(Player player) => player.User["hq_lv"].Int <= LastBeginner && player.User["match_score"].Int < FirstMedals;

    /// <summary>
    /// Whom he may be shown next: nobody who is too strong for his army while
    /// there is somebody else. A beginner is shown other beginners.
    /// </summary>
    public List<Player> Opponents(Player player)
    {
        var last = player.Tree["_last"].Int;
        var reach = IsBeginner(player) ? 1 : Reach(player);
        var free = Near(player, reach)
            .Where(other => other.Account != last && Raids.Refuses(other) is null && !IsLeftAlone(other, player))
            .ToList();
        var weaker = free.FindAll(other => other.User["hq_lv"].Int <= reach);
        return [.. (weaker.Count > 0 ? weaker : free).Take(6)];
    }

    /// <summary>
    /// Only a defeat brings a shield. Whoever robs somebody without one has to wait as long, or he would come back until nothing is left.
    /// </summary>
    bool IsLeftAlone(Player owner, Player raider) =>
        !owner.IsSimulated
        && owner.Reports.Any(report =>
            report["atk_account_idx"].Int == raider.Account && game.Clock.Second - report["reg_date"].Long < Raids.ShieldSeconds
        );

    /// <summary>The command centre whose base his army can take: his own, unless his soldiers have stayed behind it.</summary>
    int Reach(Player player)
    {
        var deck = player.Tree["unit_deck"];
        var centre = Math.Clamp(player.User["hq_lv"].Int, 1, BuildingTable.HighestLevel);
        int[] ranks =
        [
            .. from slot in Enumerable.Range(1, player.Squads)
            let unit = game.Tables.Unit(deck[$"id{slot}"].Int)
            where unit is not null
            select unit.techBuildingLv.At(player.TechLevel(unit.id) - 1),
        ];
        return ranks.Length == 0 ? centre : Math.Clamp((int)Math.Round(ranks.Average()) + 1, 1, centre);
    }

    /// <summary>Somebody lives on every level, so that there are people to be compared with.</summary>
    public void FillCoast() => People(1, BuildingTable.HighestLevel);

    /// <summary>Somebody lives on this level from now on.</summary>
    internal void People(int level) => settlers.PeopleLevel(level);

    void People(int from, int to)
    {
        for (var level = from; level <= to; level++)
            settlers.PeopleLevel(level);
    }

    /// <summary>The player comes home: what has happened since he left?</summary>
    public void CallOn(Player player)
    {
        if (player.Seen == 0 || player.User["hq_lv"].Int < FirstRaided)
            return;
        // The next one is planned long before: who looks in often is raided no less than others, unless he is there at the time
        var time = player.Tree["_raid"].Double;
        var raids = 0;
        var raiders = Array.Empty<Player>();
        if (time == 0)
            time = player.Seen + Pause();
        // Who was away for long isn't robbed by somebody whom no report names any more
        time = Math.Max(time, game.Clock.Now - Remembered);
        for (; time <= game.Clock.Now; time = Math.Max(time, player.ShieldEnd) + Pause())
        {
            if (time < player.Seen || time < player.ShieldEnd || raids == MostRaids)
                continue;
            if (raids++ == 0)
                raiders = [.. Around(player).Where(neighbour => neighbour.IsSimulated).Take(10)];
            if (raiders.Length > 0)
                Raid(game.Players.Find(raiders[game.Dice.Next(raiders.Length)].Account)!, player, time);
        }
        player.Tree["_raid"] = time;
    }

    double Pause() => ShortestPause + (LongestPause - ShortestPause) * game.Dice.NextDouble();

    /// <summary>He comes with everybody he has, and the battle is fought here and now. What it costs is settled as for any other.</summary>
    void Raid(Player attacker, Player player, double time)
    {
        player.Settle(time);
        var deck = attacker.Tree["unit_deck"].Copy();
        var squads = Json.NewArray();
        for (var slot = 1; slot <= attacker.Squads; slot++)
        {
            var unit = deck[$"id{slot}"].Int;
            var count = deck[$"n{slot}"].Int;
            if (attacker.Send(slot, unit, count) != ResultCode.RESULT_CODE_OK)
                continue;
            var squad = Json.NewObject();
            squad["slot"] = slot;
            squad["id"] = unit;
            squad["ori"] = count;
            squads.Add(squad);
        }
        var stake = attacker.Tree["_battle"] = game.Raids.Meet(attacker, player);
        var fight = new Fight(game.Tables, attacker, player, squads, new(game.Dice.Next()));
        fight.Play();
        var report = player.Report(game.Raids.End(attacker, fight.Tell(), time).Data["opponent_report_idx"].Int)!;
        attacker.Tree["unit_deck"] = deck;
        Film(fight, report, stake["win"].Int, stake["lose"].Int);
    }

    void Film(Fight fight, Json report, int win, int lose)
    {
        var told = report.Copy();
        try
        {
            report["replay_idx"] = game.Replays.Add(() => fight.Pack(told, win, lose));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            game.Report("A raid has no film", e);
        }
    }
}
