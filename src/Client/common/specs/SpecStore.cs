namespace Foothold.Client;

public abstract class SpecStore : Rules.SpecStore
{
    static readonly SpecTable<Dictionary<string, Info>> items = new("SpecStoreItems", ReadItems);
    static readonly SpecTable<Dictionary<string, Goods[]>> packages = new("SpecStorePackage", ReadPackages);
    static readonly SpecTable<Dictionary<string, string[]>> lists = new("SpecStoreList", ReadLists);

    public static IReadOnlyDictionary<string, Info> Items => items.Content;
    public static IReadOnlyDictionary<string, Goods[]> Packages => packages.Content;
    public static IReadOnlyDictionary<string, string[]> Lists => lists.Content;
}
