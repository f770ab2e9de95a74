using System.Globalization;

namespace Foothold.Stage;

public readonly record struct Sprite(SKRect From, SKPoint Anchor);

/// <summary>The page that a field draws its sprites from, as the workshop packed it.</summary>
public sealed class SpritePage : IDisposable
{
    public const float PixelsPerUnit = 32;
    readonly Dictionary<string, Sprite> sprites = [];

    public SKImage Picture { get; }

    public SpritePage(string folder, Screen screen)
    {
        foreach (var line in File.ReadLines(Path.Combine(folder, "sprites.tsv")))
        {
            var cells = line.Split('\t');
            var n = cells.Skip(1).Select(cell => float.Parse(cell, CultureInfo.InvariantCulture)).ToArray();
            sprites[cells[0]] = new(SKRect.Create(n[0], n[1], n[2], n[3]), new(n[4], n[5]));
        }
        using var encoded = SKImage.FromEncodedData(Path.Combine(folder, "sprites.png"));
        Picture = screen.Keep(encoded.ToRasterImage(ensurePixelData: true));
    }

    public Sprite this[string name] => sprites[name];

    public void Dispose() => Picture.Dispose();
}
