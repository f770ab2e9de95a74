namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>Tests whether ships make the army superfluous.</summary>
    void WriteFleet(string[] only)
    {
        var stages = new Campaign(balance, battles, []).FightWithoutArmy(only);
        Write(
            $"""
            SHIPS ALONE: how much of each base the best fleet destroys for players with the command centre that the stage is made for,
            and its stars. All skills are at their highest level, because they can be bought early
            """
        );
        foreach (var (name, outcome) in stages)
            Write($"  {name, -24} {Percent(outcome.Destroyed), 3} %   {outcome.Stars}");
        Write($"");
        Judge("no fleet wins a stage without an army", stages, stage => stage.Outcome.Stars > 0, stage => stage.Name);
    }
}
