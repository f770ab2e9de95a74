namespace Foothold.Stage;

/// <summary>Neighbouring letters of one face, size and direction. Its glyphs stand as they are seen, from left to right.</summary>
readonly record struct Run(Face Face, int From, int To, int FirstGlyph, int EndGlyph, byte Level, float Size, bool Slanted);
