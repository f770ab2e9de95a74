namespace Foothold.Stage;

/// <summary>One picture of a font. Letter is the first letter that it stands for; measures are in canvas units.</summary>
readonly record struct Glyph(ushort Id, int Letter, float Width, float X, float Y);
