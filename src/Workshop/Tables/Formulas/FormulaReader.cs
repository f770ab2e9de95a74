using System.Globalization;
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

using Node = Func<Scope, object>;

/// <summary>
/// Parses formulas: + - * / ^ %, comparisons, "and", "or", lists [1, 2], ranges 1..9, list[2], row.column and functions.
/// </summary>
public sealed partial class FormulaReader
{
    static readonly string[][] ranks =
    [
        ["or"],
        ["and"],
        ["=", "<>", "<", ">", "<=", ">="],
        [".."],
        ["+", "-"],
        ["*", "/"],
    ];

    readonly string text;
    readonly string[] words;
    readonly HashSet<string> names = [];
    int at;

    public FormulaReader(string text)
    {
        this.text = text;
        var found = Word().Matches(text);
        if (found.Sum(match => match.Length) < text.TrimEnd().Length)
            throw new FormatException($"\"{text}\" has a character that formulas don't understand");
        words = [.. found.Select(match => match.Value.Trim()), ""];
    }

    public Formula Read() => new(ReadWhole(), names);

    Node ReadWhole()
    {
        var node = ReadRank(0);
        return words[at].Length == 0 ? node : throw new FormatException($"\"{words[at]}\" isn't expected in \"{text}\"");
    }

    /// <summary>A text with formulas in braces, optionally with a format: "unit{id:00}".</summary>
    public static Formula ReadText(string cell)
    {
        var parts = new List<Node>();
        var names = new HashSet<string>();
        for (int from = 0, open; from < cell.Length; )
        {
            open = NextPlace(cell, from);
            var plain = open < 0 ? cell[from..] : cell[from..open];
            if (plain.Length > 0)
                parts.Add(_ => plain);
            if (open < 0)
                break;
            var close = cell.IndexOf('}', open);
            if (close < 0)
                throw new FormatException($"a brace is left open in \"{cell}\"");
            var inner = cell[(open + 1)..close].Split(':', 2);
            var reader = new FormulaReader(inner[0]);
            var node = reader.ReadWhole();
            var format = inner.ElementAtOrDefault(1);
            names.UnionWith(reader.names);
            parts.Add(scope => Value.Text(node(scope), format));
            from = close + 1;
        }
        return new(scope => string.Concat(parts.Select(part => (string)part(scope))), names);
    }

    /// <summary>The next brace that begins a formula; "{0}" is a placeholder for the game.</summary>
    public static int NextPlace(string cell, int from) => Place().Match(cell, from) is { Success: true, Index: var open } ? open : -1;

    Node ReadRank(int rank)
    {
        if (rank == ranks.Length)
            return ReadSign();
        var left = ReadRank(rank + 1);
        while (ranks[rank].Contains(words[at]))
        {
            var sign = words[at++];
            left = Join(sign, left, ReadRank(rank + 1));
        }
        return left;
    }

    static Node Join(string sign, Node a, Node b)
    {
        Node Count(Func<double, double, double> join) => scope => join(Value.Number(a(scope)), Value.Number(b(scope)));
        Node Compare(Func<double, double, bool> fits) => scope => fits(Value.Number(a(scope)), Value.Number(b(scope)));
        return sign switch
        {
            "or" => scope => Value.Is(a(scope)) || Value.Is(b(scope)),
            "and" => scope => Value.Is(a(scope)) && Value.Is(b(scope)),
            "=" => scope => a(scope).Equals(b(scope)),
            "<>" => scope => !a(scope).Equals(b(scope)),
            "<" => Compare((x, y) => x < y),
            ">" => Compare((x, y) => x > y),
            "<=" => Compare((x, y) => x <= y),
            ">=" => Compare((x, y) => x >= y),
            ".." => scope => Run(Value.Whole(a(scope)), Value.Whole(b(scope))),
            "+" => Count((x, y) => x + y),
            "-" => Count((x, y) => x - y),
            "*" => Count((x, y) => x * y),
            _ => Count((x, y) => x / y),
        };
    }

    static object[] Run(int from, int to) =>
        [.. Enumerable.Range(from, Math.Max(0, to - from + 1)).Select(number => (object)(double)number)];

    Node ReadSign()
    {
        if (words[at] == "-")
        {
            at++;
            var positive = ReadSign();
            return scope => -Value.Number(positive(scope));
        }
        var node = ReadSteps(ReadAtom());
        if (words[at] != "^")
            return node;
        at++;
        var power = ReadSign();
        return scope => Math.Pow(Value.Number(node(scope)), Value.Number(power(scope)));
    }

    Node ReadSteps(Node from)
    {
        while (words[at] is "[" or ".")
        {
            var whole = from;
            if (words[at++] == ".")
            {
                var column = words[at++];
                from = scope => whole(scope) is Row row ? row[column] : throw new FormatException($"only a row has a \"{column}\"");
            }
            else
            {
                var place = ReadRank(0);
                Expect("]");
                from = scope =>
                    whole(scope) is var value && value is Table client
                        ? client.Find(Value.Text(place(scope)))
                        : Pick(Value.List(value), Value.Whole(place(scope)));
            }
        }
        return from;
    }

    static object Pick(IReadOnlyList<object> list, int place) =>
        place >= 1 && place <= list.Count ? list[place - 1] : throw new FormatException($"a list of {list.Count} has no place {place}");

    Node ReadAtom()
    {
        var word = words[at++];
        if (word == "(")
        {
            var inner = ReadRank(0);
            Expect(")");
            return inner;
        }
        if (word == "[")
        {
            var all = ReadUntil("]");
            return scope => all.Select(one => one(scope)).ToArray();
        }
        if (word.StartsWith('"'))
            return _ => word[1..^1];
        if (word.Length > 0 && char.IsAsciiDigit(word[0]))
        {
            object number = double.Parse(word.TrimEnd('%'), CultureInfo.InvariantCulture) / (word.EndsWith('%') ? 100 : 1);
            return _ => number;
        }
        if (word.Length == 0 || !char.IsAsciiLetter(word[0]))
            throw new FormatException($"\"{text}\" isn't complete");
        if (words[at] == "(")
        {
            at++;
            var values = ReadUntil(")");
            return scope => Function.Call(word, values, scope);
        }
        names.Add(word);
        return word is "true" or "false" ? _ => word == "true" : scope => scope[word];
    }

    Node[] ReadUntil(string end)
    {
        var all = new List<Node>();
        while (words[at] != end)
        {
            all.Add(ReadRank(0));
            if (words[at] != end)
                Expect(",");
        }
        at++;
        return [.. all];
    }

    void Expect(string word)
    {
        if (words[at++] != word)
            throw new FormatException($"\"{text}\" lacks a \"{word}\"");
    }

    [GeneratedRegex(@"\{(?!\d+\})")]
    private static partial Regex Place();

    [GeneratedRegex("""\s*("[^"]*"|\d+(\.\d+)?%?|[A-Za-z]\w*|\.\.|<>|<=|>=|[-+*/^=<>()\[\],.])""")]
    private static partial Regex Word();
}
