using System.Diagnostics;
using Foothold.Rules;
using Foothold.Tests;
using static Foothold.Rules.BuildingId;

namespace Foothold.Bench;

/// <summary>
/// How quickly the game server answers a building action, with 1,000 players on file and several asking at once.
/// </summary>
static class Service
{
    const int Players = 1000;
    const int Connections = 8;
    const int Actions = 500;

    public static void Report()
    {
        // The neighbours only live on while the clock runs
        using var server = new TestServer(TimeProvider.System);
        // Players wait on threads of the same pool that the server answers from
        ThreadPool.SetMinThreads(4 * Connections, 4 * Connections);
        var together = new ParallelOptions { MaxDegreeOfParallelism = Connections };
        var players = new TestPlayer[Players];
        // Too many new accounts to create by request
        for (var i = 0; i < Players; i++)
            players[i] = server.NewVeteran($"p{i}", centre: 1);
        // The server remembers those it has just created. These players come back to it one by one
        server.Restart();
        foreach (var player in players)
        {
            player.Address = server.Host.Address;
            player.Do("/Report/Recent");
        }
        var times = new double[Connections * Actions];
        using var me = Process.GetCurrentProcess();
        var memory = GC.GetTotalAllocatedBytes(precise: true);
        var work = me.TotalProcessorTime;
        var began = Stopwatch.GetTimestamp();
        Parallel.For(
            0,
            Connections,
            together,
            connection =>
            {
                for (var i = 0; i < Actions; i++)
                {
                    var player = players[(connection * Actions + i) * 7 % Players];
                    var mine = player.Building(GoldMine);
                    var sent = Stopwatch.GetTimestamp();
                    player.Do("/Building/Move", ("bd_idx", mine.UniqueId), ("pos_x", mine.CellX), ("pos_z", mine.CellZ));
                    times[connection * Actions + i] = Stopwatch.GetElapsedTime(sent).TotalMilliseconds;
                }
            }
        );
        var seconds = Stopwatch.GetElapsedTime(began).TotalSeconds;
        memory = GC.GetTotalAllocatedBytes(precise: true) - memory;
        me.Refresh();
        work = me.TotalProcessorTime - work;
        Array.Sort(times);
        Console.WriteLine(
            $"game server with {Players} players: {times.Length / seconds:0} answers a second, 99 of 100 within {times[times.Length * 99 / 100]:0.0} ms (limit 20), {memory / times.Length} bytes and {work.TotalMilliseconds / times.Length:0.00} ms of work for each, with the player's side"
        );
    }
}
