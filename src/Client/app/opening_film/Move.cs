namespace Foothold.Client;

/// <summary>
/// How the foreground has moved: its offset from the painted position, its growth as a fraction, and its turn in degrees.
/// </summary>
readonly record struct Move(float X, float Y = 0, float Growth = 0, float Turn = 0);
