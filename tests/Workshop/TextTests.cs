/*
 * Scans client and server source for text keys written as string literals, looks each up in the
 * content workbook, and fails with the place of each key not found.
 */
using System.Text.RegularExpressions;
using Foothold.Workshop.Tables;
using Xunit;

namespace Foothold.Tests;

/// <summary>A text that doesn't exist would appear on the screen as its key.</summary>
public sealed partial class TextTests
{
    [Fact]
    public void Every_text_that_the_code_asks_for_exists()
    {
        var texts = Workbook.Open(Path.Combine(SourceCode.Root, "content")).Texts;
        // GetSystem keys must be among these English lines from system.txt; a match elsewhere
        // doesn't count.
        var first = texts
            .Lines("en")
            .Where(line => line.Place.Contains("/system.txt:", StringComparison.Ordinal))
            .Select(line => line.Key)
            .ToHashSet();
        var missing =
            from request in SourceCode.Find("src/Client", Requested()).Concat(SourceCode.Find("src/GameServer", Answered()))
            let key = Regex.Unescape(request.Match.Groups["key"].Value)
            where !(request.Match.Groups["first"].Success ? first.Contains(key) : texts.Has(key))
            select $"{request.Place}: there is no text {key}";
        Assert.Equal([], missing);
    }

    /// <summary>
    /// The literal must be followed by a comma or bracket, so a concatenated key such as Get("a" +
    /// b) is skipped. Escapes stay in the key until the query unescapes them.
    /// </summary>
    [GeneratedRegex("""Lang\.Get(?<first>System)?\("(?<key>(?:[^"\\]|\\.)+)"[,)]""")]
    private static partial Regex Requested();

    [GeneratedRegex("\"(?<key>(ui|ERR)_\\w+)\"")]
    private static partial Regex Answered();
}
