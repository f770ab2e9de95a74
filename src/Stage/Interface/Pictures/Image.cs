namespace Foothold.Stage;

/// <summary>Shows a picture by its name: an icon, a portrait, something that the workshop made.</summary>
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

    /// <summary>A picture that came from elsewhere, such as a player's own. It goes before the name.</summary>
    public SKImage? Pixels
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>What can't be used or isn't owned.</summary>
    public bool Grey
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Burns the picture away while it is drawn.</summary>
    public Dissolve? Dissolve { get; set; }

    /// <summary>As large as the box allows, but never out of shape.</summary>
    public bool KeepsAspect { get; set; } = true;

    /// <summary>White leaves the picture as it is. Its alpha makes it fade.</summary>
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

    Picture? Source => shown ??= Pixels is not null ? new GivenPicture(Pixels) : Named;

    Picture? Named => Picture is null ? null : World.Interface.Pictures[Picture];

    protected internal override void Paint(Painter painter, SKRect place)
    {
        if (Source is not { } picture)
            return;
        if (KeepsAspect)
            place = place.AspectFit(picture.Size);
        recipe ??= Recipes.Picture(picture, Grey);
        if (Dissolve is not null)
            Dissolve.Begin(painter.Canvas, place);
        painter.Paint(recipe, place, paint, upright: !picture.Directs);
        Dissolve?.End(painter.Canvas, place);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        recipe = null;
        shown = null;
        World.Interface.HasNews = true;
        Object.Change();
    }

    protected override void OnDestroyed() => paint.Dispose();

    sealed record GivenPicture(SKImage Pixels) : Picture(new SKSize(Pixels.Width, Pixels.Height))
    {
        public override void Paint(SKCanvas canvas, SKRect place) =>
            canvas.DrawImage(Pixels, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
