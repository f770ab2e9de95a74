using SkiaSharp.HarfBuzz;

namespace Foothold.Stage;

/// <summary>One cut of a font family: its glyphs for Skia, and its shaping rules for HarfBuzz.</summary>
sealed class Face
{
    readonly HarfBuzzSharp.Font rules;
    readonly float unit;

    public Face(SKTypeface type, Weight weight)
    {
        Type = type;
        using var file = type.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new HarfBuzzSharp.Face(file, index);
        rules = new(face);
        rules.SetFunctionsOpenType();
        if (type.VariationDesignPositionCount > 0)
            rules.SetVariations(
                Array.ConvertAll(type.VariationDesignPosition, at => new HarfBuzzSharp.Variation { Tag = at.Axis, Value = at.Value })
            );
        unit = 1f / face.UnitsPerEm;
        IsColoured = face.HasColorPng || face.HasColorLayers || face.HasColorSvg;
        IsThin = weight != Weight.Medium && type.FontWeight < 600 && !IsColoured;
        using var font = new SKFont(type, 1);
        CapitalHeight = font.Metrics.CapHeight is > 0 and var height ? height : 0.72f;
    }

    public SKTypeface Type { get; }

    /// <summary>Whether the glyphs have their own colours, as emoji do.</summary>
    public bool IsColoured { get; }

    /// <summary>Whether Skia has to thicken the letters, because the family has no bold cut.</summary>
    public bool IsThin { get; }

    /// <summary>The height of capital letters at size 1.</summary>
    public float CapitalHeight { get; }

    public bool Has(int letter) => rules.TryGetNominalGlyph(letter, out _);

    /// <summary>Finds the glyph of a single letter, and its width at size 1.</summary>
    public bool Find(int letter, out ushort glyph, out float width)
    {
        var found = rules.TryGetNominalGlyph(letter, out var id);
        glyph = (ushort)id;
        width = found ? rules.GetHorizontalGlyphAdvance(id) * unit : 0;
        return found;
    }

    /// <summary>Shapes the letters in the buffer into glyphs. Returns the size of the unit in which they are measured.</summary>
    public float Shape(HarfBuzzSharp.Buffer letters)
    {
        rules.Shape(letters);
        return unit;
    }
}
