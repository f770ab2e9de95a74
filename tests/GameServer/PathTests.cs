using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

public sealed partial class PathTests
{
    /// <summary>A request that the game never sends; only scenes can, and none does.</summary>
    const string Unused = "Building/Destroy";

    /// <summary>
    /// The game refers to requests by path alone, so a wrong one wouldn't be noticed until a player presses the button.
    /// </summary>
    [Fact]
    public void Every_request_of_the_game_has_a_handler()
    {
        using var server = new TestServer();
        var answered = server.Host.Requests.Paths.ToHashSet();
        var game = Path.GetFullPath(Path.Combine(TestServer.Content, "../../src/Client"));
        var asked =
            from file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            where !file.EndsWith(".Offered.cs", StringComparison.Ordinal)
            let code = File.ReadAllText(file)
            from Match call in Call().Matches(code)
            let path = call.Groups[1]
            where path.Value != Unused && !answered.Contains($"/{path.Value.TrimStart('/')}")
            select $"{Path.GetRelativePath(game, file)}:{code.AsSpan(0, path.Index).Count('\n') + 1}: {path.Value}";
        Assert.True(!asked.Any(), $"The server doesn't know\n{string.Join('\n', asked)}");
    }

    [GeneratedRegex("""(?:Post2GameServer\(|PostQueue\(|\[LazyNetworkType\.\w+\] =)\s*"([^"]+/[^"]+)["]""")]
    private static partial Regex Call();
}
