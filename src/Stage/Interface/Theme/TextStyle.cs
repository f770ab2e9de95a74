namespace Foothold.Stage;

/// <summary>Outlined text is set a little wider, so that neighbouring outlines do not close up.</summary>
public readonly record struct TextStyle(
    float Size,
    Weight Weight,
    SKColor Color,
    float Outline = 0,
    float Drop = 0,
    SKColor? Rim = null,
    SKColor? Shade = null
)
{
    public float Spread => Outline > 0 ? .022f : 0;

    public TextStyle In(SKColor color) => this with { Color = color };
}
