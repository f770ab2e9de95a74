namespace Foothold.Rules;

/// <summary>The cells that a building covers, seen from the cell that it is said to stand on.</summary>
public readonly record struct Footprint(int Wide, int Deep)
{
    /// <summary>Cells of a field on each side.</summary>
    public const int Field = 52;

    public int LowX => -(Wide / 2);
    public int LowZ => -(Deep / 2);

    public bool IsInField(int x, int z) => x + LowX >= 0 && z + LowZ >= 0 && x + LowX + Wide <= Field && z + LowZ + Deep <= Field;

    /// <summary>Whether two buildings would share a cell.</summary>
    public bool Meets(int x, int z, Footprint other, int otherX, int otherZ) =>
        x + LowX < otherX + other.LowX + other.Wide
        && otherX + other.LowX < x + LowX + Wide
        && z + LowZ < otherZ + other.LowZ + other.Deep
        && otherZ + other.LowZ < z + LowZ + Deep;
}
