namespace Foothold.Client;

/// <summary>
/// An effect from the battlefield, such as a fire, at a position on the picture.
/// </summary>
/// <param name="Size">The size of one field unit, in thousandths of the picture's width.</param>
/// <param name="IsNear">Whether the effect is drawn in front of the foreground.</param>
readonly record struct FilmEffect(float Time, string Clip, float X, float Y, float Size, bool IsNear = false);
