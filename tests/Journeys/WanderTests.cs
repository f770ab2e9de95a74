using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Random players of both nations, on good and bad connections, with young and old villages. docs/testing.md says how to let
/// more of them loose.
/// </summary>
public class WanderTests
{
    const int Players = 24;

    static readonly Lazy<Task[]> runs = Games.Players("wander", Players);

    public static TheoryData<int> Seeds => [.. Enumerable.Range(0, Players)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task Gets_home_and_finds_what_the_server_has(int seed) => await runs.Value[seed];
}
