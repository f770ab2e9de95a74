namespace Foothold.Stage;

/// <summary>The installed fonts, and those that <c>./play</c> keeps in the project if it isn't allowed to install them.</summary>
public static class FontFiles
{
    static readonly SKTypeface[] unpacked = Project.Find("out", "fonts") is { } folder
        ? [.. Directory.EnumerateFiles(folder, "*.?t?", SearchOption.AllDirectories).SelectMany(Typefaces)]
        : [];

    internal static string[] Families { get; } =
    [.. SKFontManager.Default.FontFamilies.Concat(unpacked.Select(type => type.FamilyName)).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>Returns the family's font with the nearest weight. Unknown names give some other font, and machines without any fonts an empty one.</summary>
    public static SKTypeface Open(string family, SKFontStyleWeight weight) =>
        unpacked.Where(type => type.FamilyName == family).MinBy(type => Math.Abs(type.FontWeight - (int)weight))
        ?? SKTypeface.FromFamilyName(family, weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);

    /// <summary>Reads the upright fonts of normal width in a file, which may contain several.</summary>
    static IEnumerable<SKTypeface> Typefaces(string file)
    {
        for (var i = 0; SKTypeface.FromFile(file, i) is { } type; i++)
            if (type.FontSlant == SKFontStyleSlant.Upright && type.FontWidth == (int)SKFontStyleWidth.Normal)
                yield return type;
    }
}
