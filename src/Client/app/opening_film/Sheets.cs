using System.Runtime.InteropServices;
using SkiaSharp;

namespace Foothold.Client;

/// <summary>The paintings of one scene: the whole background, and the foreground cropped to its own size.</summary>
sealed class Sheets : IDisposable
{
    public readonly SKImage Behind;
    public readonly SKImage? Before;

    /// <summary>Where the foreground is on the full picture.</summary>
    public readonly SKRectI Place;

    /// <summary>Loads the paintings of a scene; null if that fails. Any thread may call this.</summary>
    public static Sheets? Open(string folder, string scene)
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

    Sheets(string folder, string scene)
    {
        using (var behind = Read(Path.Combine(folder, $"{scene}-behind.webp")))
            Behind = SKImage.FromBitmap(behind);
        using var before = Read(Path.Combine(folder, $"{scene}-before.webp"));
        Place = Seen(before);
        using var part = new SKBitmap();
        if (Place.IsEmpty || !before.ExtractSubset(part, Place))
            return;
        part.SetImmutable();
        Before = SKImage.FromBitmap(part);
    }

    static SKBitmap Read(string file)
    {
        var picture = SKBitmap.Decode(file) ?? throw new IOException($"The painting {file} can't be read.");
        picture.SetImmutable();
        return picture;
    }

    static SKRectI Seen(SKBitmap picture)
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
        Behind.Dispose();
        Before?.Dispose();
    }
}
