namespace Foothold.Stage;

/// <summary>A rectangle of cells.</summary>
readonly record struct Patch(int X, int Z, int Width, int Depth);
