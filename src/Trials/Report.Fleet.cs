namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>Tests whether ships make the army superfluous.</summary>
    void WriteFleet(string[] only)
    {
        var fleet = new Fleet(balance, battles);
        var stages = fleet.FightStages(only);
        Write(
            $"""
            SHIPS ALONE: how much of each base the best fleet destroys, and its stars, with the command centre that the stage is made for.
            All skills are at their highest level, because they can be bought early
            """
        );
        foreach (var (name, outcome) in stages)
            Write($"  {name, -24} {Percent(outcome.Destroyed), 3} %   {outcome.Stars}");
        Write($"");
        Judge("no fleet wins a stage without an army", stages, stage => stage.Outcome.Stars > 0, stage => stage.Name);
        if (only.Length > 0)
            return;
        var raids = fleet.Raid();
        Write($"The same in raids on the six neighbours of each level");
        foreach (var (level, outcomes) in raids)
            Write($"  {level, 2}   {string.Join("   ", outcomes.Select(one => $"{Percent(one.Destroyed), 3} %"))}");
        Write($"");
        Judge(
            "no fleet wins a raid without an army",
            raids,
            raid => Array.Exists(raid.Outcomes, one => one.Stars > 0),
            raid => $"level {raid.Level}"
        );
    }
}
