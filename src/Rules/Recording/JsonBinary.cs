using System.Globalization;

namespace Foothold.Rules;

/// <summary>
/// A tree in binary form: for each node a tag, followed by its number, text or children. The data comes from other players'
/// machines, so no size in it is ever trusted.
/// </summary>
public static class JsonBinary
{
    public const byte Array = 1;
    public const byte Object = 2;
    public const byte Text = 3;
    public const byte Int = 4;
    public const byte Double = 5;
    public const byte Bool = 6;
    public const byte Float = 7;

    const int MaxDepth = 16;
    const int MaxMembers = 100;
    const int MaxNodes = 1 << 20;

    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    public static void Write(Json node, BinaryWriter to)
    {
        if (!node.IsArray && !node.IsObject)
        {
            WriteValue(node.Text, to);
            return;
        }
        to.Write(node.IsArray ? Array : Object);
        to.Write(node.Count);
        for (var i = 0; i < node.Count; i++)
        {
            if (node.IsObject)
                to.Write(node.Keys[i]);
            Write(node[i], to);
        }
    }

    /// <summary>Writes a value, as a number only if reading it back gives the same text.</summary>
    static void WriteValue(string text, BinaryWriter to)
    {
        if (int.TryParse(text, plain, out var whole) && whole.ToString(plain) == text)
        {
            to.Write(Int);
            to.Write(whole);
        }
        else if (float.TryParse(text, plain, out var single) && single.ToString("G7", plain) == text)
        {
            to.Write(Float);
            to.Write(single);
        }
        else if (double.TryParse(text, plain, out var number) && number.ToString("G15", plain) == text)
        {
            to.Write(Double);
            to.Write(number);
        }
        else if (text is "true" or "false")
        {
            to.Write(Bool);
            to.Write(text == "true");
        }
        else
        {
            to.Write(Text);
            to.Write(text);
        }
    }

    /// <summary>Reads a tree. Throws an InvalidDataException if the bytes aren't one.</summary>
    public static Json Read(Stream from)
    {
        var nodes = 0;
        try
        {
            return Read(new(from), 0, ref nodes);
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            throw new InvalidDataException("A tree is truncated or has an impossible length", e);
        }
    }

    static Json Read(BinaryReader from, int depth, ref int nodes)
    {
        if (depth > MaxDepth || ++nodes > MaxNodes)
            throw new InvalidDataException("A tree is too large");
        switch (from.ReadByte())
        {
            case Array:
                var list = Json.NewArray();
                for (var left = Count(from, MaxNodes); left > 0; left--)
                    list.Add(Read(from, depth + 1, ref nodes));
                return list;
            case Object:
                var tree = Json.NewObject();
                for (var left = Count(from, MaxMembers); left > 0; left--)
                    tree[from.ReadString()] = Read(from, depth + 1, ref nodes);
                return tree;
            case Text:
                return from.ReadString();
            case Int:
                return from.ReadInt32();
            case Double:
                return from.ReadDouble().ToString("G15", plain);
            case Bool:
                return from.ReadBoolean();
            case Float:
                return from.ReadSingle().ToString("G7", plain);
            case var tag:
                throw new InvalidDataException($"Error deserializing JSON. Unknown tag: {tag}");
        }
    }

    static int Count(BinaryReader from, int max) =>
        from.ReadInt32() is >= 0 and var count && count <= max
            ? count
            : throw new InvalidDataException("A tree claims to have more children than are possible");
}
