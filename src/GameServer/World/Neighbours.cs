using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Who lives around a player, and what they do while he is away: now and then somebody lands on his beach.</summary>
public sealed class Neighbours(Game game)
{
    /// <summary>Below this command centre everybody builds in peace.</summary>
    const int FirstRaided = 4;
    const int MostRaids = 3;
    const double ShortestPause = 6 * 3600, LongestPause = 30 * 3600;
    /// <summary>What falls of a base that is armed as usual, and how far a day can differ from that.</summary>
    const double UsualShare = 0.45, Luck = 0.25;
    readonly VillageMaker maker = new(game);

    /// <summary>Players of about the same strength, the nearest first.</summary>
    public IEnumerable<Player> Around(Player player)
    {
        var centre = Math.Clamp(player.User["hq_lv"].Int, 1, SpecBuilding.HighestLevel);
        People(player, Math.Max(1, centre - 1), Math.Min(centre + 1, SpecBuilding.HighestLevel));
        return game.Store.Near(centre, player.User["match_score"].Int, 60).Where(account => account != player.Account).Select(game.Players.Look).OfType<Player>();
    }

    /// <summary>Somebody lives on every level, so that there are people to be compared with.</summary>
    public void FillCoast(Player player) => People(player, 1, SpecBuilding.HighestLevel);

    void People(Player player, int from, int to)
    {
        for (var level = from; level <= to; level++) maker.PeopleLevel(level);
        // They are looked for in the store, so they must stand there
        game.Players.Save();
        game.Players.Find(player.Account);
    }

    /// <summary>The player comes home: what has happened since he left?</summary>
    public void CallOn(Player player)
    {
        if (player.Seen == 0 || player.User["hq_lv"].Int < FirstRaided) return;
        // The next one is planned long before: who looks in often is raided no less than others, unless he is there at the time
        var (time, raids, raiders) = (player.Tree["_raid"].Double, 0, Array.Empty<Player>());
        if (time == 0) time = player.Seen + Pause();
        for (; time <= game.Clock.Now; time = Math.Max(time, player.ShieldEnd) + Pause())
        {
            if (time < player.Seen || time < player.ShieldEnd || raids == MostRaids) continue;
            if (raids++ == 0) raiders = [.. Around(player).Where(neighbour => neighbour.IsSimulated).Take(10)];
            if (raiders.Length > 0) Raid(game.Players.Find(raiders[game.Dice.Next(raiders.Length)].Account)!, player, time);
        }
        player.Tree["_raid"] = time;
    }

    double Pause() => ShortestPause + (LongestPause - ShortestPause) * game.Dice.NextDouble();

    void Raid(Player attacker, Player player, double time)
    {
        var (deck, squads) = (attacker.Tree["unit_deck"].Copy(), Json.NewArray());
        for (var slot = 1; slot <= attacker.Squads; slot++)
        {
            var (unit, count) = (deck[$"id{slot}"].Int, deck[$"n{slot}"].Int);
            if (attacker.Send(slot, unit, count) != ResultCode.RESULT_CODE_OK) continue;
            var squad = Json.NewObject();
            (squad["slot"], squad["id"], squad["ori"], squad["live"]) = (slot, unit, count, (int)(count * 0.5 * game.Dice.NextDouble()));
            squads.Add(squad);
        }
        attacker.Tree["_battle"] = game.Raids.Meet(attacker, player);
        game.Raids.End(attacker, Tell(player, squads), time);
        attacker.Tree["unit_deck"] = deck;
    }

    /// <summary>The report of a battle that nobody has fought. The better a base is armed, the less of it falls.</summary>
    Fields Tell(Player player, Json squads)
    {
        var centre = player.User["hq_lv"].Int;
        double guns = player.Buildings.Where(building => player.Row(building).def_bld == 1).Sum(building => building["lv"].Int);
        var usual = game.Tables.Orderable(player.Nation).Where(row => row.def_bld == 1).Sum(row => SpecBuilding.Info.At(row.refCount, centre - 1) * Math.Max(1, row.refLv.Count(needed => needed < centre)));
        var share = UsualShare + 0.5 * (1 - guns / Math.Max(1, usual)) + Luck * (2 * game.Dice.NextDouble() - 1);

        // The command centre stands behind the others
        var (fallen, mines, all) = (Json.NewArray(), Json.NewArray(), player.Buildings.ToArray());
        foreach (var kind in all.OrderBy(building => game.Dice.NextDouble() * (player.Row(building).isCommandCenter ? 1 : 0.8)).Take((int)(share * all.Length)).CountBy(building => building["spec_bld_id"].Int))
            fallen.Add(Pair("id", kind.Key, "cnt", kind.Value));
        foreach (var building in all) mines.Add(Pair("id", building["bd_idx"].Int, "plunder", int.MaxValue));
        var fields = new Dictionary<string, string> { ["star_cnt"] = "3", ["live_unit_json_v2"] = squads.ToString(), ["bld_destroy_amount"] = fallen.ToString(), ["bld_plunder_amount"] = mines.ToString() };
        for (var i = 0; i < 4; i++) fields[$"plunder_res_{i}"] = int.MaxValue.ToString(CultureInfo.InvariantCulture);
        return new(fields);
    }

    static Json Pair(string first, int one, string second, int other)
    {
        var pair = Json.NewObject();
        (pair[first], pair[second]) = (one, other);
        return pair;
    }
}
