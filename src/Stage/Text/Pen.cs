using System.Runtime.InteropServices;

namespace Foothold.Stage;

/// <summary>Combines glyphs into blobs that Skia draws in one go. Each thread has one, reused for every line.</summary>
sealed class Pen
{
    const float Slant = -0.2f;

    [ThreadStatic]
    static Pen? own;

    readonly SKFont font = new()
    {
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
    };
    readonly List<ushort> glyphs = [];
    readonly List<SKPoint> places = [];
    readonly List<SKTextBlobBuilder> builders = [];
    readonly List<SKColor> inks = [];
    readonly SKTextBlobBuilder all = new();
    SKColor ink;
    bool isColoured;
    bool isMixed;

    public static Pen Own => own ??= new();

    public void Take(Face face, float size, bool slanted)
    {
        Flush();
        font.Typeface = face.Type;
        font.Size = size;
        font.Embolden = face.IsThin;
        font.SkewX = slanted ? Slant : 0;
        isColoured = face.IsColoured;
        isMixed |= isColoured;
    }

    public void Put(ushort glyph, float x, float y, SKColor colour)
    {
        if (colour != ink)
            Flush();
        ink = colour;
        glyphs.Add(glyph);
        places.Add(new(x, y));
    }

    /// <summary>Returns the letters of each colour. The outline surrounds all of them, except emoji.</summary>
    public void Finish(List<(SKColor, SKTextBlob)> letters, out SKTextBlob? outlined)
    {
        Flush();
        for (var i = 0; i < inks.Count; i++)
            if (builders[i].Build() is { } blob)
                letters.Add((inks[i], blob));
        var rest = all.Build();
        outlined = isMixed || inks.Count > 1 ? rest : null;
        if (outlined is null)
            rest?.Dispose();
        inks.Clear();
        isMixed = false;
    }

    void Flush()
    {
        if (glyphs.Count == 0)
            return;
        var at = inks.IndexOf(ink);
        if (at < 0)
        {
            at = inks.Count;
            inks.Add(ink);
            if (builders.Count == at)
                builders.Add(new());
        }
        ReadOnlySpan<ushort> ids = CollectionsMarshal.AsSpan(glyphs);
        ReadOnlySpan<SKPoint> points = CollectionsMarshal.AsSpan(places);
        builders[at].AddPositionedRun(ids, font, points);
        if (!isColoured)
            all.AddPositionedRun(ids, font, points);
        glyphs.Clear();
        places.Clear();
    }
}
