using System.Text.RegularExpressions;
using Xunit;

namespace Foothold.Tests;

/// <summary>A misspelt field name isn't an error, but reads as empty: a level would always be 0, for example.</summary>
public sealed partial class FieldNameTests
{
    /// <summary>Fields that other services or older servers write, and names that are put together in code.</summary>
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
        // Fields that other servers send with their answers
        "Toast_ShipComplete",
        "added_friends",
        "added_ship",
        "building_delete",
        "chat_history_clan_friend",
        "my_info",
        "opposite_clan_name",
        "upd_building",
        "upd_building_array",
        "upd_ship",
        "updated_pve_progress",
        // Names put together in code
        "atk_delta_medal",
        "defenderres_0",
        "defenderres_1",
        "defenderres_2",
        "defenderres_3",
        // Positions in the developers' tools, and keys of dictionaries
        "posx",
        "posz",
        "flagpole",
    ];

    [Fact]
    public void Every_field_that_the_game_reads_is_written_somewhere()
    {
        var game = Sources("src/Client").ToArray();
        var tables = Directory.EnumerateFiles(Path.Combine(SourceCode.Root, "content", "tables"), "*.txt", SearchOption.AllDirectories);
        var known = Sources("src/GameServer")
            .Concat(Sources("src/Rules"))
            .Concat(tables.Select(File.ReadAllText))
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

        static IEnumerable<string> Sources(string folder) => SourceCode.Files(folder).Select(file => file.Text);
    }

    [GeneratedRegex("""\["([A-Za-z_]\w*)"\]""")]
    private static partial Regex Field();

    [GeneratedRegex("""\["([A-Za-z_]\w*)"\]\s*=[^=]""")]
    private static partial Regex Written();

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex Word();
}
