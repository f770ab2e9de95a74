namespace Foothold.Rules;

/// <summary>What the shops sell, what is in their boxes, and what stands on which shelf.</summary>
public static class StoreTable
{
    /// <summary>By the builders that a player has: how the next one is ordered.</summary>
    public static readonly string[] Builders = ["EN0001", "EN0101", "EN0102", "EN0103", "EN0104"];

    public static Dictionary<string, StoreRow> ReadItems(Json table) =>
        table.Keys.ToDictionary(code => code, code => new StoreRow(code, table[code]));

    /// <summary>What is in which box.</summary>
    public static Dictionary<string, Goods[]> ReadPackages(Json table) =>
        table.Keys.ToDictionary(box => box, box => table[box].Select(good => Goods.Read(good["item"].Text, good["count"].Int)).ToArray());

    /// <summary>By shelf: codes of things that can be bought.</summary>
    public static Dictionary<string, string[]> ReadLists(Json table) =>
        table.Keys.ToDictionary(shelf => shelf, shelf => table[shelf].Select(place => place["store_item"].Text).ToArray());
}
