using SkiaSharp;

namespace Foothold.Client;

/// <summary>The paintings of one scene: the whole background, and the foreground cropped to its own size.</summary>
sealed class ScenePaintings : IDisposable
{
    public readonly SKImage Background;
    public readonly SKImage? Foreground;

    /// <summary>Where the foreground is on the full picture.</summary>
    public readonly SKRectI ForegroundArea;

    /// <summary>Loads the paintings of a scene; null if that fails. Any thread may call this.</summary>
    public static ScenePaintings? Open(string folder, string scene)
    {
        try
        {
            return new(folder, scene);
        }
        catch (IOException problem)
        {
            Log.Error($"The film continues without the missing scene {scene}", problem);
            return null;
        }
    }

    ScenePaintings(string folder, string scene)
    {
        using (var behind = Read(Path.Combine(folder, $"{scene}-behind.webp")))
            Background = SKImage.FromBitmap(behind);
        using var before = Read(Path.Combine(folder, $"{scene}-before.webp"));
        Foreground = before.Crop(out ForegroundArea);
    }

    static SKBitmap Read(string file)
    {
        var picture = SKBitmap.Decode(file) ?? throw new IOException($"The painting {file} can't be read.");
        picture.SetImmutable();
        return picture;
    }

    public void Dispose()
    {
        Background.Dispose();
        Foreground?.Dispose();
    }
}
