using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>A raid as reported by the attacker, believed only as far as the base allowed it.</summary>
public sealed class BattleClaim
{
    static readonly string[] orders = ["PVPM010101", "PVPM010102", "PVPM010103"];
    readonly GameTables tables;
    readonly Player target;
    readonly Fields fields;

    /// <summary>How many buildings of each row have been destroyed.</summary>
    readonly Dictionary<int, int> fallen = [];

    public BattleClaim(GameTables tables, Player target, Fields fields)
    {
        this.tables = tables;
        this.target = target;
        this.fields = fields;
        foreach (var kind in List("bld_destroy_amount"))
            if (target.Buildings.Count(building => building.BuildingType == kind["id"].Int) is > 0 and var standing)
                fallen[kind["id"].Int] = Math.Clamp(kind["cnt"].Int, 0, standing);
        var all = target.Buildings.Sum(building => Weight(target.Row(building)));
        var share = all == 0 ? 0 : Math.Min(1, (float)fallen.Sum(kind => kind.Value * Weight(tables.Buildings[kind.Key])) / all);
        Destroyed = (int)(share * 100);
        // Counted here: raiders who report none would leave no shield behind
        Stars = StarsOf(tables, fallen, share);
    }

    public int Stars { get; }

    /// <summary>The destroyed part of the base, in percent.</summary>
    public int Destroyed { get; }

    /// <summary>Whether most of the loot was in mines, not in stores.</summary>
    public bool IsFromMines { get; private set; }

    /// <summary>Whether the raiders have taken most of what they could find.</summary>
    public bool HasEmptiedBase { get; private set; }

    /// <summary>Takes the loot from the base.</summary>
    /// <param name="time">The second in which the raid ended. Mines have gone on producing since.</param>
    /// <returns>How much was taken, by resource.</returns>
    public int[] Plunder(int attackerCentre, long time)
    {
        var holders = target
            .Buildings.Select(building => new Loot.Holder(target.Row(building), building.Level, target.Produced(building, time)))
            .ToArray();
        var loot = Loot.OfRaid(holders, target.Resources, attackerCentre, tables.LootOf);
        var stolen = new int[4];
        // Only fallen buildings can be looted. Among several of a kind, it may have been the richest
        foreach (var alike in loot.Parts.Where(part => part.Place != Loot.Place.Producer).GroupBy(part => holders[part.At].Row.id))
        foreach (var part in alike.OrderByDescending(part => part.Amounts.Sum()).Take(fallen.GetValueOrDefault(alike.Key)))
            for (var i = 0; i < 4; i++)
                stolen[i] += part.Amounts[i];
        for (var i = 0; i < 4; i++)
        {
            stolen[i] = Math.Clamp(fields.Int($"plunder_res_{i}", 0), 0, stolen[i]);
            target.User[$"res_{i}"] = target.User[$"res_{i}"].Int - stolen[i];
        }
        var stored = stolen.Sum();
        var open = new Dictionary<int, int>(fallen);
        var mines = List("bld_plunder_amount").ToArray();
        foreach (var part in loot.Parts.Where(part => part.Place == Loot.Place.Producer))
        {
            var mine = target.Buildings[part.At];
            var (row, _, produced) = holders[part.At];
            var taken = Math.Min(part.Amounts.Sum(), Array.Find(mines, one => one["id"].Int == mine.UniqueId)?["plunder"].Int ?? 0);
            if (taken <= 0 || open.GetValueOrDefault(row.id) == 0)
                continue;
            open[row.id]--;
            stolen[row.resType] += taken;
            mine.StoredAmount = Math.Round(produced - taken, 3);
            // Another raid may have emptied it since
            mine.LastUpdate = Math.Max(time, mine.LastUpdate);
        }
        IsFromMines = stolen.Sum() > 2 * stored;
        HasEmptiedBase = 2 * stolen.Sum() > loot.Pool.Sum();
        return stolen;
    }

    IEnumerable<Json> List(string field) => Json.TryParse(fields.Text(field)) is { IsArray: true } list ? list : [];

    internal static int Weight(BuildingRow row) => row.atk_bld == 1 ? row.destroyrate : 0;

    /// <summary>Counts the stars: one for each completed mission.</summary>
    internal static int StarsOf(GameTables tables, IReadOnlyDictionary<int, int> fallen, float share) =>
        Met(tables, fallen, share).Count(isMet => isMet);

    internal static IEnumerable<bool> Met(GameTables tables, IReadOnlyDictionary<int, int> fallen, float share) =>
        orders
            .Select(order => tables.Missions[order])
            .Select(order =>
                order["target"].Text == "ALL"
                    ? share >= order["need_val_rate"].Float
                    : order["target"].Text.Split(',').Sum(id => fallen.GetValueOrDefault(int.Parse(id, CultureInfo.InvariantCulture)))
                        >= order["need_val"].Int
            );
}
