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
        var content = TableTests.FindContent();
        var texts = Workbook.Open(content).Texts;
        var first = texts
            .Lines("en")
            .Where(line => line.Place.Contains("/system.txt:", StringComparison.Ordinal))
            .Select(line => line.Key)
            .ToHashSet();
        var missing =
            from code in ((string Folder, Regex Asks)[])[("Client", Asked()), ("GameServer", Answered())]
            from file in Directory.EnumerateFiles(Path.Combine(content, "../src", code.Folder), "*.cs", SearchOption.AllDirectories)
            from Match match in code.Asks.Matches(File.ReadAllText(file))
            let key = Regex.Unescape(match.Groups["key"].Value)
            where !(match.Groups["first"].Success ? first.Contains(key) : texts.Has(key))
            select $"{Path.GetFileName(file)}: {key}";
        Assert.Empty(missing);
    }

    [GeneratedRegex("""Lang\.Get(?<first>System)?\("(?<key>(?:[^"\\]|\\.)+)"[,)]""")]
    private static partial Regex Asked();

    [GeneratedRegex("\"(?<key>(ui|ERR)_\\w+)\"")]
    private static partial Regex Answered();
}
