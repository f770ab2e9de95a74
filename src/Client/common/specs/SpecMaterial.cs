namespace Foothold.Client;

public abstract class SpecMaterial : Rules.SpecMaterial
{
    static readonly SpecTable<Info[]> table = new("SpecMaterial", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetSpec() => table.Content;

    public static Info GetSpecWithId(int specId) => table.Content[specId];
}
