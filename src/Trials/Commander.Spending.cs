using System.Globalization;
using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>How he spends: what is new first, then what is cheap, and always with an eye on the next command centre.</summary>
public sealed partial class Commander
{
    /// <summary>Up to this command centre all building work can be finished at once for nothing.</summary>
    const int LastFree = 4;

    /// <param name="Urge">The lowest comes first.</param>
    /// <param name="Name">What the server refuses isn't asked for again in the same session.</param>
    sealed record Wish(double Urge, string Name, int[] Price, Func<Json?> Ask, bool IsBuilding = false);

    /// <summary>Orders until nothing more can be paid; the number of buildings among them.</summary>
    int Spend()
    {
        var built = 0;
        var refused = new HashSet<string>();
        while (Wishes().Where(wish => !refused.Contains(wish.Name)).MinBy(wish => wish.Urge) is { } wish)
        {
            if (wish.Ask() is null)
                refused.Add(wish.Name);
            else if (wish.IsBuilding)
            {
                built++;
                Finish();
            }
        }
        return built;
    }

    /// <summary>What can be finished at once for nothing is.</summary>
    void Finish()
    {
        if (Centre > LastFree)
            return;
        foreach (var work in Ids(Me.Buildings.Where(building => building["act_state"].Int == ActState.Building)))
            Ask("/Building/Complete", ("bd_idx", work));
    }

    /// <summary>Everything that he could pay now.</summary>
    IEnumerable<Wish> Wishes()
    {
        var me = Me;
        var stock = me.Resources;
        var caps = me.Caps();
        var centre = me.Of(exType.COM).First();
        var limits = ((exType[])[exType.COM, exType.HAR, exType.AIR]).ToDictionary(kind => kind, me.Level);
        var mine = me
            .Buildings.Where(building => building != centre && building["lv"].Int > 0 && me.Row(building).levelLimit > 1)
            .ToArray();
        var open = mine.Where(building =>
                me.Row(building) is var row
                && building["lv"].Int is var level
                && level < row.levelLimit
                && limits[row.Reference] >= row.refLv.At(level)
            )
            .ToArray();
        // Whoever has seen nothing new twice wants the next centre soon
        var isRich = Math.Min(stock[0] / (double)caps[0], stock[1] / (double)caps[1]) > 0.6;
        var isSaving =
            centre["act_state"].Int == ActState.Idle && Centre < Realm.Highest && (open.Length < 0.5 * mine.Length || dull > 1 || isRich);
        var next = isSaving ? me.Row(centre).Price(Centre) : new int[4];
        return All().Where(wish => wish.Price.Zip(stock, (price, has) => price <= has).All(isPaid => isPaid));

        IEnumerable<Wish> All()
        {
            if (me.FreeBuilders > 0)
            {
                if (isSaving)
                    yield return Upgrade(-9, centre, next);
                foreach (var row in Tables.Orderable(nation).OrderBy(row => row.id))
                {
                    if (row.ex_type == exType.DFO || BuildingRequests.Allows(Tables, me, row) != ResultCode.RESULT_CODE_OK)
                        continue;
                    var isKnown = me.Buildings.Any(building => building["spec_bld_id"].Int == row.id);
                    yield return new(isKnown ? -1 : -5, $"build {row.id}", row.Price(0), () => Construct(row), IsBuilding: true);
                }
                foreach (var building in open.Where(building => building["act_state"].Int == ActState.Idle))
                {
                    var price = me.Row(building).Price(building["lv"].Int);
                    yield return Upgrade(price.Max() / realm.Worth(0, Centre) - Favour(me.Row(building)), building, Beside(price));
                }
            }
            var room = me.User["unit_capa"].Int + 1;
            yield return new(
                -2,
                "room",
                Beside([Tables.ArmyRoomPrice(room), 0, 0, 0]),
                () => Ask("/UnitDeck/UpgradeCapacity", ("upgrade_to", room))
            );
            foreach (var tech in me.Tree["tech_unit"])
            {
                var level = tech["tech_lv"].Int;
                if (Tables.Unit(tech["spec_unit_id"].Int) is not { } unit || level >= unit.maxLevel)
                    continue;
                if (!Has("parts", Player.PartsFor(unit.needPartsId, unit.partsNumbers, level)))
                    continue;
                var price = Beside([unit.researchCost[level], 0, 0, 0]);
                yield return new(
                    level == 0 ? -4 : 0.1,
                    $"unit {unit.id}",
                    price,
                    () => Ask("/Tech/Research", ("bd_idx", 0), ("spec_unit_id", unit.id), ("tech_lv", level + 1))
                );
            }
            foreach (var ship in me.Tree["ship_v2"])
            {
                var level = ship["lv"].Int;
                if (Tables.Ship(ship["spec_ship_id"].Int) is not { } row || level >= row.levelLimit)
                    continue;
                if (!Has("parts", Player.PartsFor(row.needPartsId, row.partsNumbers, level)))
                    continue;
                yield return new(
                    level == 0 ? -3 : 0.15,
                    $"ship {row.id}",
                    Beside(row.StepPrice(level)),
                    () => Ask("/ShipV2/UpgradeV2", ("spec_ship_id", row.id))
                );
            }
            foreach (var wish in Improvements())
                yield return wish with
                {
                    Price = Beside(wish.Price),
                };
            if (stock[0] > 0.5 * caps[0])
                foreach (var part in Lacking())
                    if (Tables.Store.GetValueOrDefault($"parts{part:00}_s") is { } crate && stock[0] - crate.price > 0.4 * caps[0])
                        yield return new(9, crate.code, Beside([crate.price, 0, 0, 0]), () => Buy(crate));
        }

        // What the next centre takes isn't touched
        int[] Beside(int[] price) => [.. price.Zip(next, (one, kept) => one > 0 ? one + kept : 0)];

        Wish Upgrade(double urge, Json building, int[] price) =>
            new(
                urge,
                $"raise {building["bd_idx"].Text}",
                price,
                () => Ask("/Building/Upgrade", ("bd_idx", building["bd_idx"].Int)),
                IsBuilding: true
            );
    }

    /// <summary>Laboratories, harbour, docks and stores open more than they cost.</summary>
    static double Favour(BuildingRow row) =>
        row.ex_type switch
        {
            exType.ACA or exType.FAC or exType.HAR => 1.5,
            exType.RST when row.resType < 4 => 0.7,
            exType.SYD or exType.TRD => 0.6,
            _ => 0,
        };

    /// <summary>Parts that his squads and ships need next, and that he has too few of.</summary>
    IEnumerable<int> Lacking() =>
        from need in server.Game.Rewards.WantedParts(Me).Distinct()
        where Held("parts", need.Key) < need.Count
        select int.Parse(need.Key.AsSpan(1), CultureInfo.InvariantCulture);

    /// <summary>As near to the middle of the field as there is room.</summary>
    Json? Construct(BuildingRow row)
    {
        const int Middle = Footprint.Field / 2;
        var places =
            from x in Enumerable.Range(0, Footprint.Field)
            from z in Enumerable.Range(0, Footprint.Field)
            orderby Math.Max(Math.Abs(x - Middle), Math.Abs(z - Middle))
            where Me.IsFree(row.id, x, z)
            select (X: x, Z: z);
        var place = FixedPlaces.Of(row.ex_type).Length > 0 ? default : places.First();
        return Ask("/Building/Construct", ("spec_bld_id", row.id), ("pos_x", place.X), ("pos_z", place.Z));
    }
}
