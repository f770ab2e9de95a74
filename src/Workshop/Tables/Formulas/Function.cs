using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>
/// The functions available in formulas. The game's own rules are functions, too, in content/tables/balance.txt.
/// </summary>
public sealed class Function(string[] parameters, Formula body)
{
    object Call(string name, object[] values, Scope caller)
    {
        if (values.Length != parameters.Length)
            throw new FormatException($"{name} takes {parameters.Length} values ({string.Join(", ", parameters)}), not {values.Length}");
        // Names that aren't parameters come from the calling row: its rank, its level
        var scope = new Scope(caller);
        for (var i = 0; i < values.Length; i++)
            scope[parameters[i]] = values[i];
        return body.Calculate(scope);
    }

    public static object Call(string name, Func<Scope, object>[] nodes, Scope scope)
    {
        // Only one of the two is evaluated, so the other may be invalid
        if (name == "if" && nodes.Length == 3)
            return nodes[Value.IsTrue(nodes[0](scope)) ? 1 : 2](scope);
        // The condition is evaluated for each row of the table
        if (name == "ids" && nodes.Length == 2)
            return nodes[0](scope) is Table table
                ? string.Join('|', table.Rows.Where(row => Value.IsTrue(nodes[1](row))).Select(row => row.Text("id")))
                : throw new FormatException("ids takes a table and a condition");
        var values = Array.ConvertAll(nodes, node => node(scope));
        return (name, values) switch
        {
            ("floor", [var number]) => Math.Floor(Value.Number(number)),
            ("ceiling", [var number]) => Math.Ceiling(Value.Number(number)),
            ("round", [var number]) => Math.Floor(Value.Number(number) + 0.5),
            ("min", [var a, var b]) => Math.Min(Value.Number(a), Value.Number(b)),
            ("max", [var a, var b]) => Math.Max(Value.Number(a), Value.Number(b)),
            ("tidy", [var number, var digits]) => Tidy(Value.Number(number), Value.Whole(digits)),
            ("sharp", [var number, var digits]) => Sharp(Value.Number(number), Value.Whole(digits)),
            ("lower", [var text]) => Value.Text(text).ToLowerInvariant(),
            ("dashed", [var text]) => Value.Text(text).ToLowerInvariant().Replace(' ', '-'),
            ("split", [var text]) => Array.ConvertAll(Value.Text(text).Split('|'), Value.Read),
            ("has", [var list, var one]) => Value.List(list).Contains(one),
            ("since", [var steps, var level]) => Since(Value.Text(steps), Value.Whole(level)),
            _ => scope.Find(name) is Function rule
                ? rule.Call(name, values, scope)
                : throw new FormatException($"no function {name} takes {values.Length} values"),
        };
    }

    /// <summary>Rounds to the first digits, so that a price is easy to read: 1234 becomes 1200.</summary>
    static double Tidy(double number, int digits)
    {
        if (number < Math.Pow(10, digits))
            return Math.Floor(number + 0.5);
        var step = Math.Pow(10, (int)Math.Log10(number) + 1 - digits);
        return Math.Floor(number / step) * step;
    }

    /// <summary>Rounds to this many significant digits.</summary>
    static double Sharp(double number, int digits) =>
        double.Parse(number.ToString($"E{digits - 1}", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>"2:1 6:3" is 1 from 2 on, 3 from 6 on, and 0 before.</summary>
    static double Since(string steps, int level)
    {
        var now = 0.0;
        foreach (var step in steps.Split(' '))
        {
            if (step.Split(':') is not [var from, var value])
                throw new FormatException($"\"{step}\" isn't \"level:value\"");
            if (Value.Whole(Value.Read(from)) <= level)
                now = Value.Number(Value.Read(value));
        }
        return now;
    }
}
