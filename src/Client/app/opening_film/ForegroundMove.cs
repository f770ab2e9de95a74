namespace Foothold.Client;

/// <summary>
/// How the foreground has moved: its offset as a fraction of the picture's size, its growth as a fraction, and its turn in degrees.
/// </summary>
readonly record struct ForegroundMove(float X, float Y = 0, float Growth = 0, float Turn = 0);
