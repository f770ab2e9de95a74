using System.Globalization;
using System.Text;

namespace Foothold.Stage;

/// <summary>
/// Tags in texts: &lt;color=red&gt;, &lt;color=#66ff00ff&gt;, &lt;b&gt;, &lt;i&gt; and &lt;size=30&gt;, each with its end. What is no
/// such tag, or has no partner, is text and shows as it stands.
/// </summary>
public static class Markup
{
    /// <summary>Between an opening sign and what would make it a tag. It has no width and isn't part of the text.</summary>
    const char Guard = '\u2060';
    const int LongestTag = 24;
    const char Apart = '\u2068';
    const char Together = '\u2069';

    readonly record struct Tag(int From, int To, string Name, string Value, bool Ends)
    {
        public bool IsOf(Tag other) => Ends && !other.Ends && Name == other.Name;
    }

    /// <summary>
    /// For names, chat and whatever else comes from outside. It never becomes a tag, never turns the text around it, and stays
    /// one piece where a line mixes directions.
    /// </summary>
    public static string Escape(string text)
    {
        var safe = new StringBuilder(text.Length + 4).Append(Apart);
        foreach (var letter in text)
            if (letter == '<')
                safe.Append(letter).Append(Guard);
            else if (!Turns(letter))
                safe.Append(letter);
        return safe.Append(Together).ToString();
    }

    static bool Turns(char letter) => letter is >= '\u202A' and <= '\u202E' or >= '\u2066' and <= '\u2069';

    /// <summary>The words alone, as a reader sees them.</summary>
    public static string Strip(string text, bool tags = true) =>
        string.Concat(Read(text, default, [], tags).Where(letter => !Turns(letter) && letter is not (Breaks.SoftHyphen or Guard)));

    /// <summary>Takes the tags out of a text and notes down the style of each stretch.</summary>
    internal static string Read(string text, TextStyle style, List<Stretch> stretches, bool tags = true)
    {
        if (!tags || !text.Contains('<'))
        {
            stretches.Add(new(0, style));
            return Clean(text);
        }
        var plain = new StringBuilder(text.Length);
        var styles = new Stack<Stretch>([new(0, style)]);
        stretches.Add(styles.Peek());
        var at = 0;
        foreach (var tag in Pairs(text))
        {
            Copy(at, tag.From);
            at = tag.To;
            if (tag.Ends)
                styles.Pop();
            else
                styles.Push(Apply(tag, styles.Peek()));
            if (stretches[^1].From == plain.Length)
                stretches.RemoveAt(stretches.Count - 1);
            stretches.Add(styles.Peek() with { From = plain.Length });
        }
        Copy(at, text.Length);
        return Clean(plain.ToString());

        void Copy(int from, int to) => plain.Append(text[from..to].Replace($"<{Guard}", "<"));
    }

    /// <summary>Every break of a line is the same letter, and what has no picture has no width either.</summary>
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

    /// <summary>All tags that have a partner, in the order of the text.</summary>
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
                // What opened inside and never ended is text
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

    static Stretch Apply(Tag tag, Stretch stretch) =>
        tag.Name switch
        {
            "b" => stretch with
            {
                Style = stretch.Style with { Weight = stretch.Style.Weight == Weight.Medium ? Weight.Bold : Weight.Heavy },
            },
            "i" => stretch with { Slanted = true },
            "size" => stretch with { Style = stretch.Style with { Size = SizeOf(tag.Value)!.Value } },
            _ => stretch with { Style = stretch.Style with { Color = ColourOf(tag.Value, stretch.Style.Color)!.Value, Shade = null } },
        };

    static float? SizeOf(string value) =>
        float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var size)
            ? Math.Clamp(size, Look.Tiny, 2 * Look.Display)
            : null;

    /// <summary>
    /// Named colours have a dark tone for paper and a light one for the field and dark plates, as the text around them has.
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
                7 => Look.Hex(number),
                9 => Look.Hex(number >> 8).WithAlpha((byte)number),
                _ => null,
            };
        }
        return value switch
        {
            "red" => onDark ? Look.BadOnDark : Look.Bad,
            "green" => onDark ? Look.GoodOnDark : Look.Good,
            "orange" => onDark ? Look.Brass : Look.Amber.Lip,
            "yellow" => onDark ? Look.FillEnergy : Look.BrassLow,
            "blue" => onDark ? Look.FillXp : Look.Level,
            "white" => Look.White,
            "black" => Look.Ink,
            "grey" => onDark ? Look.PaperEdge : Look.InkFaint,
            _ => null,
        };
    }
}
