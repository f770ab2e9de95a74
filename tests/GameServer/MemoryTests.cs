using Xunit;

namespace Foothold.Tests;

/// <summary>The server's memory after many requests from strangers. No other test runs while it is measured.</summary>
[CollectionDefinition(nameof(MemoryTests), DisableParallelization = true)]
[Collection(nameof(MemoryTests))]
public class MemoryTests
{
    [Fact]
    public void Requests_from_strangers_do_not_stay_in_memory()
    {
        using var server = new TestServer();
        var stranger = new TestPlayer(server.Host.Address, "");
        var large = "x=" + new string('a', 7_900_000);
        var fields = string.Concat(Enumerable.Range(0, 1000).Select(i => $"field{i}=&")) + "x=" + new string('a', 30_000);
        Ask(2, 10);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Ask(20, 1000);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 20_000_000);

        void Ask(int largeOnes, int manyFields)
        {
            for (var i = 0; i < largeOnes; i++)
                stranger.Send("/Building/Move", large, i % 2 == 0 ? "unsigned" : null);
            for (var i = 0; i < manyFields; i++)
                stranger.Send("/Building/Move", $"{fields}{i}");
        }
    }
}
