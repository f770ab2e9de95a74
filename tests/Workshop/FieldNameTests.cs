using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

/// <summary>A misspelt field name silently reads as empty: every level is 0, and nobody notices.</summary>
public sealed partial class FieldNameTests
{
    /// <summary>Written elsewhere: by a service that isn't ours, by an older server, or with names built in code.</summary>
    static readonly HashSet<string> elsewhere =
    [
        // The service's notice and its settings
        "Msg",
        "Url",
        "globalMsg",
        "messages",
        "serviceNumber",
        "storeId",
        "community",
        "forceEnableLog",
        "isIranGooglePlay",
        "isMenaMarket",
        "useCensored",
        "zipFiles",
        // What other servers send with their answers
        "Toast_ShipComplete",
        "added_friends",
        "building_delete",
        "chat_history_clan_friend",
        "opposite_clan_name",
        "upd_building",
        "upd_building_array",
        "upd_ship",
        "updated_pve_progress",
        // Put together
        "atk_delta_medal",
        "defenderres_0",
        "defenderres_1",
        "defenderres_2",
        "defenderres_3",
        // Developers' own flights, and places in dictionaries
        "posx",
        "posz",
        "flagpole",
    ];

    [Fact]
    public void Every_field_that_the_game_reads_is_written_by_somebody()
    {
        var root = Path.Combine(TableTests.FindContent(), "..");
        var game = Sources("src/Client").ToArray();
        var known = Sources("src/GameServer")
            .Concat(Sources("src/Rules"))
            .Concat(Sources("content/tables", "*.txt"))
            .SelectMany(text => Word().Matches(text))
            .Select(word => word.Value)
            .ToHashSet();
        known.UnionWith(game.SelectMany(text => Written().Matches(text)).Select(field => field.Groups[1].Value));
        Assert.Equal(
            [],
            game.SelectMany(text => Field().Matches(text))
                .Select(field => field.Groups[1].Value)
                .Distinct()
                .Except(known)
                .Except(elsewhere)
                .Order()
        );

        IEnumerable<string> Sources(string folder, string kind = "*.cs") =>
            from file in Directory.EnumerateFiles(Path.Combine(root, folder), kind, SearchOption.AllDirectories)
            where !file.Contains("/obj/", StringComparison.Ordinal)
            select File.ReadAllText(file);
    }

    [GeneratedRegex("""\["([A-Za-z_]\w*)"\]""")]
    private static partial Regex Field();

    [GeneratedRegex("""\["([A-Za-z_]\w*)"\]\s*=[^=]""")]
    private static partial Regex Written();

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex Word();
}
