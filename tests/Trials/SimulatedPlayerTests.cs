using Foothold.Trials;
using Foothold.Workshop.Tables;
using Xunit;

namespace Foothold.Tests;

/// <summary>What the balance guarantees to a new player, on the real server.</summary>
public class SimulatedPlayerTests
{
    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void The_first_hour_is_always_affordable_and_each_session_of_the_first_day_brings_something_new(string nation)
    {
        var root = SourceCode.Root;
        using var player = new SimulatedPlayer(
            new(new TableCalculator(Path.Combine(root, "content")).BookWithoutFaults()),
            Path.Combine(root, "out", "content"),
            nation
        );
        Assert.True(player.Stuck.Count == 0, string.Join("\n", player.Stuck));
        player.PlayDays(1);
        Assert.True(
            player.News.All(news => news.Any()),
            "Prices or new content have changed the first day, and one session brings nothing new. All sessions:\n"
                + string.Join('\n', player.News.Select(news => string.Join(", ", news)))
        );
    }
}
