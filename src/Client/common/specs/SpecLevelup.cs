namespace Foothold.Client;

public static class SpecLevelup
{
    static readonly SpecTable<LevelTable> table = new("SpecLevelup", json => new(json));

    public static void InitSpec() => _ = table.Content;

    public static int LevelOf(long experience) => table.Content.LevelOf(experience);

    /// <summary>The experience gained since the start of the level, and how much the whole level takes.</summary>
    public static (int Done, int Whole) Progress(int level, int experience) =>
        (experience - table.Content.ExperienceAt(level), table.Content.ExperienceToNext(level));
}
