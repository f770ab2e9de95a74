namespace Foothold.Journeys;

/// <summary>
/// The journey of a hasty player, who gives a few orders in the village and leaves it without waiting for an answer. The seed decides
/// which orders, whether the first one is refused, and where the player goes.
/// </summary>
static class HastyJourney
{
    const int Orders = 4;

    const string Arrival = """
        insist on visible "Press anywhere to start" by "OK"
        tap screen 960 300
        until field home within 60
        """;

    const string Battle = """
        insist on field battle by "Attack" or "Call up"
        wait 1
        report army
        tap "Retreat"
        press "Confirm"
        until visible "Defeat" within 30
        """;

    /// <summary>Three days pass, in which neighbours land on the player's beach.</summary>
    const string Absence = $"""
        skip 259200
        restart
        {Arrival}
        wait 4
        uncover "Battle"
        """;

    /// <param name="Before">What has to happen before the player can go there.</param>
    sealed record WayOut(string Steps, string Before = "");

    // From the first step on, answers come at once again, and overtake the late ones
    static readonly WayOut[] waysOut =
    [
        new(
            $"""
            press "Battle"
            press "Campaign"
            press "The Beach"
            {Battle}
            """
        ),
        new(
            $"""
            press "Battle"
            insist on visible "Attack in" by "Search" or "Call up"
            {Battle}
            """
        ),
        new(
            $"""
            press screen 69 422
            insist on field preview by "Revenge" or "Call up"
            {Battle}
            """,
            Absence
        ),
        new(
            """
            press screen 69 422
            press "Watch"
            until visible "x1" within 60
            key Escape
            until field home within 60
            """,
            Absence
        ),
        new(
            """
            press "Player"
            press "Friends"
            press "Visit"
            until field visit within 60
            wait 1
            press "Home"
            until field home within 60
            """
        ),
        new(
            $"""
            press screen 1850 745
            press "Account"
            press "Sign out"
            press "OK"
            {Arrival}
            """
        ),
        new(
            $"""
            press screen 1850 745
            press "Language"
            press "Deutsch"
            press "OK"
            {Arrival}
            """
        ),
        new(
            $"""
            close
            {Arrival}
            """
        ),
    ];

    /// <param name="folder">The folder with the village and the orders.</param>
    public static IEnumerable<string> Lines(string folder, int seed, bool isSlow)
    {
        var way = waysOut[seed % waysOut.Length];
        var files = Directory.GetFiles(Path.Combine(folder, "orders"));
        HastyOrder[] all = [.. files.Order(StringComparer.Ordinal).SelectMany(HastyOrder.Read)];
        new Random(seed).Shuffle(all);
        HastyOrder[] orders = [.. all.DistinctBy(order => (object?)order.Group ?? order).Take(Orders)];
        string[] parts =
        [
            File.ReadAllText(Path.Combine(folder, "village.txt")),
            Arrival,
            "until visible \"News\" within 3",
            "key Escape",
            way.Before,
            "neighbour befriends",
            .. orders.SelectMany(order => order.Preparation.Append("uncover \"Battle\"")),
            // The mines are full
            "skip 50000",
            "wait 11",
            // Every second player hears a "no"
            seed / waysOut.Length % 2
            == 0
                ? ""
                : $"server refuse once {orders[0].Path} 403",
            isSlow ? $"server late {seed}" : "",
            .. orders.SelectMany(order => order.Steps.Append("uncover \"Battle\"")),
            // On a quick connection, all of them have arrived by now
            .. orders.Where(_ => !isSlow).Select(order => $"until request {order.Path} within 9"),
            "server prompt",
            way.Steps,
            "come home",
            // By then, everything that was begun is finished
            "skip 90000",
            "report player",
        ];
        return parts.SelectMany(part => part.Split('\n'));
    }
}
