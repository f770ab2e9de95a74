namespace Foothold.Stage;

/// <summary>Shows a picture by name: an icon, a portrait, or one made by the workshop.</summary>
public sealed class Image : Graphic, IContent
{
    readonly SKPaint paint = new();
    Recipe? recipe;
    Picture? shown;

    public string? Picture
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>A picture that isn't in the picture book, such as a player's own. It takes precedence over the name.</summary>
    public Picture? CustomPicture
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether the picture is grey, for things that can't be used or aren't owned.</summary>
    public bool Grey
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Burns the picture away as it is drawn.</summary>
    public Dissolve? Dissolve { get; set; }

    /// <summary>
    /// Whether the picture covers the whole box, and extends beyond it if their shapes differ. Otherwise all of it is within the box.
    /// </summary>
    public bool CoversBox { get; set; }

    /// <summary>The picture's colours are multiplied by this one. Its alpha fades the picture.</summary>
    public SKColor Colour
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            paint.Color = SKColors.White.WithAlpha(value.Alpha);
            paint.ColorFilter =
                value.WithAlpha(255) == SKColors.White ? null : SKColorFilter.CreateBlendMode(value.WithAlpha(255), SKBlendMode.Modulate);
        }
    } = SKColors.White;

    public SKSize NaturalSize => Source?.Size ?? SKSize.Empty;
    public float PreferredWidth => NaturalSize.Width;

    public float HeightFor(float width) => NaturalSize is { Width: > 0 } size ? size.Height * Math.Min(1, width / size.Width) : 0;

    Picture? Source => shown ??= CustomPicture ?? Named;

    Picture? Named => Picture is null ? null : World.Interface.Pictures[Picture];

    protected internal override void Paint(Painter painter, SKRect area)
    {
        if (Source is not { } picture)
            return;
        area = CoversBox ? area.AspectFill(picture.Size) : area.AspectFit(picture.Size);
        recipe ??= Recipes.Picture(picture, Grey);
        if (Dissolve is not null)
            Dissolve.Begin(painter.Canvas, area);
        painter.Paint(recipe, area, paint, upright: !picture.FollowsReadingDirection);
        Dissolve?.End(painter.Canvas, area);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        recipe = null;
        shown = null;
        World.Interface.HasUnpaintedSurfaces = true;
        Object.Change();
    }
}
