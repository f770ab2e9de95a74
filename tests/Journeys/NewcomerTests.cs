using Xunit;

namespace Foothold.Tests;

/// <summary>
/// New players who follow the tutorial although the server refuses every order once, or the connection is bad. docs/testing.md says how to
/// try each request on its own.
/// </summary>
public class NewcomerTests
{
    const int Players = 4;

    static readonly Lazy<Task[]> runs = Games.Players("newcomer", Players);

    public static TheoryData<int> Numbers => [.. Enumerable.Range(0, Players)];

    [Theory]
    [MemberData(nameof(Numbers))]
    public async Task Never_have_to_wait_for_long(int number) => await runs.Value[number];
}
