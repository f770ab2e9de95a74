using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Tables grow and shrink while people play. Returning players get everything that the tables now contain, and lose anything
/// they no longer do.
/// </summary>
public sealed partial class Player
{
    /// <summary>
    /// The sections with one count per row, and the prefix of their keys. Every row needs one: the game treats a missing one as
    /// an error.
    /// </summary>
    static readonly (string Section, string Key, Func<GameTables, IEnumerable<string>> Rows)[] counted =
    [
        ("ship_v2_skill", "s", tables => Ids(tables.Skills.Select(skill => skill.id))),
        ("ship_v2_skill_parts", "sp", tables => Ids(tables.Skills.Select(skill => skill.id))),
        ("parts", "p", tables => Ids(tables.Parts.Select(part => part.id))),
        ("material", "m", tables => Ids(tables.Materials.Select(material => material.id))),
        ("user_upgrade_parts", "id", tables => Ids(tables.UpgradeParts.Select(part => part.id))),
        ("achieve_his", "a", tables => tables.Goals.Keys),
        ("achieve_rwd", "r", tables => tables.Goals.Keys),
    ];

    /// <summary>The lists with records that refer to a row, and whether that row exists.</summary>
    static readonly (string Section, Func<GameTables, Json, bool> IsKnown)[] listed =
    [
        ("ship_v2", (tables, ship) => tables.Ship(ship.ShipType) is not null),
        ("user_equip_parts", (tables, item) => tables.EquipParts.ElementAtOrDefault(item.ItemType) is not null),
    ];

    static IEnumerable<string> Ids(IEnumerable<int> rows) => rows.Select(id => id.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Adds everything that is new in the tables since the last visit, or that is now available at a lower level.
    /// </summary>
    public void CatchUp()
    {
        SetAsideUnknown();
        CountAll();
        foreach (var kind in Enum.GetValues<exType>())
            UnlockReachable(kind);
        var cargo = tree.Cargo;
        var state = cargo["state"].Text;
        if (state.Length == 0 || Enumerable.Range(0, 3).All(slot => IsKnown(Goods.Read(cargo[$"id_{slot}"].Text))))
            return;
        // The ship stays where it is, with a different cargo
        OfferVoyage();
        tree.Cargo["state"] = state;
    }

    bool IsKnown(Goods goods) =>
        goods.Kind switch
        {
            GoodsKind.Unknown => false,
            GoodsKind.Equipment => game.Tables.EquipParts.ElementAtOrDefault(goods.Number) is not null,
            _ => goods.Store is not { Key.Length: > 0 } place || tree[place.Section].Has(place.Key),
        };

    /// <summary>Creates any missing counts, with a new player's values.</summary>
    void CountAll()
    {
        foreach (var (section, begin, rows) in counted)
        foreach (var row in rows(game.Tables))
        {
            var key = $"{begin}{row}";
            if (!tree[section].Has(key))
                tree[section][key] = game.Tables.NewAccount[section][key].Int;
        }
    }

    /// <summary>
    /// Sets aside all records whose rows are gone; they return when the rows do. Cancels any work that needs one of them.
    /// </summary>
    void SetAsideUnknown()
    {
        foreach (var (section, isKnown) in listed)
        {
            var shown = tree[section];
            var aside = tree.RecordsSetAside[section];
            foreach (var record in aside.Where(record => isKnown(game.Tables, record)).ToArray())
                Move(record, aside, shown);
            foreach (var record in shown.Where(record => !isKnown(game.Tables, record)).ToArray())
            {
                Move(record, shown, aside);
                game.Report($"{User.Nick} has an entry in {section} that isn't in any table: {record}");
            }
        }
        foreach (var building in Buildings)
            if (!KnowsWork(building.ActionState, building.ActionTarget))
            {
                game.Report($"{User.Nick} is waiting for something that isn't in any table: {building}");
                EndAction(building);
            }
        var fleet = tree.Berths;
        foreach (var berth in fleet.Keys)
            if (fleet[berth].Int is >= 0 and var ship && (Ship(ship)?.Level ?? 0) < 1)
                fleet[berth] = -1;
        TakeOff();

        static void Move(Json record, Json from, Json to)
        {
            from.Remove(record);
            to.Add(record);
        }
    }

    bool KnowsWork(int state, int id) =>
        state switch
        {
            ActState.Research or ActState.Training => game.Tables.Unit(id) is not null,
            ActState.Ship => game.Tables.Ship(id) is not null,
            ActState.Parts => game.Tables.Parts.ElementAtOrDefault(id) is not null,
            _ => true,
        };

    /// <summary>Frees pieces whose wearer no longer exists, and slots whose piece no longer exists.</summary>
    /// <returns>The pieces that are now free.</returns>
    public Json[] TakeOff()
    {
        var pieces = tree.Equipment;
        var owned = pieces.Select(item => item.ItemId).ToHashSet();
        var worn = new HashSet<int>();
        foreach (var building in Buildings)
            Check(building, "eq", free: -1);
        foreach (var unit in tree.Units)
            Check(unit, "equip_idx", free: 0);
        var left = pieces.Where(item => item.WearerId >= 0 && !worn.Contains(item.ItemId)).ToArray();
        foreach (var item in left)
            item.WearerId = -1;
        return left;

        void Check(Json wearer, string place, int free)
        {
            for (var slot = 0; slot < EquipmentRules.Slots; slot++)
                if (wearer[$"{place}{slot}"].Int is > 0 and var item && !(owned.Contains(item) && worn.Add(item)))
                    wearer[$"{place}{slot}"] = free;
        }
    }
}
