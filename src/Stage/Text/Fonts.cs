using Topten.RichTextKit;

namespace Foothold.Stage;

/// <summary>
/// Finds a font for every letter. The system's own search is not asked: without fontconfig it finds nothing, and with it
/// every machine answers differently. One Han letter has a shape for each language, so the player's language comes first.
/// </summary>
public sealed class Fonts : ICharacterMatcher
{
    readonly string[] families;
    readonly Dictionary<(int Letter, int Weight), SKTypeface?> found = [];
    readonly Dictionary<(string Family, int Weight), SKFont?> open = [];

    public Fonts(string language)
    {
        var han = language switch { "ja" => "JP", "ko" => "KR", "zh-Hant" => "TC", _ => "SC" };
        string[] first = ["Noto Sans Arabic", "Noto Sans Thai", $"Noto Sans CJK {han}", "Noto Sans", "Noto Sans Symbols", "Noto Sans Symbols2", "Noto Sans Math", "Noto Color Emoji"];
        families = [.. first, .. SKFontManager.Default.FontFamilies.Where(f => f.StartsWith("Noto Sans ", StringComparison.Ordinal)).Except(first).Order(StringComparer.Ordinal)];
    }

    /// <summary>From now on every text looks for its missing letters here.</summary>
    public void Use() => FontFallback.CharacterMatcher = this;

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
    {
        if (found.TryGetValue((character, weight), out var known)) return known;
        var match = families.Select(family => Open(family, weight)).FirstOrDefault(font => font?.ContainsGlyph(character) == true);
        return found[(character, weight)] = match?.Typeface;
    }

    SKFont? Open(string family, int weight)
    {
        if (open.TryGetValue((family, weight), out var known)) return known;
        var face = SKTypeface.FromFamilyName(family, (SKFontStyleWeight)weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        // An unknown name gives some other font
        return open[(family, weight)] = face?.FamilyName == family ? new(face) : null;
    }
}
