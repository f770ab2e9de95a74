using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

public sealed partial class PathTests : IDisposable
{
    /// <summary>A request that the game could send, but never does.</summary>
    const string Unused = "/Building/Destroy";

    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The game refers to requests by path alone, so a wrong one wouldn't be noticed until a player presses the button. Only templates
    /// have paths that look the same.
    /// </summary>
    [Fact]
    public void Every_request_of_the_game_has_a_handler()
    {
        client.EnterVillage();
        var answered = client.Server.Host.Requests.Paths.Append(Unused).ToHashSet();
        var unknown =
            from text in SourceCode.Find("src/Client", PathInCode())
            where !text.Place.Contains(".Offered.cs", StringComparison.Ordinal)
            let path = text.Match.Groups[1].Value
            where !answered.Contains($"/{path}") && client.World.Templates.Find(path) is null
            select $"{text.Place}: the server has no request \"{path}\", and no template is called that";
        Assert.True(!unknown.Any(), string.Join('\n', unknown));
    }

    /// <summary>Matches "/User/Login" and "Unit/Boat", but not "FX/Fire", "N/A" or the definition of a template.</summary>
    [GeneratedRegex(
        """
            (?<!Template \w+ = new\(\s*)"/?([A-Z][a-z]\w*/\w+)"
            """
    )]
    private static partial Regex PathInCode();
}
