namespace Foothold.Stage;

/// <summary>
/// Consecutive letters with the same face, size and direction. Its glyphs are in visual order, from left to right.
/// </summary>
readonly record struct Run(Face Face, int From, int To, int FirstGlyph, int EndGlyph, byte Level, float Size, bool Slanted);
