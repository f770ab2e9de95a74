using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// Tags in texts: &lt;color=red&gt;, &lt;color=#66ff00ff&gt;, &lt;b&gt;, &lt;i&gt; and &lt;size=30&gt;, each with a closing
/// tag. Other or unmatched tags are shown as text.
/// </summary>
public static class Markup
{
    /// <summary>
    /// Inserted after an opening bracket so that it doesn't become a tag. It has no width and isn't part of the text.
    /// </summary>
    const char Guard = '\u2060';
    const int LongestTag = 24;
    const char IsolateStart = '\u2068';
    const char IsolateEnd = '\u2069';

    readonly record struct Tag(int From, int To, string Name, string Value, bool Ends)
    {
        public bool IsOf(Tag other) => Ends && !other.Ends && Name == other.Name;
    }

    /// <summary>
    /// Prepares names, chat and other text from outside. It then never becomes a tag, never reverses the text around it, and
    /// stays in one piece if a line mixes directions.
    /// </summary>
    public static string Escape(string text)
    {
        var safe = new StringBuilder(text.Length + 4).Append(IsolateStart);
        foreach (var letter in text)
            if (letter == '<')
                safe.Append(letter).Append(Guard);
            else if (!ChangesDirection(letter))
                safe.Append(letter);
        return safe.Append(IsolateEnd).ToString();
    }

    static bool ChangesDirection(char letter) => letter is >= '\u202A' and <= '\u202E' or >= '\u2066' and <= '\u2069';

    /// <summary>The text without tags, as a reader sees it.</summary>
    public static string Strip(string text, bool tags = true) =>
        string.Concat(
            Read(text, default, [], tags).Where(letter => !ChangesDirection(letter) && letter is not (Breaks.SoftHyphen or Guard))
        );

    /// <summary>Removes the tags from a text and stores the style of each span.</summary>
    internal static string Read(string text, TextStyle style, List<StyledSpan> spans, bool tags = true)
    {
        if (!tags || !text.Contains('<'))
        {
            spans.Add(new(0, style));
            return Clean(text);
        }
        var plain = new StringBuilder(text.Length);
        var styles = new Stack<StyledSpan>([new(0, style)]);
        spans.Add(styles.Peek());
        var at = 0;
        foreach (var tag in Pairs(text))
        {
            Copy(at, tag.From);
            at = tag.To;
            if (tag.Ends)
                styles.Pop();
            else
                styles.Push(Apply(tag, styles.Peek()));
            if (spans[^1].From == plain.Length)
                spans.RemoveAt(spans.Count - 1);
            spans.Add(styles.Peek() with { From = plain.Length });
        }
        Copy(at, text.Length);
        return Clean(plain.ToString());

        void Copy(int from, int to) => plain.Append(text[from..to].Replace($"<{Guard}", "<"));
    }

    /// <summary>Converts every kind of line break to the same character, and removes characters that have no glyph.</summary>
    static string Clean(string text) =>
        text.AsSpan().IndexOfAnyExceptInRange(' ', '~') < 0
            ? text
            : string.Create(
                text.Length,
                text,
                static (clean, text) =>
                {
                    for (var i = 0; i < clean.Length; i++)
                        clean[i] = text[i] switch
                        {
                            '\n' or '\u2028' or '\u2029' or '\u0085' => '\n',
                            '\t' => ' ',
                            var letter => char.IsControl(letter) ? '\u200B' : letter,
                        };
                }
            );

    /// <summary>All matched tags, in text order.</summary>
    static List<Tag> Pairs(string text)
    {
        var open = new Stack<Tag>();
        var paired = new List<Tag>();
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            if (ReadTag(text, at) is not { } tag)
                continue;
            if (!tag.Ends)
                open.Push(tag);
            else if (open.Any(tag.IsOf))
            {
                // Anything opened inside and never closed is text
                while (!tag.IsOf(open.Peek()))
                    open.Pop();
                paired.Add(open.Pop());
                paired.Add(tag);
            }
        }
        paired.Sort((one, other) => one.From - other.From);
        return paired;
    }

    static Tag? ReadTag(string text, int at)
    {
        var end = text.IndexOf('>', at, Math.Min(LongestTag, text.Length - at));
        if (end < 0)
            return null;
        var ends = text[at + 1] == '/';
        var inside = text[(ends ? at + 2 : at + 1)..end];
        var split = inside.IndexOf('=');
        var (name, value) = split < 0 ? (inside, "") : (inside[..split], inside[(split + 1)..]);
        var isWhole = (name, ends) switch
        {
            ("b" or "i", _) or ("color" or "size", true) => split < 0,
            ("color", _) => ColourOf(value, default) is not null,
            ("size", _) => SizeOf(value) is not null,
            _ => false,
        };
        return isWhole ? new(at, end + 1, name, value, ends) : null;
    }

    static StyledSpan Apply(Tag tag, StyledSpan span) =>
        tag.Name switch
        {
            "b" => span with { Style = span.Style with { Weight = span.Style.Weight == Weight.Medium ? Weight.Bold : Weight.Heavy } },
            "i" => span with { Slanted = true },
            "size" => span with { Style = span.Style with { Size = SizeOf(tag.Value)!.Value } },
            _ => span with { Style = span.Style with { Color = ColourOf(tag.Value, span.Style.Color)!.Value, Shade = null } },
        };

    static float? SizeOf(string value) =>
        float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var size)
            ? Math.Clamp(size, Theme.Tiny, 2 * Theme.Display)
            : null;

    /// <summary>
    /// Named colours have a dark tone for paper and a light one for the field and dark plates, matching the text around them.
    /// </summary>
    static SKColor? ColourOf(string value, SKColor around)
    {
        var onDark = around.Green > 128;
        if (value.StartsWith('#'))
        {
            if (!uint.TryParse(value.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number))
                return null;
            return value.Length switch
            {
                7 => Theme.Hex(number),
                9 => Theme.Hex(number >> 8).WithAlpha((byte)number),
                _ => null,
            };
        }
        return value switch
        {
            "red" => onDark ? Theme.BadOnDark : Theme.Bad,
            "green" => onDark ? Theme.GoodOnDark : Theme.Good,
            "orange" => onDark ? Theme.Brass : Theme.Amber.Lip,
            "yellow" => onDark ? Theme.FillEnergy : Theme.BrassLow,
            "blue" => onDark ? Theme.FillXp : Theme.Level,
            "white" => Theme.White,
            "black" => Theme.Ink,
            "grey" => onDark ? Theme.PaperEdge : Theme.InkFaint,
            _ => null,
        };
    }
}
