using System.Reflection;

namespace Foothold.Workshop.Tables;

/// <summary>Rows that the code refers to by number are still what the code takes them for.</summary>
static class NumberLaws
{
    /// <summary>The columns with the words that identify a row.</summary>
    static readonly string[] identity = ["ex_type", "nation", "uniqueId"];

    public static readonly Law[] All =
    [
        For("SpecBuilding", typeof(BuildingId)),
        For("SpecUnit", typeof(UnitId)),
        For("SpecSkill", typeof(SkillId)),
    ];

    static Law For(string table, Type list) =>
        new(
            $"{table} has the rows that the code refers to by number",
            balance =>
                from number in list.GetFields()
                let words = number.GetCustomAttribute<RowAttribute>()!.Words
                let row = balance.Rows(table).FirstOrDefault(row => row.Whole("id") == (int)number.GetRawConstantValue()!)
                where row is null || !WordsOf(balance.Book.Table(table), row).IsSupersetOf(words)
                select (row ?? balance.Rows(table)[^1]).Fault(
                    $"{number.Name} in src/Rules/Tables/{list.Name}.cs is row {number.GetRawConstantValue()}, which must have {string.Join(" and ", words)}"
                )
        );

    static HashSet<string> WordsOf(Table table, Row row) =>
        [.. identity.Where(column => table.Column(column) is not null).Select(row.Text)];
}
