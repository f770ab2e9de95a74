using System.Globalization;
using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>
/// Decides what to buy: new things first, then cheap ones, while saving for the next command centre when that makes sense.
/// </summary>
public sealed partial class SimulatedPlayer
{
    /// <param name="Priority">The order of purchases: the lowest number comes first.</param>
    /// <param name="Name">Identifies the purchase, so that a refused one isn't repeated in the same session.</param>
    /// <param name="IsBuilding">Whether the purchase takes a builder.</param>
    /// <param name="IsUrgent">Whether it may use the savings for the next command centre.</param>
    sealed record Purchase(double Priority, string Name, int[] Price, Func<Json?> Ask, bool IsBuilding = false, bool IsUrgent = false);

    /// <summary>Places orders until nothing more is affordable; returns the number of buildings among them.</summary>
    int Spend()
    {
        var built = 0;
        var refused = new HashSet<string>();
        while (Payable().Where(purchase => !refused.Contains(purchase.Name)).MinBy(purchase => purchase.Priority) is { } purchase)
        {
            if (purchase.Ask() is null)
                refused.Add(purchase.Name);
            else if (purchase.IsBuilding)
            {
                built++;
                Finish();
            }
        }
        return built;
    }

    /// <summary>Finishes everything that can be finished at once for free.</summary>
    void Finish()
    {
        if (Centre > LastFreeCentre)
            return;
        foreach (var work in Ids(Me.Buildings.Where(building => building.ActionState == ActState.Building)))
            Ask("/Building/Complete", ("bd_idx", work));
    }

    Json Headquarters => Me.Of(exType.COM).First();

    IEnumerable<Purchase> Payable()
    {
        var stock = Me.Resources;
        var saved = IsSaving() ? Me.Row(Headquarters).Price(Centre) : new int[4];
        bool IsAffordable(int price, int has, int kept) => price == 0 || price + kept <= has;
        return BuildingPurchases(saved)
            .Concat(ArmyPurchases())
            .Concat(EquipmentPurchases())
            .Concat(PartsPurchases())
            .Where(purchase =>
                Enumerable.Range(0, 4).All(i => IsAffordable(purchase.Price[i], stock[i], purchase.IsUrgent ? 0 : saved[i]))
            );
    }

    /// <summary>
    /// Whether to save for the next command centre: when there is little left to upgrade, when two sessions brought nothing new, or
    /// when the stores are well filled.
    /// </summary>
    bool IsSaving()
    {
        if (Headquarters.ActionState != ActState.Idle || Centre == BalanceModel.MaxLevel)
            return false;
        var mine = Me.Buildings.Where(building => building.Level > 0 && Me.Row(building) is { levelLimit: > 1, ex_type: not exType.COM });
        var isRich = Me.Resources.Zip(Me.Caps()).Take(2).All(store => store.First > 0.6 * store.Second);
        return sessionsWithoutNews > 1 || isRich || UpgradableBuildings().Count() < 0.5 * mine.Count();
    }

    /// <summary>Buildings that can still be upgraded.</summary>
    IEnumerable<Json> UpgradableBuildings() =>
        from building in Me.Buildings
        let row = Me.Row(building)
        let level = building.Level
        where row.ex_type != exType.COM && level > 0 && level < row.levelLimit && WantsToUpgrade(row)
        where Me.Level(row.LimitingBuilding) >= row.refLv.At(level)
        select building;

    /// <param name="centre">The price of the next command centre, if the player is saving for it.</param>
    IEnumerable<Purchase> BuildingPurchases(int[] centre)
    {
        if (Me.FreeBuilders == 0)
            yield break;
        if (centre[0] > 0)
            yield return Upgrade(-9, Headquarters, centre) with
            {
                IsUrgent = true,
            };
        foreach (var row in Tables.Orderable(nation).Where(WantsToBuild))
            if (BuildingRequests.Allows(Tables, Me, row) == ResultCode.RESULT_CODE_OK)
            {
                var isKnown = Me.Buildings.Any(building => building.BuildingType == row.id);
                yield return new(
                    isKnown ? -1 : -5,
                    $"build {row.id}",
                    row.Price(0),
                    () => Construct(row),
                    IsBuilding: true,
                    IsUrgent: true
                );
            }
        foreach (var building in UpgradableBuildings().Where(building => building.ActionState == ActState.Idle))
        {
            var row = Me.Row(building);
            var price = row.Price(building.Level);
            yield return Upgrade(price.Max() / balance.Worth(0, Centre) - ExtraPriority(row), building, price);
        }
    }

