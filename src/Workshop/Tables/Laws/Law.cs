namespace Foothold.Workshop.Tables;

/// <summary>Something that must be true of the tables and texts, however they are edited.</summary>
public sealed record Law(string Name, Func<BalanceModel, IEnumerable<string>> FindFaults)
{
    /// <summary>Whether the game works without this law, so that breaking it is only a reminder, not a fault.</summary>
    public bool IsReminder { get; init; }

    public static IReadOnlyList<Law> All { get; } =
    [
        .. NumberLaws.All,
        .. BuildingLaws.All,
        .. LevelLaws.All,
        .. PriceLaws.All,
        .. ArmyLaws.All,
        .. FleetLaws.All,
        .. GoodsLaws.All,
        .. ShopLaws.All,
        .. CampaignLaws.All,
        .. StartLaws.All,
        .. TextLaws.All,
    ];

    /// <summary>A list with one fault, or an empty one if the condition holds.</summary>
    public static string[] Unless(bool holds, Row row, string fault) => holds ? [] : [row.Fault(fault)];

    /// <summary>All faults in a workbook: mistakes in its files or, if there are none, broken laws.</summary>
    public static IEnumerable<string> Check(Workbook book)
    {
        if (book.Faults.Count > 0)
            return book.Faults;
        var balance = new BalanceModel(book);
        var faults = new List<string>();
        foreach (var law in All.Where(law => !law.IsReminder))
            try
            {
                faults.AddRange(law.FindFaults(balance));
            }
            catch (Exception problem)
            {
                // If one law is broken, another may lack what it relies on
                faults.Add(
                    faults.Count > 0
                        ? $"Can't check whether {law.Name} until the other faults are fixed."
                        : $"Can't check whether {law.Name}: {problem.Message}"
                );
            }
        return faults;
    }

    /// <summary>What is still missing for something new.</summary>
    public static IEnumerable<string> Reminders(Workbook book)
    {
        var balance = new BalanceModel(book);
        return All.Where(law => law.IsReminder).SelectMany(law => law.FindFaults(balance));
    }
}
