using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Hasty players give three orders in their village, and leave it without waiting for an answer. Their army in battle, and what
/// they have in the end, must not depend on how long the answers take.
/// </summary>
public sealed class HasteTests : IDisposable
{
    const int Players = 14;
    const int OrdersPerPlayer = 3;

    const string Arrival = """
        until visible "Press anywhere to start" within 60
        tap screen 960 300
        until field home within 60

        """;

    const string Village = $"""
        player U 5
        server set user.res_0 6000
        server set user.res_1 4000
        server set user.cash_free 900
        server set unit_deck.id1 0
        server set unit_deck.n1 2
        server set unit_deck.id5 -1
        server set unit_deck.n5 0
        server set parts.p0 40
        server set parts.p1 40
        server set parts.p17 90
        server set parts.p18 90
        server set building[spec_bld_id=9].lv 3
        server set building[spec_bld_id=17].lv 3
        server add ship_v2 spec_ship_id 1 lv 3 slot_1 SMB slot_2 IPG
        server set ship_arrange.slot1 -1
        {Arrival}
        until visible "News" within 3
        key Escape
        neighbour befriends
        skip 50000
        wait 11

        """;

    static readonly string[] orders =
    [
        """
            press "Army"
            press "Refill"
            press "Call up"
            """,
        """
            press "Army"
            press "Grenadier"
            """,
        """
            press "Army"
            press "Ships"
            press "Minelayer"
            """,
        """
            press "Army"
            press "Ships"
            press "More" beside "Gunboat"
            press "Upgrade"
            """,
        """
            press "Army"
            press "More" beside "Rifleman"
            press "Upgrade"
            """,
        """
            press building goldstore
            press "Upgrade"
            wait 0.4
            press "Upgrade*"
            """,
        """
            tap "Bubble"
            wait 0.2
            tap "Bubble"
            wait 0.2
            tap "Bubble"
            """,
    ];

    /// <summary>From here on, answers come at once, and overtake the late ones.</summary>
    const string Recovery = "server prompt";

    const string Battle = """
        until field battle within 60
        wait 1
        report army
        tap "Retreat"
        press "OK"
        until visible "Defeat" within 30

        """;

    static readonly string[] waysOut =
    [
        $"""
            {Recovery}
            press "Battle"
            press "Campaign"
            press "The Beach"
            press "Attack"
            {Battle}
            """,
        $"""
            {Recovery}
            press "Battle"
            press "Search"
            until visible "Starts in" within 60
            press "Attack"
            {Battle}
            """,
        $"""
            press screen 1850 745
            press "Account"
            press "Sign out"
            press "OK"
            {Arrival}
            """,
        $"""
            close
            {Arrival}
            """,
    ];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");

    public void Dispose() => folder.Delete(recursive: true);

    public static TheoryData<int> Seeds => [.. Enumerable.Range(0, Players)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task Ends_up_with_the_same_on_a_slow_connection(int seed)
    {
        var results = await Task.WhenAll(Play(seed, isSlow: false), Play(seed, isSlow: true));
        Assert.Equal(results[0], results[1]);
    }

    async Task<string> Play(int seed, bool isSlow)
    {
        var given = Enumerable.Range(seed, OrdersPerPlayer).Select(i => orders[i % orders.Length]);
        string[] steps =
        [
            Village,
            isSlow ? $"server late {seed}" : "",
            .. given.Select(order => $"{order}\nuncover \"Battle\""),
            waysOut[seed % waysOut.Length],
            Recovery,
            "come home",
            // By then, everything that was begun is finished
            "skip 20000",
            "report player",
        ];
        var file = Path.Combine(folder.FullName, isSlow ? "slow.txt" : "quick.txt");
        await File.WriteAllLinesAsync(file, steps);
        var (code, said) = await GameProcess.Start("--journey", file, "--shots", folder.FullName);
        Assert.True(code == 0, said);
        return string.Join('\n', said.Split('\n').Where(line => line.StartsWith("report: ", StringComparison.Ordinal)));
    }
}
