using System.Globalization;

namespace Foothold.Client;

/// <summary>The icons named in the tables, as shown to the player's nation.</summary>
static partial class PictureNames
{
    const string Card = "Icon_Unit_";
    const string Squad = "Icon_Battle_Unit_";

    /// <summary>The icons of statistics, in the order of their numbers, from icon_stat_01 on.</summary>
    // csharpier-ignore
    static readonly string[] stats =
    [
        "heart", "gold", "iron", "gas", "titanium", "sword", "target", "barrage", "xp", "people", "speed", "energy", "clock",
        "gear", "aim", "ship", "medkit",
    ];

    /// <summary>The equipment slots; each has its own icon.</summary>
    static readonly string[] kinds = ["face", "body", "bullet", "unit", "medickit", "armor", "shell", "barrel", "engine"];

    public static Dictionary<string, string> Icons(string side)
    {
        var named = new Dictionary<string, string>
        {
            ["icon_dia"] = "gem",
            ["icon_flag_01"] = "flag-g",
            ["icon_flag_02"] = "flag-u",
            ["icon_mission_destroy_bld"] = "ruin",
            ["icon_mission_kill_unit"] = "guards",
        };
        foreach (var (i, stat) in stats.Index())
            named[string.Create(CultureInfo.InvariantCulture, $"icon_stat_{i + 1:D2}")] = stat;
        foreach (var kind in kinds)
            named[$"equip_type_icon_{kind}"] = $"kind-{kind}";
        foreach (var (type, resource) in Res.Icons.Index())
            named[string.Create(CultureInfo.InvariantCulture, $"ResIcon{type}")] = resource;
        AddFromTable(named, side.Contains('G') ? 2 : 1);
        return named;
    }

    static void AddFromTable(Dictionary<string, string> named, int column)
    {
        var file = Path.Combine(Game.Content, "tables", "icons.tsv");
        if (!File.Exists(file))
            return;
        foreach (var cells in File.ReadLines(file).Select(line => line.Split('\t')))
        {
            named[cells[0]] = cells[column];
            // A squad's button shows the same soldier as its card
            if (cells[0].StartsWith(Card, StringComparison.Ordinal))
                named[Squad + cells[0][Card.Length..]] = cells[column];
        }
    }
}
