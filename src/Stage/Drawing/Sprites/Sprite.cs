namespace Foothold.Stage;

/// <summary>
/// One of the workshop's pictures. Code that draws it keeps the reference; where the pixels are is up to the page.
/// </summary>
public sealed class Sprite(string thing, SKRectI from, SKPoint anchor, float pixelsPerUnit, bool isShadow)
{
    /// <summary>A sprite from a texture that the game has made itself.</summary>
    public Sprite(TexturePicture picture)
        : this(
            "",
            picture.From,
            new(picture.Pivot.X * picture.Size.Width, (1 - picture.Pivot.Y) * picture.Size.Height),
            picture.PixelsPerUnit,
            false
        )
    {
        Page = new(picture.Texture, picture.Sampling);
        Whole = picture.From;
        Half = picture.From;
    }

    /// <summary>The thing of which this is one view: all pictures of a thing are loaded together.</summary>
    internal string Thing => thing;

    /// <summary>The sprite's place in the thing's file.</summary>
    internal SKRectI From => from;

    internal float PixelsPerUnit => pixelsPerUnit;

    /// <summary>Whether this is a shadow. Shadows are painted on white, so that the darker one wins where two overlap.</summary>
    internal bool IsShadow => isShadow;

    /// <summary>The area that the sprite covers on the screen, in units from its anchor; y points down.</summary>
    public SKRect Reach { get; } =
        SKRect.Create(-anchor.X / pixelsPerUnit, -anchor.Y / pixelsPerUnit, from.Width / pixelsPerUnit, from.Height / pixelsPerUnit);

    /// <summary>The picture's outline, once its file has been read.</summary>
    internal Silhouette? Silhouette;

    internal SpriteTexture? Page;

    /// <summary>The sprite's place on the page.</summary>
    internal SKRectI Whole;

    /// <summary>The place of the same picture at half the size.</summary>
    internal SKRectI Half;

    /// <summary>
    /// The place to draw from at this width in pixels. The smaller version is smoother and faster when zoomed out.
    /// </summary>
    internal SKRectI For(float width) => width > Half.Width * 1.15f ? Whole : Half;
}
