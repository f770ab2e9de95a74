using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>One number in a table, by the row's id and the column's name. Where each level has its own, all get this one.</summary>
sealed record TableChange(string Table, string Id, string Column, string Value)
{
    public static TableChange Read(Words line) =>
        new(line.Text("The table"), line.Text("The row's id"), line.Text("The column"), line.Text("The value"));

    public void Apply(Json rows)
    {
        var row = rows.Has(Id)
            ? rows[Id]
            : rows.FirstOrDefault(row => row["id"].Text == Id) ?? throw new JourneyFailure($"{Table} has no row {Id}.");
        // What is 0 in a row is left out there
        var columns = rows.SelectMany(other => other.Keys).Distinct();
        if (!columns.Contains(Column))
            throw new JourneyFailure($"{Table} has no column {Column}. There are {string.Join(", ", columns)}.");
        row[Column] = row[Column].IsArray ? Json.NewArray(row[Column].Select(_ => (Json)Value)) : Value;
    }
}
