using System.Runtime.InteropServices;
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
        ForegroundArea = VisibleArea(before);
        using var part = new SKBitmap();
        if (ForegroundArea.IsEmpty || !before.ExtractSubset(part, ForegroundArea))
            return;
        part.SetImmutable();
        Foreground = SKImage.FromBitmap(part);
    }

    static SKBitmap Read(string file)
    {
        var picture = SKBitmap.Decode(file) ?? throw new IOException($"The painting {file} can't be read.");
        picture.SetImmutable();
        return picture;
    }

    /// <summary>The smallest rectangle that contains everything painted.</summary>
    static SKRectI VisibleArea(SKBitmap picture)
    {
        int left = picture.Width;
        int top = picture.Height;
        int right = 0;
        int bottom = 0;
        var all = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        for (var y = 0; y < picture.Height; y++)
        {
            var row = all.Slice(y * picture.Width, picture.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return new(left, top, Math.Max(left, right), Math.Max(top, bottom));
    }

    public void Dispose()
    {
        Background.Dispose();
        Foreground?.Dispose();
    }
}
