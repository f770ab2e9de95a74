namespace Foothold.Client;

/// <summary>What follows from the buildings' levels: what has been unlocked, and how much the stores hold.</summary>
public sealed partial class UserData
{
    /// <summary>The level of the first building of each kind.</summary>
    public Dictionary<SpecBuilding.exType, int> refId = [];

    /// <summary>The fraction by which the command centre increases all income.</summary>
    public float bonusPer;

    static HashSet<int> unknownRows => Session.Now.Of<SessionState>().unknownRows;

    /// <summary>The level of the command centre.</summary>
    public int commandLv => GetRefId(SpecBuilding.exType.COM);

    /// <summary>The table row of a building record. Null if the table lacks the row; that is logged once.</summary>
    static SpecBuilding.Info? RowOf(Json record) => RowOf(record.BuildingType);

    internal static SpecBuilding.Info? RowOf(int id)
    {
        if (id >= 0 && id < SpecBuilding.GetAllSpecs().Length)
            return SpecBuilding.GetSpec(id);
        if (unknownRows.Add(id))
            Log.Error($"No building row {id}");
        return null;
    }

    public void SetRefId()
    {
        refId = [];
        foreach (var record in data!.Buildings)
            if (RowOf(record) is { } row)
                refId.TryAdd(row.ex_type, record.Level);
    }

    public int GetRefId(SpecBuilding.exType kind)
    {
        if (refId.TryGetValue(kind, out var level))
            return level;
        Log.Debug($"No building of kind {kind}");
        return 0;
    }

    /// <summary>Adds up the capacity of the command centre and the stores, and updates the wallet.</summary>
    public void SetmaxCapacity()
    {
        Res.ResetCapacity();
        foreach (var record in data!.Buildings)
        {
            var level = record.Level;
            if (level < 1 || RowOf(record) is not { ex_type: SpecBuilding.exType.COM or SpecBuilding.exType.RST } row)
                continue;
            var capacity = row.Capacity(level);
            for (var i = 0; i < capacity.Length; i++)
                Res.maxCapacity[i] += capacity[i];
            if (row.produceIncrease is { } increase)
                bonusPer = increase.At(level - 1);
        }
        VillageMain.res.OrNull()?.SetRes(MyResource());
    }

    /// <summary>Adds experience for finished work at once; the server's next answer will confirm it.</summary>
    public void AddExperience(int experience)
    {
        var user = data!.User;
        user.Experience += experience;
        user.Level = Math.Max(user.Level, SpecLevelup.LevelOf(user.Experience));
    }

    /// <summary>
    /// Unlocks what a building has just made available. The server does the same, but not before it gets its next request.
    /// </summary>
    public void UnlockFor(SpecBuilding.exType kind)
    {
        var level = GetRefId(kind);
        var nation = MyNation();
        foreach (var unit in SpecUnit.GetAllSpecs())
            if (unit.IsUnlockedBy(kind, level, nation) && TechOf(unit.id) is null)
                data!.Units.Add(Record(("spec_unit_id", unit.id), ("tech_lv", 0)));
        foreach (var ship in SpecShip.GetAllSpecs())
            if (ship.IsUnlockedBy(kind, level, nation) && MyShip(ship.id) is null)
                data!["ship"].Add(Record(("spec_ship_id", ship.id), ("spec_bld_id", ship.id), ("lv", 0)));

        static Json Record(params (string Key, int Value)[] fields)
        {
            var record = Json.NewObject();
            foreach (var (key, value) in fields)
                record[key] = value;
            return record;
        }
    }
}
