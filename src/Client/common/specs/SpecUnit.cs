namespace Foothold.Client;

public abstract partial class SpecUnit : UnitTable
{
    /// <summary>A unit's row. Its columns are in UnitRow.</summary>
    public sealed partial class Info(Json row) : UnitRow(row);

    static readonly SpecTable<Info[]> table = new("SpecUnit", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetAllSpecs() => table.Content;

    /// <summary>Returns a unit's row. The first row stands in for an unknown unit.</summary>
    public static Info GetSpecWithId(int specId) => Array.Find(table.Content, row => row.id == specId) ?? table.Content[0];
}
