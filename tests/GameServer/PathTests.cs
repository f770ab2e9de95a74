using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

public sealed partial class PathTests
{
    /// <summary>A request that the game could send, but never does.</summary>
    const string Unused = "Building/Destroy";

    /// <summary>
    /// The game refers to requests by path alone, so a wrong one wouldn't be noticed until a player presses the button.
    /// </summary>
    [Fact]
    public void Every_request_of_the_game_has_a_handler()
    {
        using var server = new TestServer();
        var answered = server.Host.Requests.Paths.ToHashSet();
        var asked =
            from call in SourceCode.Find("src/Client", Call())
            where !call.Place.Contains(".Offered.cs", StringComparison.Ordinal)
            let path = call.Match.Groups[1].Value
            where path != Unused && !answered.Contains($"/{path.TrimStart('/')}")
            select $"{call.Place}: {path}";
        Assert.True(!asked.Any(), $"The server doesn't know\n{string.Join('\n', asked)}");
    }

    [GeneratedRegex("""(?:Post2GameServer\(|PostQueue\(|\[LazyNetworkType\.\w+\] =)\s*"([^"]+/[^"]+)["]""")]
    private static partial Regex Call();
}
