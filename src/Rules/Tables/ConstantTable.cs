namespace Foothold.Rules;

/// <summary>The named constants of the game.</summary>
public abstract class ConstantTable
{
    public const int HighestNavalbase = 7;

    public class InfoHq
    {
        public int val1;
        public int val2;
        public int val3;
        public int val4;
    }

    public class InfoUnit
    {
        public int val1;
        public int val2;
        public int val3;
    }

    public class InfoNavalbase
    {
        public int val1;
    }

    /// <summary>
    /// The values for each level of the command centre: highest army room, fleet energy, squads, full army room.
    /// </summary>
    public static InfoHq[] ReadHq(Json table) =>
        Levels(
            BuildingTable.HighestLevel,
            level => table[$"hq_capa_{level}"],
            row => new InfoHq
            {
                val1 = row["val1"].Int,
                val2 = row["val2"].Int,
                val3 = row["val3"].Int,
                val4 = row["val4"].Int,
            }
        );

    /// <summary>The room of one squad at each level of army room, and the price of that level.</summary>
    public static InfoUnit[] ReadUnit(Json table) =>
        Levels(
            BuildingTable.HighestLevel,
            level => table[$"unit_capa_{level}"],
            row => new InfoUnit { val2 = row["val2"].Int, val3 = row["val3"].Int }
        );

    /// <summary>The number of berths at each level of the naval base.</summary>
    public static InfoNavalbase[] ReadNavalbase(Json table) =>
        Levels(HighestNavalbase, level => table[$"naval_lv_{level}"], row => new InfoNavalbase { val1 = row["val1"].Int });

    /// <summary>The daily gifts for coming back, by day.</summary>
    public static Goods[] ReadGifts(Json table, string nation) =>
        [
            .. Enumerable
                .Range(1, table["visit_reward_max"]["val1"].Int)
                .Select(day => Goods.Gift(table[$"visit_reward{day}"][nation == "U" ? "val1" : "val2"].Text)),
        ];

    static T[] Levels<T>(int highest, Func<int, Json> row, Func<Json, T> read)
        where T : new() => [new T(), .. Enumerable.Range(1, highest).Select(level => read(row(level)))];
}
