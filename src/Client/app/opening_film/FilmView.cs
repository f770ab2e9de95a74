namespace Foothold.Client;

/// <summary>The centre of what the camera sees, and how much of the picture's width it covers.</summary>
readonly record struct FilmView(float Time, float X, float Y, float Width);
