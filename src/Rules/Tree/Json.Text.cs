using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Foothold.Rules;

public sealed partial class Json
{
    const int MaxDepth = 128;

    /// <summary>The characters that can't be written as they are. Hardly any text has one.</summary>
    static readonly SearchValues<char> escaped = SearchValues.Create([.. Enumerable.Range(0, ' ').Select(code => (char)code), '\\', '"']);

    /// <summary>Parses a JSON text. Throws a JsonException if it isn't well formed.</summary>
    public static Json Parse(string text)
    {
        var reader = new Utf8JsonReader(
            Encoding.UTF8.GetBytes(text),
            new JsonReaderOptions
            {
                MaxDepth = MaxDepth,
                CommentHandling = JsonCommentHandling.Skip,
                AllowTrailingCommas = true,
            }
        );
        if (!reader.Read())
            throw new JsonException("The text is empty.");
        try
        {
            var root = Read(ref reader);
            while (reader.Read())
            {
                // Anything but white space behind the root makes the reader throw
            }
            return root;
        }
        catch (InvalidOperationException e)
        {
            // An unpaired surrogate: the parser only notices it when the text is extracted
            throw new JsonException(e.Message, e);
        }
    }

    public static Json? TryParse(string text)
    {
        try
        {
            return Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// The text format that both sides send: every value is in quotes, members are separated by a comma and a space, elements
    /// by a comma alone. It is valid JSON.
    /// </summary>
    /// <remarks>The text is measured first, and written only once: the server does this with a whole village for every request.</remarks>
    public override string ToString() => string.Create(Measure(), this, static (to, tree) => tree.Write(ref to));

    /// <param name="alike">
    /// The same value of the element before, if there is one. Records in a list have the same keys and many of the same values, so
    /// they share these texts.
    /// </param>
    static Json Read(ref Utf8JsonReader reader, Json? alike = null)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var tree = new Json(Kind.Object) { keys = new(alike?.Count ?? 0), values = new(alike?.Count ?? 0) };
                var known = alike?.keys;
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var at = tree.Count;
                    if (at < known?.Count && reader.ValueTextEquals(known[at]))
                    {
                        reader.Read();
                        tree.keys.Add(known[at]);
                        tree.values.Add(Read(ref reader, alike!.values![at]));
                        continue;
                    }
                    // The records differ from here on
                    known = null;
                    var key = reader.GetString()!;
                    reader.Read();
                    tree[key] = Read(ref reader);
                }
                return tree;
            case JsonTokenType.StartArray:
                var list = NewArray();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(Read(ref reader, list.values!.LastOrDefault()));
                return list;
            case JsonTokenType.String:
                return alike is { kind: Kind.Text } && reader.ValueTextEquals(alike.text) ? alike.text : reader.GetString()!;
            default:
                return Encoding.UTF8.GetString(reader.ValueSpan);
        }
    }

    /// <summary>Returns the length of the text.</summary>
    int Measure()
    {
        if (kind is not (Kind.Object or Kind.Array))
            return MeasureQuoted(text);
        var length = 2 + Math.Max(0, Count - 1) * (kind == Kind.Object ? ", " : ",").Length;
        for (var i = 0; i < Count; i++)
            length += values![i].Measure() + (kind == Kind.Object ? MeasureQuoted(keys![i]) + 1 : 0);
        return length;
    }

    void Write(ref Span<char> to)
    {
        switch (kind)
        {
            case Kind.Object:
                Put(ref to, "{");
                for (var i = 0; i < Count; i++)
                {
                    if (i > 0)
                        Put(ref to, ", ");
                    Quote(ref to, keys![i]);
                    Put(ref to, ":");
                    values![i].Write(ref to);
                }
                Put(ref to, "}");
                break;
            case Kind.Array:
                Put(ref to, "[");
                for (var i = 0; i < Count; i++)
                {
                    if (i > 0)
                        Put(ref to, ",");
                    values![i].Write(ref to);
                }
                Put(ref to, "]");
                break;
            default:
                Quote(ref to, text);
                break;
        }
    }

    static void Put(ref Span<char> to, string text)
    {
        text.CopyTo(to);
        to = to[text.Length..];
    }

    static int MeasureQuoted(string text) =>
        2 + text.Length + (text.AsSpan().ContainsAny(escaped) ? text.Sum(letter => Escape(letter).Length - 1) : 0);

    static void Quote(ref Span<char> to, string text)
    {
        Put(ref to, "\"");
        if (text.AsSpan().ContainsAny(escaped))
            foreach (var letter in text)
                Put(ref to, Escape(letter));
        else
            Put(ref to, text);
        Put(ref to, "\"");
    }

    static string Escape(char letter) =>
        letter switch
        {
            '\\' or '"' => $"\\{letter}",
            '\b' => "\\b",
            '\t' => "\\t",
            '\n' => "\\n",
            '\f' => "\\f",
            '\r' => "\\r",
            < ' ' => $"\\u{(int)letter:x4}",
            _ => letter.ToString(),
        };
}
