using System.Collections.Concurrent;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// Finds a font for every character. The system is only asked as a last resort: without fontconfig it finds nothing, and with
/// it every machine gives a different answer. Han characters look different in each language, so each of those languages has
/// its own instance.
/// </summary>
public sealed class Fonts
{
    // Characters that should be in colour, although plain fonts contain them, too; so should everything beyond the basic plane
    const string Emoji = "⌚⌛⏩⏪⏫⏬⏰⏳◽◾☔☕♈♉♊♋♌♍♎♏♐♑♒♓♿⚓⚡⚪⚫⚽⚾⛄⛅⛎⛔⛪⛲⛳⛵⛺⛽✅✊✋✨❌❎❓❔❕❗➕➖➗➰➿⬛⬜⭐⭕";
    const char EmojiSelector = '\uFE0F';

    /// <summary>The second and the third come with Windows and macOS.</summary>
    static readonly string[] emojiFamilies = ["Noto Color Emoji", "Segoe UI Emoji", "Apple Color Emoji"];

    static readonly string[] installed = FontFiles.Families;
    static readonly ConcurrentDictionary<(string Family, Weight Weight), Face?> open = [];
    static readonly ConcurrentDictionary<Weight, Face?> main = [];

    readonly string[] families;

    /// <summary>The font for each character shown so far. Never cleared: the number of characters is limited.</summary>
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
            emojiFamilies[0],
        ];
        families = [.. first, .. installed.Where(family => family.StartsWith("Noto Sans ", StringComparison.Ordinal)).Except(first)];
    }

    /// <summary>Why no text can be shown on this machine, in one line for the user; null if everything is fine.</summary>
    public static string? Problem =>
        Main(Weight.Medium) is not null
            ? null
            : "This machine has no fonts. On Debian and its relatives: apt-get install fonts-inter fonts-noto-core fonts-noto-cjk fonts-noto-color-emoji";

    /// <summary>The face for most letters. It determines the line height.</summary>
    internal static Face? Main(Weight weight) =>
        main.GetOrAdd(
            weight,
            static weight =>
                ((string[])["Inter", "Noto Sans", "Segoe UI", "Helvetica Neue", "Arial", "DejaVu Sans", .. installed])
                    .Select(family => Open(family, weight))
                    .FirstOrDefault(face => face is not null)
        );

    /// <summary>The face for what a reader sees as one character: it may have marks, or consist of several emoji.</summary>
    internal Face? For(ReadOnlySpan<char> letter, Weight weight)
    {
        var first =
            Rune.DecodeFromUtf16(letter, out var rune, out _) == System.Buffers.OperationStatus.Done
                ? rune.Value
                : Rune.ReplacementChar.Value;
        if (
            (first >= 0x1F000 || letter.Contains(EmojiSelector) || Emoji.Contains(letter[0]))
            && FirstWith(emojiFamilies, (first, weight)) is { } emoji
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
                var type = FontFiles.Open(wanted.Family, boldness);
                return type is { IsEmpty: false, GlyphCount: > 0 } && type.FamilyName == wanted.Family ? new(type, wanted.Weight) : null;
            }
        );
}
