namespace Foothold.Workshop.Tables;

/// <summary>
/// Calculates a value from other columns of the row. "=hp * 2" is a formula, and so is "Icon_{id:00}", a text with
/// placeholders.
/// </summary>
public sealed class Formula(Func<Scope, object> calculate, HashSet<string> names)
{
    static readonly Dictionary<string, Formula> known = [];

    public object Calculate(Scope scope) => calculate(scope);

    public bool Mentions(string name) => names.Contains(name);

    /// <summary>Null for a plain cell. "{0}" in a text is left alone: the game fills it in.</summary>
    public static Formula? Of(string cell)
    {
        if (!cell.StartsWith('=') && FormulaReader.FindPlaceholder(cell, 0) < 0)
            return null;
        lock (known)
        {
            if (!known.TryGetValue(cell, out var formula))
            {
                formula = cell[0] == '=' ? new FormulaReader(cell[1..]).Read() : FormulaReader.ReadText(cell);
                known.Add(cell, formula);
            }
            return formula;
        }
    }
}
