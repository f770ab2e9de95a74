namespace Foothold.Client;

/// <summary>The pictures a building needs besides its walls: the ground around it, and its ruins.</summary>
static partial class BuildingModels
{
    /// <summary>How many looks the workshop paints of each tree and rock.</summary>
    const int WildKinds = 3;

    /// <summary>How many looks the workshop paints of each ruin.</summary>
    const int RuinKinds = 3;

    /// <summary>
    /// Returns the picture of the worn grass around a building. Harbour, runway and the army's yards already have a floor, and
    /// things that are flat or grow don't need one.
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

    /// <summary>All looks of this kind of tree or rock: "oak-group-0" to "oak-group-2".</summary>
    public static string[] WildLooks(SpecBuilding.Info row) => [.. Enumerable.Range(0, WildKinds).Select(look => $"{row.art[..^1]}{look}")];

    /// <summary>The pictures of the building's ruins.</summary>
    public static IEnumerable<string> Ruins(SpecBuilding.Info row)
    {
        if (!row.destructable || row.ex_type is SpecBuilding.exType.MIN or SpecBuilding.exType.DFO)
            return [];
        var side = FieldScene.Side.ToLowerInvariant();
        return Enumerable.Range(0, RuinKinds).Select(look => $"{side}-ruin-{Nearest(row)}-{look}");
    }

    /// <summary>Returns dice that always fall the same way for the same position.</summary>
    public static Dice ChanceAt(Vector3 position) => new((int)MathF.Round(position.X * 97 + position.Z));

    static int Nearest(SpecBuilding.Info row) => Nearest(Math.Max(row.cells.Width, row.cells.Depth));

    /// <summary>The workshop makes yards, ruins and scaffolds for these numbers of cells.</summary>
    internal static int Nearest(int cells) =>
        cells switch
        {
            < 1 => 1,
            >= 6 => 7,
            _ => cells,
        };
}
