using System.Diagnostics;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Runs the server as a separate process, so that it can be killed as brutally as a power cut would.</summary>
public sealed class KilledServerTests : IDisposable
{
    /// <summary>Most of the time goes into restarting the server: for a closer look at the storage, try some hundred.</summary>
    const int Rounds = 50;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-");
    Process? server;
    Uri? address;
    int deaths;

    [Fact]
    public void An_action_interrupted_by_a_crash_is_done_completely_or_not_at_all()
    {
        // The time of the fastest round so far, so that on every machine the server is killed in the middle of one
        var dice = new Random(3);
        var quickest = 40L;
        Start();
        for (var round = 0; round < Rounds; round++)
        {
            var player = new TestPlayer(address!, $"device-{round}");
            player.Login("U", $"round{round}");
            var trees = player.Tree.Obstacles.Select(tree => player.Body(("bd_idx", tree.UniqueId), ("is_cash", 0))).ToList();
            var watch = Stopwatch.StartNew();
            using var death = new CancellationTokenSource(dice.Next((int)quickest));
            // Unlike a timer's, this callback never comes after the end of its scope, where nobody would restart the server
            using (death.Token.Register(() => server!.Kill()))
                foreach (var body in trees)
                    SendUntilAnswered(player, body);
            quickest = Math.Clamp(watch.ElapsedMilliseconds, 1, quickest);
            SendUntilAnswered(player, player.Body());
            player.Do("/Building/GarrisonSupply");
            var after = player.Ask("/User/Login", ("platform_type", "AN"), ("platform_user_id", $"device-{round}"))["data"];
            var price = player.Tree.User.Gold - after.User.Gold;
            Assert.Equal(player.Tree.Obstacles.Sum(PriceOf) - after.Obstacles.Sum(PriceOf), price);
        }
        Assert.InRange(deaths, Rounds / 5, Rounds);
    }

    static int PriceOf(Json tree) => prices.Value[tree["id"].Int];

    static readonly Lazy<int[]> prices = new(() =>
        [
            .. new TableShelf(Path.Combine(TestServer.Content, "tables"), TestServer.Link.DataPassphrase)
                .Read("SpecBuilding")
                .Select(row => row["priceGold"].LastOrDefault()?.Int ?? 0),
        ]
    );

    /// <summary>Sends the same bytes again until there is an answer, as the game does.</summary>
    void SendUntilAnswered(TestPlayer player, string body)
    {
        for (var attempt = 0; ; attempt++)
            try
            {
                player.Send("/VillObj/Collect", body);
                return;
            }
            catch (Exception e) when (e is HttpRequestException or IOException && attempt < 5)
            {
                if (!server!.WaitForExit(10_000))
                    continue;
                deaths++;
                Start();
                player.Address = address!;
            }
    }

    /// <summary>Starts the server on any free port: while it is dead, another program could take the one it had.</summary>
    void Start()
    {
        server = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(LocalServer).Assembly.Location, TestServer.Content, folder.FullName, "0"])
            {
                RedirectStandardOutput = true,
            }
        )!;
        var said = server.StandardOutput.ReadLine() ?? "";
        Assert.StartsWith("listening on ", said);
        address = new(said.Split(' ', ';')[2]);
    }

    public void Dispose()
    {
        server?.Kill();
        server?.WaitForExit();
        folder.Delete(recursive: true);
    }
}
