namespace Foothold.Journeys;

/// <summary>
/// An order of a hasty player, from tests/Journeys/haste/orders. It begins and ends in the village, and doesn't get in the way of another:
/// each has buildings, soldiers or goods of its own.
/// </summary>
/// <param name="path">The request that carries out the order, and can be refused.</param>
/// <param name="group">
/// The name of a group of orders of which each player only gives one: a guard post trains one squad at a time, a refused squad cancels the
/// next one, and what is found depends on which request arrives first.
/// </param>
sealed class HastyOrder(string path, string? group)
{
    const string PreparationMark = "before ";

    public string Path => path;
    public string? Group => group;

    /// <summary>What has to happen in the village before the order can be given.</summary>
    public List<string> Preparation { get; } = [];

    public List<string> Steps { get; } = [];

    /// <summary>Reads a file with orders: each begins with a line such as "order Spy/Reward group finds".</summary>
    public static List<HastyOrder> Read(string file)
    {
        var orders = new List<HastyOrder>();
        foreach (var line in File.ReadLines(file))
        {
            var words = new Words(line);
            if (words.Take("order"))
                orders.Add(new(words.Text("The request"), words.Take("group") ? words.Text("The group") : null));
            else if (line.StartsWith(PreparationMark, StringComparison.Ordinal))
                orders[^1].Preparation.Add(line[PreparationMark.Length..]);
            else if (!words.AtEnd)
                orders[^1].Steps.Add(line);
        }
        return orders;
    }
}
