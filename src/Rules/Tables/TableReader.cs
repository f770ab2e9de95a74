namespace Foothold.Rules;

/// <summary>
/// How table rows are parsed. An array by level has one entry per level; if it is missing, all entries are zero. Lists of
/// numbers are written as one text, separated by "|".
/// </summary>
public static class TableReader
{
    /// <summary>Reads a table of rows, which is an array, or an object whose member names don't matter.</summary>
    public static T[] Rows<T>(Json table, Func<Json, T> read) => [.. table.Select(read)];

    /// <summary>Reads a table of rows by their numbers. If a number occurs twice, the first row counts.</summary>
    public static Dictionary<int, T> ById<T>(Json table, Func<Json, T> read) =>
        table.DistinctBy(row => row["id"].Int).ToDictionary(row => row["id"].Int, read);

    /// <summary>Reads a table whose rows are arranged in groups.</summary>
    public static T[] Groups<T>(Json table, Func<Json, T> read) =>
        [.. table.SelectMany(group => group.IsArray ? group : throw new FormatException("A group of rows isn't an array.")).Select(read)];

    public static string? TextOrNull(this Json row, string key) => row.Has(key) ? row[key].Text : null;

    /// <summary>Reads an enum value, from its exact name or its number.</summary>
    public static T EnumOf<T>(this Json row, string key)
        where T : struct, Enum => Enum.Parse<T>(row[key].Text);

    /// <summary>Reads an enum value that a row may leave out or leave empty.</summary>
    public static T EnumOf<T>(this Json row, string key, T absent)
        where T : struct, Enum => row[key].Text.Length > 0 ? row.EnumOf<T>(key) : absent;

    public static int[] Ints(this Json row, string key) => [.. row[key].Select(cell => cell.Int)];

    public static int[] Ints(this Json row, string key, int levels) => row[key].Count == 0 ? new int[levels] : row.Ints(key);

    public static float[] Floats(this Json row, string key) => [.. row[key].Select(cell => cell.Float)];

    public static float[] Floats(this Json row, string key, int levels) => row[key].Count == 0 ? new float[levels] : row.Floats(key);

    /// <summary>Reads several numbers, such as "3|5|8". Any part that isn't an integer invalidates the table.</summary>
    public static int[] Split(string text, params char[] between) =>
        [
            .. text.Split(between.Length == 0 ? ['|'] : between)
                .Select(piece => int.Parse(piece, System.Globalization.CultureInfo.InvariantCulture)),
        ];

    /// <summary>Whether a row applies to this nation: "C" is common to all of them.</summary>
    public static bool Fits(string? rowNation, string nation) =>
        rowNation is not null && (rowNation.Contains('C') || rowNation.Contains(nation, StringComparison.Ordinal));

    public static int[] SplitOrEmpty(this Json row, string key) => row.Has(key) ? Split(row[key].Text) : [];

    /// <summary>
    /// How many of each required part a level costs: slot k is stored under key k, and slots without counts are left out.
    /// </summary>
    internal static Dictionary<int, int[]> PartCounts(this Json row, int slots, int levels) =>
        Enumerable
            .Range(0, slots)
            .Where(slot => row.Has($"p_cnt{slot + 1}"))
            .ToDictionary(slot => slot, slot => row.Ints($"p_cnt{slot + 1}", levels));

    /// <summary>Returns the entry at an index, or the last one if the index is beyond the end.</summary>
    public static T At<T>(this T[] levels, int index)
        where T : struct => levels.Length == 0 ? default : levels[Math.Clamp(index, 0, levels.Length - 1)];
}
