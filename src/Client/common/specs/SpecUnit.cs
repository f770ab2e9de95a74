namespace Foothold.Client;

public abstract partial class SpecUnit : UnitTable
{
    public class PartClass
    {
        public int id;
        public int num;
    }

    /// <summary>The row, plus what only the client reads.</summary>
    public sealed partial class Info : UnitRow
    {
        /// <summary>By step: the up to four parts it can require.</summary>
        public Dictionary<int, PartClass[]> partsId = [];

        public Info(Json row)
            : base(row)
        {
            for (var step = 0; step < row["p_id1"].Count; step++)
                partsId[step] =
                [
                    .. Enumerable
                        .Range(1, 4)
                        .Select(slot => new PartClass { id = row[$"p_id{slot}"][step].Int, num = row[$"p_cnt{slot}"][step].Int }),
                ];
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecUnit", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetAllSpecs() => table.Content;

    /// <summary>The first row stands in for an unknown unit.</summary>
    public static Info GetSpecWithId(int specId) => Array.Find(table.Content, row => row.id == specId) ?? table.Content[0];
}
