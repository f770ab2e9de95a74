using System.Collections.Concurrent;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// Finds a font for every letter. The system is asked late: without fontconfig it finds nothing, and with it every machine
/// answers differently. One Han letter has a shape for each language, so there is one of these for each such language.
/// </summary>
public sealed class Fonts
{
    // Signs that are expected in colour, though plain fonts have them too; whatever lies above the basic letters is as well
    const string Emoji = "⌚⌛⏩⏪⏫⏬⏰⏳◽◾☔☕♈♉♊♋♌♍♎♏♐♑♒♓♿⚓⚡⚪⚫⚽⚾⛄⛅⛎⛔⛪⛲⛳⛵⛺⛽✅✊✋✨❌❎❓❔❕❗➕➖➗➰➿⬛⬜⭐⭕";
    const string EmojiFamily = "Noto Color Emoji";
    const char AsPicture = '\uFE0F';

    static readonly string[] installed = [.. SKFontManager.Default.FontFamilies.Order(StringComparer.Ordinal)];
    static readonly ConcurrentDictionary<(string Family, Weight Weight), Face?> open = [];
    static readonly ConcurrentDictionary<Weight, Face?> main = [];

    readonly string[] families;

    /// <summary>Grows with every new letter, and there are not so many in the world.</summary>
    readonly ConcurrentDictionary<(int Letter, Weight Weight), Face?> found = [];

    internal Fonts(string han)
    {
        string[] first =
        [
            "Noto Sans Arabic",
            "Noto Sans Thai",
            $"Noto Sans CJK {han}",
            "Noto Sans",
            "Noto Sans Symbols",
            "Noto Sans Symbols2",
            "Noto Sans Math",
            EmojiFamily,
        ];
        families = [.. first, .. installed.Where(family => family.StartsWith("Noto Sans ", StringComparison.Ordinal)).Except(first)];
    }

    /// <summary>Why nothing can be written on this machine, in one line for whoever started the program; null when all is well.</summary>
    public static string? Complaint =>
        Main(Weight.Medium) is not null
            ? null
            : "This machine has no fonts. On Debian and its relatives: apt-get install fonts-inter fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji";

    /// <summary>The face of most letters. It gives the line its height.</summary>
    internal static Face? Main(Weight weight) =>
        main.GetOrAdd(
            weight,
            static weight =>
                ((string[])["Inter", "Noto Sans", "Segoe UI", "Helvetica Neue", "Arial", "DejaVu Sans", .. installed])
                    .Select(family => Open(family, weight))
                    .FirstOrDefault(face => face is not null)
        );

    /// <summary>The face for what a reader sees as one letter: it may have marks, or be made of several emoji.</summary>
    internal Face? For(ReadOnlySpan<char> letter, Weight weight)
    {
        var first =
            Rune.DecodeFromUtf16(letter, out var rune, out _) == System.Buffers.OperationStatus.Done
                ? rune.Value
                : Rune.ReplacementChar.Value;
        if (
            (first >= 0x1F000 || letter.Contains(AsPicture) || Emoji.Contains(letter[0]))
            && Open(EmojiFamily, weight) is { } emoji
            && emoji.Has(first)
        )
            return emoji;
        return Main(weight) is { } usual && usual.Has(first) ? usual : found.GetOrAdd((first, weight), Search);
    }

    Face? Search((int Letter, Weight Weight) wanted) => FirstWith(families, wanted) ?? Nearest(wanted) ?? FirstWith(installed, wanted);

    static Face? FirstWith(string[] families, (int Letter, Weight Weight) wanted)
    {
        foreach (var family in families)
            if (Open(family, wanted.Weight) is { } face && face.Has(wanted.Letter))
                return face;
        return null;
    }

    static Face? Nearest((int Letter, Weight Weight) wanted) =>
        SKFontManager.Default.MatchCharacter(wanted.Letter)?.FamilyName is { } family
        && Open(family, wanted.Weight) is { } face
        && face.Has(wanted.Letter)
            ? face
            : null;

    static Face? Open(string family, Weight weight) =>
        open.GetOrAdd(
            (family, weight),
            static wanted =>
            {
                var boldness = wanted.Weight switch
                {
                    Weight.Medium => SKFontStyleWeight.Medium,
                    Weight.Bold => SKFontStyleWeight.Bold,
                    _ => SKFontStyleWeight.ExtraBold,
                };
                var type = SKTypeface.FromFamilyName(wanted.Family, boldness, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
                // An unknown name gives some other font, and a machine without any gives an empty one
                return type is { IsEmpty: false, GlyphCount: > 0 } && type.FamilyName == wanted.Family ? new(type, wanted.Weight) : null;
            }
        );
}
