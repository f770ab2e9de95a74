namespace Foothold.Rules;

/// <summary>The cells that a building covers, relative to its nominal cell.</summary>
public readonly record struct Footprint(int Width, int Depth)
{
    /// <summary>The number of cells along each side of the field.</summary>
    public const int Field = 52;

    public int LowX => -(Width / 2);
    public int LowZ => -(Depth / 2);

    public bool IsInField(int x, int z) => x + LowX >= 0 && z + LowZ >= 0 && x + LowX + Width <= Field && z + LowZ + Depth <= Field;

    /// <summary>Whether two buildings would share a cell.</summary>
    public bool Overlaps(int x, int z, Footprint other, int otherX, int otherZ) =>
        x + LowX < otherX + other.LowX + other.Width
        && otherX + other.LowX < x + LowX + Width
        && z + LowZ < otherZ + other.LowZ + other.Depth
        && otherZ + other.LowZ < z + LowZ + Depth;
}