    Purchase Upgrade(double priority, Json building, int[] price) =>
        new(priority, $"raise {building.UniqueId}", price, () => Ask("/Building/Upgrade", ("bd_idx", building.UniqueId)), IsBuilding: true);

    /// <summary>
    /// The extra priority of a building. Laboratories, harbour, docks and stores come early, because they unlock things.
    /// </summary>
    static double ExtraPriority(BuildingRow row) =>
        row.ex_type switch
        {
            exType.ACA or exType.FAC or exType.HAR or exType.SYD => 1.5,
            exType.RST when row.resType < 4 => 0.7,
            exType.TRD => 0.6,
            _ => 0,
        };

    /// <summary>Possible purchases for the army: larger squads, better units and ships.</summary>
    IEnumerable<Purchase> ArmyPurchases()
    {
        var room = Me.User.ArmyRoom + 1;
        yield return new(-2, "room", [Tables.ArmyRoomPrice(room), 0, 0, 0], () => Ask("/UnitDeck/UpgradeCapacity", ("upgrade_to", room)));
        foreach (var tech in Me.Tree.Units)
        {
            var level = tech.TechLevel;
            if (Tables.Unit(tech.UnitType) is not { } unit || level >= unit.maxLevel || Me.IsWorkingOn(ActState.Research, unit.id))
                continue;
            int[] price = [unit.researchCost[level], 0, 0, 0];
            yield return new(level == 0 ? -4 : 0.1, $"unit {unit.id}", price, () => Train(unit, level, school: 0));
            // Without parts, the unit can take a lesson, if a school is free
            if (SchoolFor(unit) is { } school)
                yield return new(level == 0 ? -3.9 : 0.11, $"lesson {unit.id}", price, () => Train(unit, level, school));
        }
        foreach (var ship in Me.Tree.Ships)
        {
            var level = ship.Level;
            if (Tables.Ship(ship.ShipType) is { } row && level < row.levelLimit)
                yield return new(
                    level == 0 ? -3 : 0.15,
                    $"ship {row.id}",
                    row.StepPrice(level),
                    () => Ask("/ShipV2/UpgradeV2", ("spec_ship_id", row.id)),
                    // They cost little beside a command centre
                    IsUrgent: true
                );
        }
    }

    /// <summary>The academy or laboratory that teaches a unit; null if it is busy.</summary>
    int? SchoolFor(UnitRow unit) =>
        Me.Of(unit.techType == UnitTable.TechType.Academy ? exType.ACA : exType.FAC)
            .FirstOrDefault(school => school.Level > 0 && school.ActionState == ActState.Idle)
            ?.UniqueId;

    /// <param name="school">The building that gives the lesson; 0 to pay with parts.</param>
    Json? Train(UnitRow unit, int level, int school)
    {
        var answer = Ask("/Tech/Research", ("bd_idx", school), ("spec_unit_id", unit.id), ("tech_lv", level + 1));
        if (answer is not null && school > 0)
            Lessons++;
        else if (answer is not null)
            Upgrades++;
        return answer;
    }

    /// <summary>Parts from the shop, if there is gold to spare.</summary>
    IEnumerable<Purchase> PartsPurchases() =>
        from part in MissingParts()
        let crate = Tables.Store.GetValueOrDefault($"parts{part:00}_s")
        where crate is not null && Gold - crate.price > 0.5 * Me.Caps()[0]
        select new Purchase(9, crate.code, [crate.price, 0, 0, 0], () => Buy(crate));

    /// <summary>The parts that squads and ships need next, if there aren't enough of them.</summary>
    IEnumerable<int> MissingParts() =>
        from need in server.Game.Rewards.WantedParts(Me).Distinct()
        where Held("parts", need.Key) < need.Count
        select int.Parse(need.Key.AsSpan(1), CultureInfo.InvariantCulture);
}
