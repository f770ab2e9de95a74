using System.Globalization;

namespace Foothold.Client;

/// <summary>Finds the pictures of things: those of their nation and, for buildings, those of their level.</summary>
static partial class PictureNames
{
    sealed class GameState
    {
        public Dictionary<string, (int Level, string Picture)[]>? levels;
    }

    /// <summary>Returns the picture of a unit or ship. Those that both nations have are shown in their owner's colours.</summary>
    public static string Of(string art, string? nation, string side)
    {
        var owner = nation?.Contains('C') != false ? side : nation;
        return art.Replace("*", owner.ToLowerInvariant());
    }

    /// <summary>
    /// Returns the picture of a building in the colours of its base: towers of one nation also guard the other's beaches.
    /// </summary>
    public static string Of(SpecBuilding.Info row) => Of(row.art, null, FieldScene.Side);

    /// <summary>Returns the picture of a building's walls on the field.</summary>
    public static string Walls(SpecBuilding.Info row, int level)
    {
        var looks = Levels(Of(row));
        return looks[Step(looks, level)].Picture;
    }

    /// <summary>Returns the picture of the part that turns on top of the walls: at rest, then firing.</summary>
    public static string Head(SpecBuilding.Info row, int shot = 0) => string.Create(CultureInfo.InvariantCulture, $"{Of(row)}-head-{shot}");

    /// <summary>Returns the picture of a building in windows: all of it, including the part that turns.</summary>
    public static string Portrait(SpecBuilding.Info row, int level)
    {
        var name = Of(row);
        var step = Step(Levels(name), level);
        return step == 0 ? name : string.Create(CultureInfo.InvariantCulture, $"{name}-{step + 1}");
    }

    /// <summary>Returns the picture's shadow, which is the same for both nations.</summary>
    public static string ShadowOf(string picture) => $"{picture[2..]}-shadow";

    /// <summary>Returns the number of the look that a building has at a level.</summary>
    static int Step((int Level, string Picture)[] looks, int level) => Math.Max(0, Array.FindLastIndex(looks, look => look.Level <= level));

    /// <summary>The looks of a building, from its first level up.</summary>
    public static (int Level, string Picture)[] Levels(string picture)
    {
        var levels = World.Current.Of<GameState>().levels ??= Read(Path.Combine(Game.Content, "sprites", "looks.tsv"));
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
}
