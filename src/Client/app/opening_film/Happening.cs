namespace Foothold.Client;

/// <summary>
/// An effect of the field at a place of the picture; one of its units is so many thousandths of the picture wide. Near ones are
/// seen before whatever stands in front.
/// </summary>
readonly record struct Happening(float Time, string Clip, float X, float Y, float Size, bool IsNear = false);
