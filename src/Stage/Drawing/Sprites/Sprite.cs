namespace Foothold.Stage;

/// <summary>One picture of the workshop. Whoever draws it keeps the reference; where its pixels are is the page's business.</summary>
public sealed class Sprite(string thing, SKRectI from, SKPoint anchor, float pixelsPerUnit, bool isShadow)
{
    /// <summary>The thing that it shows a side of: all pictures of one thing come into memory together.</summary>
    internal string Thing => thing;

    /// <summary>Its place in the thing's file.</summary>
    internal SKRectI From => from;

    internal float PixelsPerUnit => pixelsPerUnit;

    /// <summary>Shadows lie on white, so that the darker of two can win.</summary>
    internal bool IsShadow => isShadow;

    /// <summary>What it covers on the screen, in units from the place where it stands; down is more.</summary>
    public SKRect Reach { get; } =
        SKRect.Create(-anchor.X / pixelsPerUnit, -anchor.Y / pixelsPerUnit, from.Width / pixelsPerUnit, from.Height / pixelsPerUnit);

    internal SpritePage? Page;

    /// <summary>Its place on the page.</summary>
    internal SKRectI Whole;

    /// <summary>The place of the same picture at half the size.</summary>
    internal SKRectI Half;

    /// <summary>Far away the small one is smoother to look at and faster to draw.</summary>
    internal SKRectI For(float width) => width > Half.Width * 1.15f ? Whole : Half;
}
