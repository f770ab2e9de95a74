namespace Foothold.Client;

/// <summary>Which pictures a building needs besides its walls: the ground around it, and what is left of it.</summary>
static partial class BuildingModels
{
    /// <summary>How many looks the workshop paints of each tree and rock.</summary>
    const int WildKinds = 3;

    /// <summary>How many it paints of a ruin.</summary>
    const int RuinKinds = 3;

    /// <summary>
    /// Around houses no grass is left. Harbour, runway and the army's yards have a
    /// floor already, and nothing that lies or grows needs one.
    /// </summary>
    public static string? Floor(SpecBuilding.Info row) =>
        row.ex_type
            is SpecBuilding.exType.SYD
                or SpecBuilding.exType.TRD
                or SpecBuilding.exType.ASH
                or SpecBuilding.exType.AIR
                or SpecBuilding.exType.TRN
                or SpecBuilding.exType.AHA
                or SpecBuilding.exType.BAR
                or SpecBuilding.exType.MIN
                or SpecBuilding.exType.DFO
                or SpecBuilding.exType.RMO
            ? null
            : $"yard-{Nearest(row)}";

    /// <summary>All that trees or rocks of this kind can look like: "oak-group-0" to "oak-group-2".</summary>
    public static string[] WildLooks(SpecBuilding.Info row) => [.. Enumerable.Range(0, WildKinds).Select(look => $"{row.art[..^1]}{look}")];

    /// <summary>What is left when it has fallen.</summary>
    public static IEnumerable<string> Ruins(SpecBuilding.Info row)
    {
        if (!row.destructable || row.ex_type is SpecBuilding.exType.MIN or SpecBuilding.exType.DFO)
            return [];
        var side = FieldScene.Side.ToLowerInvariant();
        return Enumerable.Range(0, RuinKinds).Select(look => $"{side}-ruin-{Nearest(row)}-{look}");
    }

    /// <summary>Dice that fall alike each time for whatever stands there.</summary>
    public static Dice ChanceAt(Vector3 place) => new((int)MathF.Round(place.X * 97 + place.Z));

    static int Nearest(SpecBuilding.Info row) => Nearest(Math.Max(row.cells.Wide, row.cells.Deep));

    /// <summary>The workshop has yards, ruins and scaffolds for these numbers of cells.</summary>
    internal static int Nearest(int cells) =>
        cells switch
        {
            < 1 => 1,
            >= 6 => 7,
            _ => cells,
        };
}
