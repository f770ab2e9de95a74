using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>Packs sprites into a few textures, from which they are then shown without smoothing.</summary>
public sealed class TexturePack : Component
{
    /// <summary>The number of empty pixels between two sprites on a texture.</summary>
    const int Padding = 2;

    sealed class GameState
    {
        public Dictionary<string, AtlasPack> atlasPackDic = [];
    }

    static ref Dictionary<string, AtlasPack> atlasPackDic => ref World.Current.Of<GameState>().atlasPackDic;

    /// <param name="atlasList">The packed textures.</param>
    /// <param name="rects">The places of the sprites on each texture, as parts of its width and height.</param>
    /// <param name="pack">All sprites by name.</param>
    public sealed record AtlasPack(List<SKBitmap> atlasList, List<SKRect[]> rects, Dictionary<string, TPack> pack);

    /// <param name="atlasIdx">The index of the sprite's texture.</param>
    /// <param name="rectIdx">The index of the sprite's place on this texture.</param>
    /// <param name="per">The sprite's pixels per unit.</param>
    public readonly record struct TPack(int atlasIdx, int rectIdx, float per, Vector2 pivot);

    protected override void OnCreated() => atlasPackDic = [];

    /// <summary>Finds sprites by their names and packs them, unless all of them are in this atlas already.</summary>
    /// <param name="mixMaxNum">The maximum number of sprites on a texture.</param>
    public static void Set(string atlasName, IEnumerable<string> textureName, int mixMaxNum) =>
        Set(atlasName, textureName.Select(name => KeyValuePair.Create(name, qz_imagepreloader.GetSprite(name))), mixMaxNum);

    /// <summary>Packs sprites that come with their names, such as those from <see cref="TFUtil.GetSprite"/>.</summary>
    public static void Set(string atlasname, IEnumerable<KeyValuePair<string, Picture>> sprites, int max)
    {
        var distinct = sprites.DistinctBy(sprite => sprite.Key).ToArray();
        if (CheckAtlas(atlasname))
        {
            if (distinct.All(sprite => CheckAtlasInName(atlasname, sprite.Key)))
                return;
            Log.Debug("무언가 새로운게 생겼으므로 다시만들자...");
        }
        Log.Debug($"{atlasname} pack 생성");
        var atlas = new AtlasPack([], [], []);
        foreach (var group in distinct.Chunk(max))
        {
            foreach (var (place, (name, sprite)) in group.Index())
                atlas.pack.Add(name, new(atlas.atlasList.Count, place, sprite.PixelsPerUnit, GetSpritePivot(sprite)));
            SKBitmap[] textures = [.. group.Select(sprite => ConvertSpriteToTexture(sprite.Value))];
            atlas.rects.Add(Pack(textures, out var packed));
            atlas.atlasList.Add(packed);
            foreach (var texture in textures)
                texture.Dispose();
        }
        Log.Debug($"atlasCount : {atlas.atlasList.Count}");
        atlasPackDic[atlasname] = atlas;
    }

    /// <summary>Copies textures onto a new one. Returns their places, as parts of its width and height.</summary>
    static SKRect[] Pack(SKBitmap[] textures, out SKBitmap packed)
    {
        var area = textures.Sum(texture => (texture.Width + Padding) * (texture.Height + Padding));
        var packer = new ShelfPacker(Math.Max((int)Math.Sqrt(area), textures.Max(texture => texture.Width) + Padding), Padding);
        var places = new SKRect[textures.Length];
        foreach (var (i, texture) in textures.Index().OrderByDescending(one => one.Item.Height))
            places[i] = SKRect.Create(packer.Add(texture.Width, texture.Height)!.Value, texture.Info.Size);
        packed = new(packer.UsedWidth, packer.UsedHeight);
        using (var canvas = new SKCanvas(packed))
        {
            canvas.Clear();
            foreach (var (texture, place) in textures.Zip(places))
                canvas.DrawBitmap(texture, place.Location, SKSamplingOptions.Default);
        }
        // From now on, images can share the pixels instead of copying them
        packed.SetImmutable();
        var toParts = SKMatrix.CreateScale(1f / packed.Width, 1f / packed.Height);
        return [.. places.Select(toParts.MapRect)];
    }

    /// <summary>Shows a packed sprite on a field.</summary>
    public static void PackTexture(SpriteView ren, string atlasname, string spritename) =>
        ren.Picture = new(spritename, [new(Cut(atlasname, spritename))]);

    /// <summary>Shows a packed sprite on the interface.</summary>
    public static void PackTexture(Image img, string atlasname, string spritename) => img.CustomPicture = Cut(atlasname, spritename);

    /// <summary>Returns the texture that holds a packed sprite.</summary>
    public static SKBitmap PackTexture(string atlasname, string spritename)
    {
        var atlas = GetAtlas(atlasname);
        return atlas.atlasList[atlas.pack[spritename].atlasIdx];
    }

    static TexturePicture Cut(string atlasname, string spritename)
    {
        var texture = PackTexture(atlasname, spritename);
        var atlas = GetAtlas(atlasname);
        var sprite = atlas.pack[spritename];
        var place = SKMatrix.CreateScale(texture.Width, texture.Height).MapRect(atlas.rects[sprite.atlasIdx][sprite.rectIdx]);
        return new(SKImage.FromBitmap(texture), SKRectI.Round(place), IsSmooth: false) { Pivot = sprite.pivot, PixelsPerUnit = sprite.per };
    }

    public static bool CheckAtlas(string atlasName) => atlasPackDic.ContainsKey(atlasName);

    public static bool CheckAtlasInName(string atlasName, string inName) =>
        CheckAtlas(atlasName) && GetAtlas(atlasName).pack.ContainsKey(inName);

    public static AtlasPack GetAtlas(string atlasName) => atlasPackDic[atlasName];

    public static void RemoveAtlasPack(string atlasName) => atlasPackDic.Remove(atlasName);

    public static Vector2 GetSpritePivot(Picture sprite) => sprite.Pivot;

    /// <summary>Returns a sprite as a bitmap in its own size, whether it comes from a file or is drawn.</summary>
    public static SKBitmap ConvertSpriteToTexture(Picture sprite)
    {
        var texture = new SKBitmap((int)sprite.Size.Width, (int)sprite.Size.Height);
        using var canvas = new SKCanvas(texture);
        canvas.Clear();
        // Drawn icons have outlines that extend beyond their size
        sprite.Paint(canvas, SKRect.Create(texture.Width, texture.Height).Inset(sprite is DrawnPicture ? 7 : 0));
        return texture;
    }

    public static SKBitmap DuplicateTexture(SKBitmap source) => source.Copy();

    /// <summary>Returns a copy in another size.</summary>
    public static SKBitmap DuplicateTexture(SKBitmap source, int w, int h) =>
        source.Resize(new SKSizeI(w, h), new SKSamplingOptions(SKFilterMode.Linear));
}
