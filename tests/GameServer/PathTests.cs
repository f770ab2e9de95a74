using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

public sealed partial class PathTests
{
    /// <summary>Only scenes may order it, and no scene does.</summary>
    const string Unused = "Building/Destroy";

    /// <summary>The game names a request by its path alone, so nobody else sees a wrong one before a player presses the key.</summary>
    [Fact]
    public void Whatever_the_game_asks_for_has_somebody_who_answers()
    {
        using var town = new Town();
        var answered = town.Server.Requests.Paths.ToHashSet();
        var game = Path.GetFullPath(Path.Combine(Town.Content, "../../src/Client"));
        var asked =
            from file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
            where !file.EndsWith(".Offered.cs", StringComparison.Ordinal)
            let code = File.ReadAllText(file)
            from Match call in Call().Matches(code)
            let path = call.Groups[1]
            where path.Value != Unused && !answered.Contains($"/{path.Value.TrimStart('/')}")
            select $"{Path.GetRelativePath(game, file)}:{code.AsSpan(0, path.Index).Count('\n') + 1}: {path.Value}";
        Assert.True(!asked.Any(), $"Nobody answers\n{string.Join('\n', asked)}");
    }

    [GeneratedRegex("""(?:Post2GameServer\(|PostQueue\(|\[LazyNetworkType\.\w+\] =)\s*"([^"]+/[^"]+)["]""")]
    private static partial Regex Call();
}
