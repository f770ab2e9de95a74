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
    public override string ToString()
    {
        var to = new StringBuilder();
        Write(to);
        return to.ToString();
    }

    static Json Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var tree = NewObject();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = reader.GetString()!;
                    reader.Read();
                    tree[key] = Read(ref reader);
                }
                return tree;
            case JsonTokenType.StartArray:
                var list = NewArray();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(Read(ref reader));
                return list;
            case JsonTokenType.String:
                return reader.GetString()!;
            default:
                return Encoding.UTF8.GetString(reader.ValueSpan);
        }
    }

    void Write(StringBuilder to)
    {
        switch (kind)
        {
            case Kind.Object:
                to.Append('{');
                for (var i = 0; i < Count; i++)
                {
                    if (i > 0)
                        to.Append(", ");
                    Quote(to, keys![i]);
                    to.Append(':');
                    values![i].Write(to);
                }
                to.Append('}');
                break;
            case Kind.Array:
                to.Append('[');
                for (var i = 0; i < Count; i++)
                {
                    if (i > 0)
                        to.Append(',');
                    values![i].Write(to);
                }
                to.Append(']');
                break;
            default:
                Quote(to, text);
                break;
        }
    }

    static void Quote(StringBuilder to, string text)
    {
        if (!text.AsSpan().ContainsAny(escaped))
        {
            to.Append('"').Append(text).Append('"');
            return;
        }
        to.Append('"');
        foreach (var letter in text)
            _ = letter switch
            {
                '\\' or '"' => to.Append('\\').Append(letter),
                '\b' => to.Append("\\b"),
                '\t' => to.Append("\\t"),
                '\n' => to.Append("\\n"),
                '\f' => to.Append("\\f"),
                '\r' => to.Append("\\r"),
                < ' ' => to.Append($"\\u{(int)letter:x4}"),
                _ => to.Append(letter),
            };
        to.Append('"');
    }
}
