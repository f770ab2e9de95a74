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
    public void Runs_without_a_window_are_all_alike()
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
    /// A minute of play: three requests in one frame of each second, a chat
    /// line every two, answers held back for 1 s and for 8 s.
    /// </summary>
    static string Play()
    {
        var clock = new GameClock(new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));
        var log = new List<string>();
        using var town = new Town(clock);
        using var world = new World(new Clock(clock));
        var player = town.NewPlayer(nick: "same");
        int[] mines =
        [
            .. player
                .Tree["building"]
                .Where(building => building["spec_bld_id"].Int is 16 or 18)
                .Select(building => building["bd_idx"].Int),
            0,
        ];
        var loop = new HeadlessLoop(world, clock, line => town.Server.Chat.Agrees(line.Id, line.Count.Said, line.Count.Heard));
        var step = 0;
        world.Line.Heard += (name, what) =>
        {
            log.Add($"{step} {name} {(name == "JOINED_CHANNEL" ? "" : what)}");
            if (name == "JOINED_CHANNEL")
                world.Line.Say(
                    "BASIC_INFO",
                    new JsonObject { ["account_idx"] = player.Account, ["sess_id"] = player.User["sess_id"].Text }
                );
        };
        world.Line.Open(town.Server.Address);
        for (; step < 3500; step++)
        {
            town.Server.Faults.Delay(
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
                world.Line.Say("CHAT_CHANNEL", new JsonObject { ["chat_msg"] = $"step {step}" });
            // It breaks once, and is tied again at the same moment in every run
            if (step == 1550)
                town.Server.Chat.Cut();
            loop.Step();
        }
        return string.Join('\n', log);

        void Ask(int mine)
        {
            var body = player.Body(("bd_idx", mine));
            var transfer = world.Transfers.Post(
                new Uri(town.Server.Address, Harvest).AbsoluteUri,
                Encoding.UTF8.GetBytes(body),
                "application/x-www-form-urlencoded",
                5,
                ("talvoh", Town.Link.SignRequest(Encoding.UTF8.GetBytes(body)))
            );
            transfer.Done += answer =>
            {
                var data = answer.Error is null ? Json.Parse(answer.Text)["data"] : null;
                log.Add(
                    $"{clock.Passed} {mine} {(data is null ? "no answer" : $"{data["result_code"].Text} gold {data["user"]["res_0"].Text}")}"
                );
            };
        }
    }
}
