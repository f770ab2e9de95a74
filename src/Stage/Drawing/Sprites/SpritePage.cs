namespace Foothold.Stage;

/// <summary>
/// A texture atlas: while all sprites of a frame come from the same page, they are drawn in one go. A page is composed on any
/// thread and shown on the game's.
/// </summary>
sealed partial class SpritePage : SpriteTexture, IDisposable
{
    readonly List<(Sprite Sprite, SKRectI Whole, SKRectI Half)> places;
    readonly ShelfPacker packer;
    SKBitmap? memory;
    SKSurface? card;

    SpritePage(SKBitmap memory, float sharpness, ShelfPacker packer, List<(Sprite, SKRectI, SKRectI)> places)
        : base(SKImage.FromPixels(memory.PeekPixels()), new(SKFilterMode.Linear))
    {
        this.memory = memory;
        this.packer = packer;
        this.places = places;
        Sharpness = sharpness;
    }

    /// <summary>The maximum number of pixels per unit on this page. Sharper pictures were reduced to it.</summary>
    public float Sharpness { get; }

    /// <summary>From now on, draws the sprites from this page, using the graphics card if there is one.</summary>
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

    /// <summary>Copies a smaller page onto this one, if there is room.</summary>
    public bool TryAdd(SpritePage newcomer)
    {
        using var block = newcomer.Filled();
        if (packer.Add(block.Width, block.Height) is not { } corner)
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
        // If the last snapshot were still in use, the surface would first copy its whole content
        Release();
        using var surface = memory is null ? null : On(memory);
        Lay(surface ?? card!, picture, corner);
        Picture = memory is null ? card!.Snapshot() : SKImage.FromPixels(memory.PeekPixels());
    }

    /// <summary>The used part, from memory. Free space needn't be copied.</summary>
    SKImage Filled() => SKImage.FromPixels(memory!.Info.WithSize(packer.UsedWidth, packer.UsedHeight), memory.GetPixels(), memory.RowBytes);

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
        Release();
        memory?.Dispose();
        card?.Dispose();
    }
}
