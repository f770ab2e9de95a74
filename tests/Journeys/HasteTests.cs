using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Hasty players, who give orders and leave the village without waiting for an answer, must end up with the same on a quick and on a
/// slow connection. docs/testing.md says how to let more of them play.
/// </summary>
public class HasteTests
{
    /// <summary>One for each way out of the village.</summary>
    const int Players = 8;

    static readonly Lazy<Task[]> runs = Games.Players("haste", Players);

    public static TheoryData<int> Seeds => [.. Enumerable.Range(0, Players)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task Ends_up_with_the_same_on_a_slow_connection(int seed) => await runs.Value[seed];
}
