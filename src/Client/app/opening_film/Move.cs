namespace Foothold.Client;

/// <summary>Offset from its painted position, growth as a fraction of its size, and a turn in degrees.</summary>
readonly record struct Move(float X, float Y = 0, float Growth = 0, float Turn = 0);
