namespace Foothold.Workshop.Tables;

/// <summary>Something that must hold for the numbers, whatever else somebody changes.</summary>
public sealed record Law(string Name, Func<Realm, IEnumerable<string>> Broken)
{
    public static IReadOnlyList<Law> All { get; } = [.. BuildingLaws.All, .. PriceLaws.All, .. ArmyLaws.All, .. FleetLaws.All, .. GoodsLaws.All, .. ShopLaws.All, .. CampaignLaws.All, .. StartLaws.All, .. TextLaws.All];

    /// <summary>Every fault of a workbook: slips in its files, or else the laws that they break.</summary>
    public static IEnumerable<string> Check(Workbook book)
    {
        if (book.Faults.Count > 0) return book.Faults;
        var realm = new Realm(book);
        return All.SelectMany(law => law.Broken(realm));
    }
}
