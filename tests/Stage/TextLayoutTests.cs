/*
 * Checks how a text becomes lines of glyphs: that no glyph is missing, where lines break, how far
 * a text shrinks and in which order its letters appear. Write builds a layout in one common style,
 * and the tests read its lines, width, scale and the areas of its letters. Widths are taken from a
 * second layout of a sample or of the same text, since fixed numbers would hold for one font only.
 * The last test needs no layout and checks how a language groups digits.
 */
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class TextLayoutTests
{
    static readonly TextStyle plain = new(30, Weight.Medium, SKColors.Black);

    /// <summary>
    /// The caller owns the layout and has to dispose it. Without a fit, the text gets its natural
    /// width, which the tests use as their measure.
    /// </summary>
    static TextLayout Write(string text, string language = "en", Fit? fit = null) => new(text, plain, Language.Of(language), fit);

    /// <summary>
    /// The English line mixes in what has no picture of its own: a tab, marks for direction and
    /// width, and half of a surrogate pair. They mustn't count as missing either.
    /// </summary>
    [Theory]
    [InlineData("de", "Gasraffinerie hat Stufe 5 erreicht – 1.250 „Öl“")]
    [InlineData("ar", "وصلت مصفاة الغاز إلى المستوى 5، 99٪؟")]
    [InlineData("fa", "پالایشگاه گاز به سطح 5 رسید، حملهٔ بعدی")]
    [InlineData("ar", "ﺔﻳﺮﻘﻟﺍ ﻰﻟﺇ")]
    [InlineData("th", "โรงกลั่นก๊าซถึงระดับ 5 แล้ว ฿")]
    [InlineData("ko", "가스 정제소가 레벨 5에 도달했습니다")]
    [InlineData("zh-Hans", "天然气精炼厂已达到 5 级")]
    [InlineData("zh-Hant", "天然氣精煉廠已達到 5 級")]
    [InlineData("ja", "ガス精製所がレベル５になりました")]
    [InlineData("vi", "Nhà máy lọc khí đã đạt cấp 5")]
    [InlineData("en", "Ж Ω א ग अ ★ ⚔ ₩ ∞ 😀 👨‍👩‍👧‍👦 🇩🇪 ❤️ 5️⃣ \t\u202E\u200B \uD83D.")]
    public void Every_script_has_glyphs(string language, string text)
    {
        using var layout = Write(text, language);
        Assert.Equal(0, layout.Missing);
        // A layout that dropped the text would have no missing glyphs, so the width proves that
        // something was drawn.
        Assert.True(layout.Width > 100);
    }

    /// <summary>The width is measured from a sample, so that the cases work with any font.</summary>
    [Theory]
    [InlineData("words", "Repair the walls now", "Repair the wal", "Repair the|walls now")]
    [InlineData("spaces at the end need no room", "Repair the  walls", "Repair the", "Repair the|walls")]
    [InlineData("breaks that are there", "a\n\nb", "abcdef", "a||b")]
    [InlineData("a soft hyphen that is needed", "Neues Flugabwehr\u00ADgeschütz", "Neues Flugabwehr-", "Neues Flugabwehr-|geschütz")]
    [InlineData("a soft hyphen that isn't", "Neues Flug\u00ADzeug", "Neues Flug-", "Neues|Flugzeug")]
    [InlineData("a sign after a space", "Attaque réussie !", "Attaque réussie", "Attaque|réussie !")]
    [InlineData("a minus belongs to its number", "Verlust: -250", "Verlust: -", "Verlust:|-250")]
    [InlineData("no word fits", "aaaaaaaa", "aaa", "aaa|aaa|aa")]
    [InlineData("pictures stay whole", "👨‍👩‍👧‍👦👨‍👩‍👧‍👦", "👨‍👩‍👧‍👦", "👨‍👩‍👧‍👦|👨‍👩‍👧‍👦")]
    [InlineData("Korean between words", "가스 정제소가 도달", "가스 정제소", "가스|정제소가|도달")]
    [InlineData("Korean inside a long word", "정제소가도달", "정제소가", "정제소가|도달")]
    [InlineData("Chinese anywhere but before a full stop", "村庄遭到了攻击。请修好", "村庄遭到了攻击", "村庄遭到了攻|击。请修好")]
    [InlineData("Japanese between phrases", "敵は海から来ます", "敵は海から来", "敵は海から|来ます")]
    [InlineData("Japanese words stay whole", "あとで大きい見張り台を", "あとで大き", "あとで|大きい|見張り台を")]
    [InlineData("Japanese inside a long word", "司令部建設中です", "司令部建", "司令部建|設中です")]
    [InlineData("Thai between words", "กองทัพของคุณพร้อมที่จะโจมตี", "กองทัพของคุณพร้", "กองทัพของคุณ|พร้อมที่จะโจมตี")]
    [InlineData("Thai words stay whole", "เพื่อนระหว่างชั่วโมง", "เพื่อนระหว่า", "เพื่อน|ระหว่าง|ชั่วโมง")]
    [InlineData("Thai signs stay with their letter", "กำแพงกำแพง", "กำแพงก", "กำแพง|กำแพง")]
    [InlineData("Arabic", "أصلح الأسوار قبل الغارة", "أصلح الأسوار", "أصلح الأسوار|قبل الغارة")]
    public void Lines_end_where_a_reader_expects(string what, string text, string room, string lines)
    {
        using var sample = Write(room);
        // Shrinking is off, as a smaller text would fit without the break that the case is about.
        // The 2 extra units keep rounding from pushing out a line exactly as wide as the sample. A
        // soft hyphen breaks a word only if the word is too long for a line of its own: Flugzeug
        // moves down whole, while Flugabwehrgeschütz is divided, and its sample includes the
        // hyphen because that needs room too.
        using var layout = Write(
            text,
            fit: new()
            {
                Width = sample.Width + 2,
                Wrap = Wrap.Words,
                Shrinks = false,
            }
        );
        // Compared by hand rather than with Assert.Equal, so that a failure names the case and
        // shows the lines that came out.
        Assert.True(lines == string.Join('|', layout.Lines), $"{what}: {string.Join('|', layout.Lines)}");
    }

    /// <summary>
    /// The room is a share of the natural width. At 0.8 the text shrinks to 0.8, but it stops at
    /// 0.7, so 0.6 cuts it off. With two lines, only the longer one has to fit: refinery takes
    /// about 0.7 of the width, and 0.6 / 0.7 gives 0.86. A single word has no place to wrap and is
    /// cut off again.
    /// </summary>
    [Theory]
    [InlineData("Gas refinery", 1.1f, Wrap.Never, 1f, "Gas refinery")]
    [InlineData("Gas refinery", 0.8f, Wrap.Never, 0.8f, "Gas refinery")]
    [InlineData("Gas refinery", 0.6f, Wrap.Never, 0.7f, "Gas re.*…")]
    [InlineData("Gas refinery", 0.6f, Wrap.Twice, 0.86f, "Gas|refinery")]
    [InlineData("Gasraffinerie", 0.5f, Wrap.Twice, 0.7f, "Gasra.*…")]
    [InlineData("الغاز مصفاة", 0.8f, Wrap.Never, 0.8f, "الغاز مصفاة")]
    public void Long_text_shrinks_then_wraps_then_ends_with_an_ellipsis(string text, float room, Wrap wrap, float scale, string lines)
    {
        using var free = Write(text);
        using var layout = Write(text, fit: new() { Width = free.Width * room, Wrap = wrap });
        Assert.Equal(scale, layout.Scale, 0.03f);
        Assert.True(layout.Width <= free.Width * room + 1);
        // The expected lines are a pattern, because the number of letters before the ellipsis
        // depends on the font. The line separator is escaped, as it would mean "or" there.
        Assert.Matches($"^{lines.Replace("|", "\\|")}$", string.Join('|', layout.Lines));
    }

    /// <summary>
    /// For small styles the smallest size of the theme is the floor, however narrow the room, so
    /// the text may stay wider than its 100 units.
    /// </summary>
    [Fact]
    public void Text_never_shrinks_below_the_smallest_size()
    {
        using var layout = new TextLayout(
            "Gas refinery reached level 5",
            Theme.OnPaper(Theme.Small),
            Language.Of("en"),
            new() { Width = 100 }
        );
        Assert.Equal(Theme.Tiny / Theme.Small, layout.Scale);
    }

    /// <summary>Letters in visual order, without the characters that only change the direction of others.</summary>
    [Theory]
    [InlineData("ar", "المستوى 5", "5 ىوتسملا")]
    [InlineData("ar", "Falk انضم", "مضنا Falk")]
    [InlineData("en", "Falk: نعم", "Falk: معن")]
    [InlineData("ar", "+25", "+25")]
    [InlineData("ar", "ربحت +25 ثم -7", "-7 مث +25 تحبر")]
    [InlineData("ar", "خسرت 1,250 (ذهب)", ")بهذ( 1,250 ترسخ")]
    [InlineData("en", "<name>نادر</name> 5", "<name>ردان</name> 5")]
    [InlineData("en", "\u2068نادر\u2069 5", "ردان 5")]
    [InlineData("en", "ﻢﻌﻧ 12", "ﻢﻌﻧ 12")]
    [InlineData("ar", "\u202Dנעם 12\u202C", "נעם 12")]
    public void Letters_appear_in_the_order_of_their_script(string language, string text, string seen)
    {
        using var layout = Write(text, language);
        var areas = new List<SKRect>();
        // Asks for one letter at a time, in the order of storage. The sorting below takes areas[i]
        // for the letter i, so Cover has to add exactly one area per character, even for the
        // invisible ones.
        for (var i = 0; i < text.Length; i++)
            layout.Cover(i, i + 1, areas);
        Assert.Equal(
            seen,
            string.Concat(
                Enumerable
                    .Range(0, text.Length)
                    .Where(i => text[i] is < '\u2000' or > '\u2070')
                    .OrderBy(i => areas[i].MidX)
                    .Select(i => text[i])
            )
        );
    }

    /// <summary>
    /// French groups with spaces that don't break, so a number stays on one line. Arabic and
    /// Persian are expected with the digits 0 to 9.
    /// </summary>
    [Theory]
    [InlineData("de", "1.284.500")]
    [InlineData("fr", "1\u00A0284\u00A0500")]
    [InlineData("ar", "1,284,500")]
    [InlineData("fa", "1,284,500")]
    [InlineData("ko", "1,284,500")]
    public void Digits_are_grouped_as_the_language_does(string language, string expected) =>
        Assert.Equal(expected, Language.Of(language).Number(1284500));
}
