namespace Foothold.Client;

/// <summary>
/// An effect from the battlefield, placed on the picture. Size: how many thousandths of the picture's width one of the effect's
/// units takes up. Near ones are drawn in front of the foreground.
/// </summary>
readonly record struct FilmEffect(float Time, string Clip, float X, float Y, float Size, bool IsNear = false);
