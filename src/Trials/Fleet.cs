namespace Foothold.Trials;

/// <summary>Attacks with ships alone: the best fleet that a command centre allows, with skills that were bought as early as possible.</summary>
public sealed class Fleet(BalanceModel balance, Battles battles)
{
    static readonly Dictionary<int, int> noSkills = [];

    /// <summary>Fights the stages, each with the command centre that it is made for.</summary>
    public (string Name, Battles.Outcome Outcome)[] FightStages(string[] only)
    {
        var stages = Campaign.Rows(balance).FindAll(row => Campaign.IsAmong(row, only));
        var outcomes = battles.Fight([
            .. stages.Select(row => Order(Math.Max(Campaign.LevelAfterTutorial, row.Whole("LV")), Campaign.Field(row))),
        ]);
        return [.. stages.Zip(outcomes, (row, outcome) => (Campaign.NameOf(row), outcome))];
    }

    /// <summary>Raids the neighbours of every level, with the same command centre as theirs.</summary>
    public (int Level, Battles.Outcome[] Outcomes)[] Raid()
    {
        int[] levels = [.. Enumerable.Range(Campaign.LevelAfterTutorial, BalanceModel.MaxLevel - 1)];
        var outcomes = battles.Fight([
            .. from level in levels
            from which in Enumerable.Range(1, Raids.Neighbours)
            select Order(level, $"field neighbour {level} {which}"),
        ]);
        return [.. levels.Zip(outcomes.Chunk(Raids.Neighbours))];
    }

    static Battles.Order Order(int centre, string field) => new("U", centre, noSkills, Army: [], field, Beach: "", Leads: false, Dice: 1);
}
