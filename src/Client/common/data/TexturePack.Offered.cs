using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>
/// Lists of icons by name. The interface already caches every icon in the size in which it is shown, so nothing has to be
/// copied onto a common sheet.
/// </summary>
public sealed class TexturePack : Component
{
    sealed class GameState
    {
        public Dictionary<string, AtlasPack> atlasPackDic = [];
    }

    static ref Dictionary<string, AtlasPack> atlasPackDic => ref World.Current.Of<GameState>().atlasPackDic;

    public sealed record AtlasPack(IReadOnlyDictionary<string, TPack> pack);

    /// <summary>The sheet of an icon, and its place there.</summary>
    public readonly record struct TPack(int atlasIdx, int rectIdx);

    protected override void OnCreated() => atlasPackDic = [];

    /// <param name="mixMaxNum">How many icons make a sheet.</param>
    public static void Set(string atlasName, IEnumerable<string> textureName, int mixMaxNum)
    {
        string[] names = [.. textureName.Distinct()];
        if (CheckAtlas(atlasName) && names.All(GetAtlas(atlasName).pack.ContainsKey))
            return;
        atlasPackDic[atlasName] = new(
            names.Index().ToDictionary(icon => icon.Item, icon => new TPack(icon.Index / mixMaxNum, icon.Index % mixMaxNum))
        );
    }

    public static void PackTexture(Image img, string atlasname, string spritename) => img.Picture = spritename;

    public static Picture PackTexture(string atlasname, string spritename) => qz_imagepreloader.GetSprite(spritename);

    public static bool CheckAtlas(string atlasName) => atlasPackDic.ContainsKey(atlasName);

    public static bool CheckAtlasInName(string atlasName, string inName) =>
        CheckAtlas(atlasName) && GetAtlas(atlasName).pack.ContainsKey(inName);

    public static AtlasPack GetAtlas(string atlasName) => atlasPackDic[atlasName];

    public static void RemoveAtlasPack(string atlasName) => atlasPackDic.Remove(atlasName);

    /// <summary>Returns the centre: all icons rotate around it.</summary>
    public static Vector2 GetSpritePivot(Picture sprite) => new(0.5f);

    /// <summary>Returns an icon as a bitmap in its own size, whether it is drawn or comes from a file.</summary>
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
}
