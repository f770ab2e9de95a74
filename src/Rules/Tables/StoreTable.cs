namespace Foothold.Rules;

/// <summary>What the shops sell, what is in their boxes, and what is on which shelf.</summary>
public static class StoreTable
{
    /// <summary>The code for the next builder, by how many the player already has.</summary>
    public static readonly string[] Builders = ["EN0001", "EN0101", "EN0102", "EN0103", "EN0104"];

    public static Dictionary<string, StoreRow> ReadItems(Json table) =>
        table.Keys.ToDictionary(code => code, code => new StoreRow(code, table[code]));

    /// <summary>The contents of each box.</summary>
    public static Dictionary<string, Goods[]> ReadPackages(Json table) =>
        table.Keys.ToDictionary(box => box, box => table[box].Select(good => Goods.Read(good["item"].Text, good["count"].Int)).ToArray());

    /// <summary>The codes of the items on each shelf.</summary>
    public static Dictionary<string, string[]> ReadLists(Json table) =>
        table.Keys.ToDictionary(shelf => shelf, shelf => table[shelf].Select(place => place["store_item"].Text).ToArray());
}
