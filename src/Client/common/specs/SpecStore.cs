namespace Foothold.Client;

public static class SpecStore
{
    static readonly SpecTable<Dictionary<string, StoreRow>> items = new("SpecStoreItems", StoreTable.ReadItems);
    static readonly SpecTable<Dictionary<string, Goods[]>> packages = new("SpecStorePackage", StoreTable.ReadPackages);
    static readonly SpecTable<Dictionary<string, string[]>> lists = new("SpecStoreList", StoreTable.ReadLists);

    public static IReadOnlyDictionary<string, StoreRow> Items => items.Content;
    public static IReadOnlyDictionary<string, Goods[]> Packages => packages.Content;
    public static IReadOnlyDictionary<string, string[]> Lists => lists.Content;
}
