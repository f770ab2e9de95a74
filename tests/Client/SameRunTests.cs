using System.Text;
using System.Text.Json.Nodes;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class SameRunTests
{
    const string Harvest = "/Building/Harvest_v1";

    [Fact]
    public void Runs_without_a_window_are_identical()
    {
        var runs = new List<string>();
        for (var i = 0; i < 20; i++)
            runs.Add(Play());
        Assert.Single(runs.Distinct());
        Assert.Contains("no answer", runs[0]);
        Assert.Contains("step 100\"", runs[0]);
        Assert.Contains("step 3000\"", runs[0]);
        Assert.Equal(180, runs[0].Split('\n').Count(line => line.Contains("gold") || line.Contains("no answer")));
    }

    /// <summary>
    /// Plays for a minute: three requests in one frame of each second, a chat message every two seconds, and answers delayed by 1
    /// s and by 8 s.
    /// </summary>
    static string Play()
    {
        var clock = new ManualClock(new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));
        var log = new List<string>();
        using var server = new TestServer(clock);
        using var world = new World(new Clock(clock));
        var player = server.NewPlayer(nick: "same");
        int[] mines =
        [
            .. player.Tree.Buildings.Where(building => building.BuildingType is 16 or 18).Select(building => building.UniqueId),
            0,
        ];
        var loop = new HeadlessLoop(
            world,
            clock,
            connection => server.Host.Chat.IsInSync(connection.Id, connection.Count.Sent, connection.Count.Received)
        );
        var step = 0;
        world.Connection.Received += (name, what) =>
        {
            log.Add($"{step} {name} {(name == "JOINED_CHANNEL" ? "" : what)}");
            if (name == "JOINED_CHANNEL")
                world.Connection.Send(
                    "BASIC_INFO",
                    new JsonObject { ["account_idx"] = player.Account, ["sess_id"] = player.User.SessionId }
                );
        };
        world.Connection.Open(server.Host.Address);
        for (; step < 3500; step++)
        {
            server.Host.Faults.Delay(
                Harvest,
                TimeSpan.FromSeconds(
                    step is > 1000 and < 1200 ? 1
                    : step is > 2000 and < 2200 ? 8
                    : 0
                )
            );
            foreach (var mine in step % 50 == 0 && step < 3000 ? mines : [])
                Ask(mine);
            if (step % 100 == 0)
                world.Connection.Send("CHAT_CHANNEL", new JsonObject { ["chat_msg"] = $"step {step}" });
            // The chat connection breaks once, and is restored at the same moment in every run
            if (step == 1550)
                server.Host.Chat.Cut();
            loop.Step();
        }
        return string.Join('\n', log);

        void Ask(int mine)
        {
            var body = player.Body(("bd_idx", mine));
            var transfer = world.Transfers.Post(
                new Uri(server.Host.Address, Harvest).AbsoluteUri,
                Encoding.UTF8.GetBytes(body),
                "application/x-www-form-urlencoded",
                5,
                ("talvoh", TestServer.Link.SignRequest(Encoding.UTF8.GetBytes(body)))
            );
            transfer.Done += answer =>
            {
                var data = answer.Error is null ? Json.Parse(answer.Text)["data"] : null;
                log.Add($"{clock.Passed} {mine} {(data is null ? "no answer" : $"{data.ResultCode} gold {data.User.Gold}")}");
            };
        }
    }
}
