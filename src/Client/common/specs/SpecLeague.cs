namespace Foothold.Client;

public abstract partial class SpecLeague : LeagueTable
{
    public sealed class Info(Json row) : LeagueRow(row);

    static readonly SpecTable<Info[]> table = new("SpecLeague", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info? GetSpecWithId(int specId)
    {
        Log.Debug($"specId : {specId}");
        return specId > HighestDivision ? null : table.Content[specId];
    }

    public static Info?[] GetSpecWithId(int[] specID) => [.. specID.Select(GetSpecWithId)];

    /// <summary>Returns the three divisions of the league that a division belongs to.</summary>
    public static Info?[] GetLeagueBonusInfo(int specId)
    {
        if (specId == 0)
            return [];
        var last = LeagueOf(specId) * Divisions;
        return GetSpecWithId([last - 2, last - 1, last]);
    }

    public static int GetSpecMedal(int score) => OfMedals(table.Content, score);
}
