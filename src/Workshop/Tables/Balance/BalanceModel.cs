namespace Foothold.Workshop.Tables;

/// <summary>What follows from the tables: what players may own at each level, and what it costs.</summary>
public sealed class BalanceModel
{
    public const int MaxLevel = 20;

    readonly double[] squadRoom;
    readonly double[] squadCounts;

    public BalanceModel(Workbook book)
    {
        Book = book;
        Buildings = [.. book.Table("SpecBuilding").Rows.Select(row => new BuildingKind(row))];
        Units = [.. book.Table("SpecUnit").Rows.Select(row => new UnitKind(row))];
        Ships = book.Table("SpecShip").Rows;
        squadRoom = LevelValues("unit_capa", "val2");
        squadCounts = LevelValues("hq_capa", "val3");
        SquadPrice = LevelValues("unit_capa", "val3");
    }

    public Workbook Book { get; }
    public BuildingKind[] Buildings { get; }
    public UnitKind[] Units { get; }
    public IReadOnlyList<Row> Ships { get; }

    public IReadOnlyList<Row> Rows(string table) => Book.Table(table).Rows;

    public Row Row(string table, string id) => Book.Table(table).Find(id);

    public Row Row(string table, int id) => Row(table, Value.Text((double)id));

    /// <summary>The price of upgrading a ship from this level.</summary>
    public static int[] PriceOf(Row ship, int level) =>
        [.. ((string[])["Gold", "Iron", "Gas", "Titanium"]).Select(good => (int)ship.Numbers($"price{good}")[level])];

    /// <summary>The gold for each level of army room.</summary>
    public double[] SquadPrice { get; }

    public int SquadRoom(int level) => (int)squadRoom[level - 1];

    public int Squads(int level) => (int)squadCounts[level - 1];

    /// <summary>The value of a command centre in one of the four resources.</summary>
    public double Worth(int resource, int centre) => Value.Number(Formula.Of($"=worth({resource + 1}, {centre})")!.Calculate(Book));

    /// <summary>A unit of the first nation, or the other nation's equivalent, which is "like" it.</summary>
    public UnitKind Unit(int id, string nation) =>
        nation == "U" ? Units[id] : Units.First(unit => unit.Row.Text("like") == Value.Text((double)id));

    public IEnumerable<BuildingKind> Of(string kind) => Buildings.Where(building => building.Kind == kind);

    /// <summary>How many a player may own.</summary>
    public int Allowed(BuildingKind building, int centre)
    {
        if (building.Reference is [BuildingId.NavalBase])
            centre = Buildings[BuildingId.NavalBase].ReferenceLevels.Count(needed => needed <= centre);
        return centre > 0 ? (int)building.Allowed[centre - 1] : 0;
    }

    /// <summary>The command centre required for a level of a building.</summary>
    public int RequiredCentre(BuildingKind building, int level)
    {
        if (building.Kind == "TRN")
            return (int)building.Rank[level - 1];
        var reference = (int)building.ReferenceLevels[level - 1];
        if (reference == 0)
            return (int)building.PayingCentre[level - 1];
        return LimitOf(building) is { Id: BuildingId.NavalBase } harbour ? (int)harbour.ReferenceLevels[reference - 1] : reference;
    }

    /// <summary>The building whose level limits that of another one.</summary>
    public BuildingKind LimitOf(BuildingKind building) =>
        Of($"{BuildingRow.LimitOf(Enum.Parse<BuildingTable.exType>(building.Kind))}").First();

    /// <summary>The highest level that a command centre allows.</summary>
    public int HighestLevel(BuildingKind building, int centre) =>
        Enumerable.Range(1, building.Levels).LastOrDefault(level => RequiredCentre(building, level) <= centre);

    /// <summary>
    /// What a player has if all stores are full and at their highest level, or a number of levels "below" that.
    /// </summary>
    public int[] FullStore(int centre, int below = 0)
    {
        var full = Buildings[BuildingId.CommandCentre].Capacity(centre);
        foreach (var store in Of("RST"))
            if (Allowed(store, centre) is > 0 and var count && HighestLevel(store, centre) - below is > 0 and var level)
                full = [.. full.Zip(store.Capacity(level), (all, one) => all + count * one)];
        return full;
    }

    double[] LevelValues(string name, string column) =>
        [.. Enumerable.Range(1, MaxLevel).Select(level => Row("SpecVars", $"{name}_{level}").Number(column))];
}
