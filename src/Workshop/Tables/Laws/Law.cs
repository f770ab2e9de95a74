namespace Foothold.Workshop.Tables;

/// <summary>Something that must hold for the numbers, whatever else somebody changes.</summary>
public sealed record Law(string Name, Func<Realm, IEnumerable<string>> Broken)
{
    /// <summary>The game goes on without it: whoever adds something is reminded, and not stopped.</summary>
    public bool CanWait { get; init; }

    public static IReadOnlyList<Law> All { get; } =
    [
        .. BuildingLaws.All,
        .. PriceLaws.All,
        .. ArmyLaws.All,
        .. FleetLaws.All,
        .. GoodsLaws.All,
        .. ShopLaws.All,
        .. CampaignLaws.All,
        .. StartLaws.All,
        .. TextLaws.All,
    ];

    /// <summary>One fault, or none when it holds.</summary>
    public static string[] Unless(bool holds, Row row, string fault) => holds ? [] : [row.Fault(fault)];

    /// <summary>Every fault of a workbook: slips in its files, or else the laws that they break.</summary>
    public static IEnumerable<string> Check(Workbook book)
    {
        if (book.Faults.Count > 0)
            return book.Faults;
        var realm = new Realm(book);
        var faults = new List<string>();
        foreach (var law in All.Where(law => !law.CanWait))
            try
            {
                faults.AddRange(law.Broken(realm));
            }
            catch (Exception) when (faults.Count > 0)
            {
                // Where one law is broken, another may not find what it relies on
                faults.Add($"Whether {law.Name} can't be told before that is mended.");
            }
        return faults;
    }

    /// <summary>What is still to be done for something new.</summary>
    public static IEnumerable<string> Wishes(Workbook book)
    {
        var realm = new Realm(book);
        return All.Where(law => law.CanWait).SelectMany(law => law.Broken(realm));
    }
}
