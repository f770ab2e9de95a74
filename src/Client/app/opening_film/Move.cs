namespace Foothold.Client;

/// <summary>Away from where it was painted, larger by a part of its size, and turned by degrees.</summary>
readonly record struct Move(float X, float Y = 0, float Growth = 0, float Turn = 0);
