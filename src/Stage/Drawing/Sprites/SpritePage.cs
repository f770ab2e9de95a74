namespace Foothold.Stage;

/// <summary>
/// Pictures side by side on one large one: as long as all sprites of a frame come from the same page, they are drawn in one
/// go. A page is composed on any thread and shown on the game's.
/// </summary>
sealed partial class SpritePage : IDisposable
{
    readonly List<(Sprite Sprite, SKRectI Whole, SKRectI Half)> places;
    readonly Shelves shelves;
    SKBitmap? memory;
    SKSurface? card;
    SKShader? shader;

    SpritePage(SKBitmap memory, float finest, Shelves shelves, List<(Sprite, SKRectI, SKRectI)> places)
    {
        (this.memory, this.shelves, this.places, Finest) = (memory, shelves, places, finest);
        Picture = SKImage.FromPixels(memory.PeekPixels());
    }

    public SKImage Picture { get; private set; }

    /// <summary>The same for triangles, which take their colours from a paint.</summary>
    public SKShader Shader => shader ??= Picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));

    /// <summary>Pixels for one unit of the pictures that were too sharp for the page.</summary>
    public float Finest { get; }

    /// <summary>From now on its sprites are drawn from here, and from the graphics card if there is one.</summary>
    public void Show(Screen? screen)
    {
        if (screen?.Sheet(Picture.Width, Picture.Height) is { } sheet)
        {
            using (Picture) Lay(sheet, Picture, new(Picture.Width, Picture.Height), SKPointI.Empty);
            (card, Picture) = (sheet, sheet.Snapshot());
            memory?.Dispose();
            memory = null;
        }
        foreach (var (sprite, whole, half) in places) (sprite.Page, sprite.Whole, sprite.Half) = (this, whole, half);
    }

    /// <summary>Lays a smaller page down on this one, if there is room.</summary>
    public bool TakeIn(SpritePage newcomer)
    {
        // What it has free isn't needed here
        var size = new SKSizeI(newcomer.shelves.Filled, newcomer.shelves.Used);
        if (shelves.Add(size.Width, size.Height) is not { } corner) return false;
        Add(newcomer.Picture, size, corner);
        foreach (var (sprite, whole, half) in newcomer.places)
        {
            (sprite.Page, sprite.Whole, sprite.Half) = (this, Moved(whole), Moved(half));
            places.Add((sprite, sprite.Whole, sprite.Half));
        }
        newcomer.Dispose();
        return true;

        SKRectI Moved(SKRectI place) => SKRectI.Create(place.Left + corner.X, place.Top + corner.Y, place.Width, place.Height);
    }

    void Add(SKImage picture, SKSizeI size, SKPointI corner)
    {
        // A surface whose last picture is still in use would first copy all of itself
        shader?.Dispose();
        shader = null;
        Picture.Dispose();
        using var surface = memory is null ? null : On(memory);
        Lay(surface ?? card!, picture, size, corner);
        Picture = memory is null ? card!.Snapshot() : SKImage.FromPixels(memory.PeekPixels());
    }

    static void Lay(SKSurface surface, SKImage picture, SKSizeI size, SKPointI corner)
    {
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawImage(picture, SKRect.Create(size), SKRect.Create(corner, size), SKSamplingOptions.Default, copy);
    }

    static SKSurface On(SKBitmap memory) => SKSurface.Create(memory.Info, memory.GetPixels(), memory.RowBytes);

    public void Dispose()
    {
        foreach (var (sprite, _, _) in places)
            if (sprite.Page == this) sprite.Page = null;
        shader?.Dispose();
        Picture.Dispose();
        memory?.Dispose();
        card?.Dispose();
    }
}
