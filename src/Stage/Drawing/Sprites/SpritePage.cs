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
        this.memory = memory;
        this.shelves = shelves;
        this.places = places;
        Finest = finest;
        Picture = SKImage.FromPixels(memory.PeekPixels());
    }

    public SKImage Picture { get; private set; }

    /// <summary>The same for triangles, which take their colours from a paint.</summary>
    public SKShader Shader =>
        shader ??= Picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));

    /// <summary>Pixels for one unit of the pictures that were too sharp for the page.</summary>
    public float Finest { get; }

    /// <summary>From now on its sprites are drawn from here, and from the graphics card if there is one.</summary>
    public void Show(Screen? screen)
    {
        if (screen?.Sheet(Picture.Width, Picture.Height) is { } sheet)
        {
            sheet.Canvas.Clear();
            using (Picture)
            using (var block = Filled())
                Lay(sheet, block, SKPointI.Empty);
            card = sheet;
            Picture = sheet.Snapshot();
            memory?.Dispose();
            memory = null;
        }
        foreach (var (sprite, whole, half) in places)
        {
            sprite.Page = this;
            sprite.Whole = whole;
            sprite.Half = half;
        }
    }

    /// <summary>Lays a smaller page down on this one, if there is room.</summary>
    public bool TakeIn(SpritePage newcomer)
    {
        using var block = newcomer.Filled();
        if (shelves.Add(block.Width, block.Height) is not { } corner)
            return false;
        Add(block, corner);
        foreach (var (sprite, whole, half) in newcomer.places)
        {
            sprite.Page = this;
            sprite.Whole = Moved(whole);
            sprite.Half = Moved(half);
            places.Add((sprite, sprite.Whole, sprite.Half));
        }
        newcomer.Dispose();
        return true;

        SKRectI Moved(SKRectI place) => SKRectI.Create(place.Left + corner.X, place.Top + corner.Y, place.Width, place.Height);
    }

    void Add(SKImage picture, SKPointI corner)
    {
        // A surface whose last picture is still in use would first copy all of itself
        shader?.Dispose();
        shader = null;
        Picture.Dispose();
        using var surface = memory is null ? null : On(memory);
        Lay(surface ?? card!, picture, corner);
        Picture = memory is null ? card!.Snapshot() : SKImage.FromPixels(memory.PeekPixels());
    }

    /// <summary>The part that has something on it, from memory. What is free needn't be copied.</summary>
    SKImage Filled() => SKImage.FromPixels(memory!.Info.WithSize(shelves.Filled, shelves.Used), memory.GetPixels(), memory.RowBytes);

    static void Lay(SKSurface surface, SKImage picture, SKPointI corner)
    {
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawImage(picture, corner.X, corner.Y, SKSamplingOptions.Default, copy);
    }

    static SKSurface On(SKBitmap memory) => SKSurface.Create(memory.Info, memory.GetPixels(), memory.RowBytes);

    public void Dispose()
    {
        foreach (var (sprite, _, _) in places)
            if (sprite.Page == this)
                sprite.Page = null;
        shader?.Dispose();
        Picture.Dispose();
        memory?.Dispose();
        card?.Dispose();
    }
}
