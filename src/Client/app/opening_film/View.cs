namespace Foothold.Client;

/// <summary>The middle of what the camera sees, and how much of the picture's width.</summary>
readonly record struct View(float Time, float X, float Y, float Width);
