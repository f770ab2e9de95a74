using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>
/// One number in a table, by the row's id and the column's name. If each level has its own, all of them get this one.
/// </summary>
sealed record TableChange(string Table, string Id, string Column, string Value)
{
    public static TableChange Read(Words line) =>
        new(line.Text("The table"), line.Text("The row's id"), line.Text("The column"), line.Text("The value"));

    public void Apply(Json rows)
    {
        var row = rows.Has(Id)
            ? rows[Id]
            : rows.FirstOrDefault(row => row["id"].Text == Id) ?? throw new JourneyException($"{Table} has no row {Id}.");
        // Columns that are 0 are left out of a row
        var columns = rows.SelectMany(other => other.Keys).Distinct();
        if (!columns.Contains(Column))
            throw new JourneyException($"{Table} has no column {Column}. There are {string.Join(", ", columns)}.");
        row[Column] = row[Column].IsArray ? Json.NewArray(row[Column].Select(_ => (Json)Value)) : Value;
    }
}
