namespace Foothold.Client;

public static class SpecParts
{
    public sealed class Info(Json row) : PartRow(row);

    static readonly SpecTable<Info[]> table = new("SpecParts", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetSpec() => table.Content;

    public static Info GetSpecWithId(int specId) => table.Content[specId];
}
