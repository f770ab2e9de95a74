using System.Globalization;
using System.Text.RegularExpressions;

namespace Foothold.Workshop.Tables;

using Node = Func<Scope, object>;

/// <summary>
/// Parses formulas: + - * / ^ %, comparisons, "and", "or", lists [1, 2], ranges 1..9, list[2], row.column and functions.
/// </summary>
public sealed partial class FormulaReader
{
    static readonly string[][] precedence =
    [
        ["or"],
        ["and"],
        ["=", "<>", "<", ">", "<=", ">="],
        [".."],
        ["+", "-"],
        ["*", "/"],
    ];

    readonly string text;
    readonly string[] tokens;
    readonly HashSet<string> names = [];
    int at;

    public FormulaReader(string text)
    {
        this.text = text;
        var found = Token().Matches(text);
        if (found.Sum(match => match.Length) < text.TrimEnd().Length)
            throw new FormatException($"\"{text}\" has a character that formulas don't understand");
        tokens = [.. found.Select(match => match.Value.Trim()), ""];
    }

    public Formula Read() => new(ReadWhole(), names);

    Node ReadWhole()
    {
        var node = ReadOperators(0);
        return tokens[at].Length == 0 ? node : throw new FormatException($"\"{tokens[at]}\" isn't expected in \"{text}\"");
    }

    /// <summary>A text with formulas in braces, optionally with a format: "unit{id:00}".</summary>
    public static Formula ReadText(string cell)
    {
        var parts = new List<Node>();
        var names = new HashSet<string>();
        for (int from = 0, open; from < cell.Length; )
        {
            open = FindPlaceholder(cell, from);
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
    public static int FindPlaceholder(string cell, int from) =>
        Placeholder().Match(cell, from) is { Success: true, Index: var open } ? open : -1;

    Node ReadOperators(int level)
    {
        if (level == precedence.Length)
            return ReadUnary();
        var left = ReadOperators(level + 1);
        while (precedence[level].Contains(tokens[at]))
        {
            var operation = tokens[at++];
            left = Combine(operation, left, ReadOperators(level + 1));
        }
        return left;
    }

    static Node Combine(string operation, Node a, Node b)
    {
        Node Calculate(Func<double, double, double> join) => scope => join(Value.Number(a(scope)), Value.Number(b(scope)));
        Node Compare(Func<double, double, bool> compare) => scope => compare(Value.Number(a(scope)), Value.Number(b(scope)));
        return operation switch
        {
            "or" => scope => Value.IsTrue(a(scope)) || Value.IsTrue(b(scope)),
            "and" => scope => Value.IsTrue(a(scope)) && Value.IsTrue(b(scope)),
            "=" => scope => a(scope).Equals(b(scope)),
            "<>" => scope => !a(scope).Equals(b(scope)),
            "<" => Compare((x, y) => x < y),
            ">" => Compare((x, y) => x > y),
            "<=" => Compare((x, y) => x <= y),
            ">=" => Compare((x, y) => x >= y),
            ".." => scope => Range(Value.Whole(a(scope)), Value.Whole(b(scope))),
            "+" => Calculate((x, y) => x + y),
            "-" => Calculate((x, y) => x - y),
            "*" => Calculate((x, y) => x * y),
            _ => Calculate((x, y) => x / y),
        };
    }

    static object[] Range(int from, int to) =>
        [.. Enumerable.Range(from, Math.Max(0, to - from + 1)).Select(number => (object)(double)number)];

    Node ReadUnary()
    {
        if (tokens[at] == "-")
        {
            at++;
            var positive = ReadUnary();
            return scope => -Value.Number(positive(scope));
        }
        var node = ReadAccess(ReadOperand());
        if (tokens[at] != "^")
            return node;
        at++;
        var power = ReadUnary();
        return scope => Math.Pow(Value.Number(node(scope)), Value.Number(power(scope)));
    }

    Node ReadAccess(Node from)
    {
        while (tokens[at] is "[" or ".")
        {
            var whole = from;
            if (tokens[at++] == ".")
            {
                var column = tokens[at++];
                from = scope => whole(scope) is Row row ? row[column] : throw new FormatException($"only a row has a \"{column}\"");
            }
            else
            {
                var place = ReadOperators(0);
                Expect("]");
                from = scope =>
                    whole(scope) is var value && value is Table table
                        ? table.Find(Value.Text(place(scope)))
                        : Pick(Value.List(value), Value.Whole(place(scope)));
            }
        }
        return from;
    }

    static object Pick(IReadOnlyList<object> list, int place) =>
        place >= 1 && place <= list.Count ? list[place - 1] : throw new FormatException($"a list of {list.Count} has no place {place}");

    Node ReadOperand()
    {
        var token = tokens[at++];
        if (token == "(")
        {
            var inner = ReadOperators(0);
            Expect(")");
            return inner;
        }
        if (token == "[")
        {
            var all = ReadUntil("]");
            return scope => all.Select(one => one(scope)).ToArray();
        }
        if (token.StartsWith('"'))
            return _ => token[1..^1];
        if (token.Length > 0 && char.IsAsciiDigit(token[0]))
        {
            object number = double.Parse(token.TrimEnd('%'), CultureInfo.InvariantCulture) / (token.EndsWith('%') ? 100 : 1);
            return _ => number;
        }
        if (token.Length == 0 || !char.IsAsciiLetter(token[0]))
            throw new FormatException($"\"{text}\" isn't complete");
        if (tokens[at] == "(")
        {
            at++;
            var values = ReadUntil(")");
            return scope => Function.Call(token, values, scope);
        }
        names.Add(token);
        return token is "true" or "false" ? _ => token == "true" : scope => scope[token];
    }

    Node[] ReadUntil(string end)
    {
        var all = new List<Node>();
        while (tokens[at] != end)
        {
            all.Add(ReadOperators(0));
            if (tokens[at] != end)
                Expect(",");
        }
        at++;
        return [.. all];
    }

    void Expect(string token)
    {
        if (tokens[at++] != token)
            throw new FormatException($"\"{text}\" lacks a \"{token}\"");
    }

    [GeneratedRegex(@"\{(?!\d+\})")]
    private static partial Regex Placeholder();

    [GeneratedRegex("""\s*("[^"]*"|\d+(\.\d+)?%?|[A-Za-z]\w*|\.\.|<>|<=|>=|[-+*/^=<>()\[\],.])""")]
    private static partial Regex Token();
}
