namespace Foothold.Stage;

/// <summary>The size, weight and colours of a text.</summary>
/// <param name="Outline">The width of the line around each letter; 0 for none.</param>
/// <param name="Drop">How far below the text its shadow is; 0 for none.</param>
/// <param name="Rim">The colour of outline and shadow; dark if it is null.</param>
/// <param name="Shade">The colour to which the lower part of the letters changes, if any.</param>
/// <param name="Strike">The colour of the line through the text, if any.</param>
public readonly record struct TextStyle(
    float Size,
    Weight Weight,
    SKColor Color,
    float Outline = 0,
    float Drop = 0,
    SKColor? Rim = null,
    SKColor? Shade = null,
    SKColor? Strike = null
)
{
    /// <summary>The extra space between letters, at size 1. It keeps neighbouring outlines apart.</summary>
    public float Spread => Outline > 0 ? .022f : 0;

    public TextStyle In(SKColor color) => this with { Color = color };
}
