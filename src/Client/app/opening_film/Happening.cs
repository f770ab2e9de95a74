namespace Foothold.Client;

/// <summary>
/// A field effect placed on the picture. Size: how many thousandths of the picture's width one of its units takes up. Near
/// ones are drawn in front of the foreground.
/// </summary>
readonly record struct Happening(float Time, string Clip, float X, float Y, float Size, bool IsNear = false);
