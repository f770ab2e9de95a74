using System.Collections;
using System.Globalization;

namespace Foothold.Rules;

/// <summary>
/// The tree for players, tables and answers. Every value is stored as text and converted on reading: a text that isn't an
/// integer reads as 0. A missing key reads as empty (0, ""), and writing through it creates it. Records are shared by
/// reference, so everyone holding one sees every later change. Most fields have a name, a type and an explanation in the
/// folder Records.
/// </summary>
public sealed partial class Json : IRecord, IEnumerable<Json>
{
    enum Kind
    {
        Missing,
        Text,
        Object,
        Array,
    }

    const int MaxScannedKeys = 32;

    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    Kind kind;
    string text = "";
    List<string>? keys;

    /// <summary>The index of each key, for objects so large that a linear search would be slow.</summary>
    Dictionary<string, int>? indexes;
    List<Json>? values;

    // Only for missing values: where they will be attached once something is written to them
    Json? parent;
    string? parentKey;

    Json(Kind kind, string text = "")
    {
        this.kind = kind;
        this.text = text;
    }

    public static Json NewObject() => new(Kind.Object) { keys = [], values = [] };

    public static Json NewArray() => new(Kind.Array) { values = [] };

    public static Json NewArray(IEnumerable<Json> elements) => new(Kind.Array) { values = [.. elements] };

    public bool Exists => kind != Kind.Missing;
    public bool IsObject => kind == Kind.Object;
    public bool IsArray => kind == Kind.Array;

    /// <summary>The number of elements in an array or members in an object.</summary>
    public int Count => values?.Count ?? 0;

    public IReadOnlyList<string> Keys => keys ?? (IReadOnlyList<string>)[];

    public string Text => kind is Kind.Object or Kind.Array ? "" : text;
    public int Int => int.TryParse(Text, NumberStyles.AllowLeadingSign, plain, out var number) ? number : 0;
    public long Long => long.TryParse(Text, NumberStyles.AllowLeadingSign, plain, out var number) ? number : 0;
    public double Double => double.TryParse(Text, NumberStyles.Float, plain, out var number) ? number : 0;
    public float Float => float.TryParse(Text, NumberStyles.Float, plain, out var number) ? number : 0;

    /// <summary>"false" in any letter case and the empty text are false; everything else is true, even the number 0.</summary>
    public bool Bool => Text.Length > 0 && !Text.Equals("false", StringComparison.OrdinalIgnoreCase);

    public static implicit operator Json(string value) => new(Kind.Text, value);

    public static implicit operator Json(int value) => new(Kind.Text, value.ToString(plain));

    public static implicit operator Json(long value) => new(Kind.Text, value.ToString(plain));

    public static implicit operator Json(float value) => new(Kind.Text, value.ToString(plain));

    public static implicit operator Json(double value) => new(Kind.Text, value.ToString(plain));

    public static implicit operator Json(bool value) => new(Kind.Text, value ? "true" : "false");

    /// <summary>The value of a key; never null. A missing one is created when it is written to.</summary>
    public Json this[string key]
    {
        get => Find(key) is var at and >= 0 ? values![at] : new(Kind.Missing) { parent = this, parentKey = key };
        set
        {
            Become(Kind.Object);
            if (keys is null)
                throw new InvalidOperationException($"A value can't be stored as \"{key}\": this isn't an object.");
            // A placeholder has no value to store
            if (!value.Exists)
                value = "";
            if (Find(key) is var at and >= 0)
            {
                values![at] = value;
                return;
            }
            indexes?.Add(key, keys.Count);
            keys.Add(key);
            values!.Add(value);
        }
    }

    /// <summary>The element of an array or the value of an object at this position.</summary>
    public Json this[int at]
    {
        get => at >= 0 && at < Count ? values![at] : new(Kind.Missing);
        set => values![at] = value;
    }

    public bool Has(string key) => Find(key) >= 0;

    /// <summary>
    /// Returns this value if it is an array. A missing value becomes an empty array; anything else gives null.
    /// </summary>
    public Json? AsArray()
    {
        Become(Kind.Array);
        return kind == Kind.Array ? this : null;
    }

    public void Add(Json element)
    {
        Become(Kind.Array);
        if (kind != Kind.Array)
            throw new InvalidOperationException("Elements can only be added to an array.");
        values!.Add(element);
    }

    public bool Remove(string key)
    {
        var at = Find(key);
        if (at >= 0)
            RemoveAt(at);
        return at >= 0;
    }

    /// <summary>Removes this exact element, not an equal one.</summary>
    public bool Remove(Json element)
    {
        var at = values?.FindIndex(value => ReferenceEquals(value, element)) ?? -1;
        if (at >= 0)
            RemoveAt(at);
        return at >= 0;
    }

    public void RemoveAt(int at)
    {
        values!.RemoveAt(at);
        keys?.RemoveAt(at);
        indexes = null;
    }

    public Json Copy() =>
        new(kind, text)
        {
            keys = keys is null ? null : [.. keys],
            values = values is null ? null : [.. values.Select(value => value.Copy())],
        };

    public IEnumerator<Json> GetEnumerator() => (values ?? []).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int Find(string key)
    {
        if (keys is not { Count: > MaxScannedKeys })
            return keys?.IndexOf(key) ?? -1;
        // Several threads may be reading the same tree
        if (indexes is not { } all)
        {
            all = new(keys.Count);
            for (var i = 0; i < keys.Count; i++)
                all.Add(keys[i], i);
            indexes = all;
        }
        return all.GetValueOrDefault(key, -1);
    }

    /// <summary>
    /// Turns a missing value into a real one, because something is being written to it: attaches it where it was looked for.
    /// </summary>
    void Become(Kind wanted)
    {
        if (kind != Kind.Missing)
            return;
        kind = wanted;
        values = [];
        if (wanted == Kind.Object)
            keys = [];
        // Something else may have been written there in the meantime: from now on, both refer to the same value
        if (parentKey is not null && parent!.Find(parentKey) is var at and >= 0 && parent.values![at] is var other && other.kind == wanted)
        {
            keys = other.keys;
            values = other.values;
        }
        else if (parentKey is not null)
            parent![parentKey] = this;
        parent = null;
        parentKey = null;
    }
}
