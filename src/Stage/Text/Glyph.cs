namespace Foothold.Stage;

/// <summary>One glyph of a font. Letter is the first character it represents; measurements are in canvas units.</summary>
readonly record struct Glyph(ushort Id, int Letter, float Width, float X, float Y);
