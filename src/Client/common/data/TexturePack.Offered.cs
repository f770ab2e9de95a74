using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>Packs the icons of a long list side by side into few pictures, and shows them from there.</summary>
public sealed class TexturePack : Component
{
    const int Padding = 2;
    static Dictionary<string, AtlasPack> atlasPackDic = [];

    public sealed class AtlasPack
    {
        public readonly List<SKImage> atlasList = [];

        /// <summary>By picture: where each icon lies, as parts of its width and height.</summary>
        public readonly List<SKRect[]> rects = [];
        public readonly Dictionary<string, TPack> pack = [];
    }

    public readonly record struct TPack(int atlasIdx, int rectIdx);

    protected override void OnCreated() => atlasPackDic = [];

    /// <param name="mixMaxNum">How many go into one picture.</param>
    public static void Set(string atlasName, IEnumerable<string> textureName, int mixMaxNum)
    {
        string[] names = [.. textureName.Distinct()];
        if (atlasPackDic.TryGetValue(atlasName, out var known) && names.All(known.pack.ContainsKey))
            return;
        Log.Debug($"{atlasName} pack 생성");
        var atlas = atlasPackDic[atlasName] = new();
        foreach (var group in names.Chunk(mixMaxNum))
        {
            for (var i = 0; i < group.Length; i++)
                atlas.pack.Add(group[i], new(atlas.atlasList.Count, i));
            var (picture, places) = Pack([.. group.Select(qz_imagepreloader.GetSprite)]);
            atlas.atlasList.Add(picture);
            atlas.rects.Add(places);
        }
    }

    /// <summary>In rows, on a picture that is about as high as wide.</summary>
    static (SKImage Picture, SKRect[] Places) Pack(Picture[] icons)
    {
        var columns = (int)MathF.Ceiling(MathF.Sqrt(icons.Length));
        var cellWidth = (int)icons.Max(icon => icon.Size.Width) + Padding;
        var cellHeight = (int)icons.Max(icon => icon.Size.Height) + Padding;
        var width = columns * cellWidth;
        var height = (icons.Length + columns - 1) / columns * cellHeight;
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var places = new SKRect[icons.Length];
        for (var i = 0; i < icons.Length; i++)
        {
            var place = SKRect.Create(i % columns * cellWidth, i / columns * cellHeight, icons[i].Size.Width, icons[i].Size.Height);
            using var texture = ConvertSpriteToTexture(icons[i]);
            surface.Canvas.DrawBitmap(texture, place.Left, place.Top, SKSamplingOptions.Default);
            places[i] = new(place.Left / width, place.Top / height, place.Right / width, place.Bottom / height);
        }
        return (surface.Snapshot(), places);
    }

    /// <summary>All icons turn around their middle.</summary>
    public static Vector2 GetSpritePivot(Picture sprite) => new(0.5f);

    /// <summary>An icon in its own size, whether it is drawn or comes from a file.</summary>
    public static SKBitmap ConvertSpriteToTexture(Picture sprite)
    {
        var texture = new SKBitmap((int)sprite.Size.Width, (int)sprite.Size.Height);
        using var canvas = new SKCanvas(texture);
        canvas.Clear();
        sprite.Paint(canvas, SKRect.Create(texture.Width, texture.Height));
        return texture;
    }

    public static SKBitmap DuplicateTexture(SKBitmap source) => source.Copy();

    public static SKBitmap DuplicateTexture(SKBitmap source, int w, int h) => TextureScale.ScaleTexture(source, w, h);

    /// <summary>Shows an icon of a registered atlas.</summary>
    public static void PackTexture(Image img, string atlasname, string spritename)
    {
        var atlas = atlasPackDic[atlasname];
        var icon = atlasPackDic[atlasname].pack[spritename];
        var picture = atlas.atlasList[icon.atlasIdx];
        var part = atlas.rects[icon.atlasIdx][icon.rectIdx];
        img.Pixels = picture.Subset(
            SKRectI.Round(
                new(part.Left * picture.Width, part.Top * picture.Height, part.Right * picture.Width, part.Bottom * picture.Height)
            )
        );
    }

    public static SKImage PackTexture(string atlasname, string spritename) =>
        atlasPackDic[atlasname].atlasList[atlasPackDic[atlasname].pack[spritename].atlasIdx];

    public static bool CheckAtlas(string atlasName) => atlasPackDic.ContainsKey(atlasName);

    public static bool CheckAtlasInName(string atlasName, string inName) =>
        atlasPackDic.TryGetValue(atlasName, out var atlas) && atlas.pack.ContainsKey(inName);

    public static AtlasPack GetAtlas(string atlasName) => atlasPackDic[atlasName];

    public static void RemoveAtlasPack(string atlasName) => atlasPackDic.Remove(atlasName);
}
