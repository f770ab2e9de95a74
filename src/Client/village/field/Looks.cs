using System.Globalization;

namespace Foothold.Client;

/// <summary>Which pictures show a thing: those of its nation, and for buildings those of their level.</summary>
static class Looks
{
    static Dictionary<string, (int Level, string Picture)[]>? levels;

    /// <summary>What both nations have is seen in the colours of whom it belongs to.</summary>
    public static string Of(string art, string? nation, string side) =>
        art.Replace("*", (nation?.Contains('C') != false ? side : nation).ToLowerInvariant());

    /// <summary>A building, in the colours of the base where it stands: towers of one nation also guard the other's beaches.</summary>
    public static string Of(SpecBuilding.Info row) => Of(row.art, null, FieldScene.Side);

    /// <summary>How many looks a building has left behind at a level.</summary>
    static int Step((int Level, string Picture)[] looks, int level) => Math.Max(0, Array.FindLastIndex(looks, look => look.Level <= level));

    /// <summary>The walls that stand on the field.</summary>
    public static string Walls(SpecBuilding.Info row, int level)
    {
        var looks = Levels(Of(row));
        return looks[Step(looks, level)].Picture;
    }

    /// <summary>What turns on the walls: at rest, then as it fires.</summary>
    public static string Head(SpecBuilding.Info row, int shot = 0) => string.Create(CultureInfo.InvariantCulture, $"{Of(row)}-head-{shot}");

    /// <summary>What windows show of a building at a level: all of it, with whatever turns on its walls.</summary>
    public static string Portrait(SpecBuilding.Info row, int level)
    {
        var name = Of(row);
        return Step(Levels(name), level) is > 0 and var step ? string.Create(CultureInfo.InvariantCulture, $"{name}-{step + 1}") : name;
    }

    /// <summary>Both nations throw the same shadow.</summary>
    public static string ShadowOf(string picture) => $"{picture[2..]}-shadow";

    /// <summary>The looks of a building, from its first level up.</summary>
    public static (int Level, string Picture)[] Levels(string picture)
    {
        levels ??= Read(Path.Combine(Game.Content, "sprites", "looks.tsv"));
        return levels.TryGetValue(picture, out var known) ? known : [(1, picture)];
    }

    static Dictionary<string, (int, string)[]> Read(string file) =>
        !File.Exists(file)
            ? []
            : File.ReadLines(file)
                .Select(line => line.Split('\t'))
                .GroupBy(cells => cells[0])
                .ToDictionary(
                    group => group.Key,
                    group =>
                        group
                            .Select(cells => (Level: int.Parse(cells[1], CultureInfo.InvariantCulture), cells[2]))
                            .OrderBy(look => look.Level)
                            .ToArray()
                );

    /// <summary>In the order of their numbers, from icon_stat_01 on.</summary>
    // csharpier-ignore
    static readonly string[] stats =
    [
        "heart", "gold", "iron", "gas", "titanium", "sword", "target", "barrage", "xp", "people", "speed", "energy", "clock",
        "gear", "aim", "ship", "medkit",
    ];

    /// <summary>Where the parts of an equipment are worn; each has its sign.</summary>
    static readonly string[] kinds = ["face", "body", "bullet", "unit", "medickit", "armor", "shell", "barrel", "engine"];

    const string Card = "Icon_Unit_";
    const string Squad = "Icon_Battle_Unit_";

    /// <summary>The icons that tables name, as the player's nation sees them.</summary>
    public static Dictionary<string, string> Icons(string side)
    {
        var file = Path.Combine(Game.Content, "tables", "icons.tsv");
        var column = side.Contains('G') ? 2 : 1;
        var named = stats
            .Index()
            .ToDictionary(stat => string.Create(CultureInfo.InvariantCulture, $"icon_stat_{stat.Index + 1:D2}"), stat => stat.Item);
        foreach (var kind in kinds)
            named[$"equip_type_icon_{kind}"] = $"kind-{kind}";
        foreach (var (type, resource) in Res.Icons.Index())
            named[string.Create(CultureInfo.InvariantCulture, $"ResIcon{type}")] = resource;
        named["icon_dia"] = "gem";
        named["icon_flag_01"] = "flag-g";
        named["icon_flag_02"] = "flag-u";
        named["icon_mission_destroy_bld"] = "ruin";
        named["icon_mission_kill_unit"] = "guards";
        if (File.Exists(file))
            foreach (var line in File.ReadLines(file))
                if (line.Split('\t') is var cells)
                {
                    named[cells[0]] = cells[column];
                    // A squad's key shows the same soldier as his card
                    if (cells[0].StartsWith(Card, StringComparison.Ordinal))
                        named[Squad + cells[0][Card.Length..]] = cells[column];
                }
        return named;
    }
}
