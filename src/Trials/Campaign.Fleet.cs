namespace Foothold.Trials;

public sealed partial class Campaign
{
    static readonly Dictionary<int, int> noSkills = [];

    /// <summary>
    /// Fights the stages with ships alone: the best fleet for the command centre that a stage is made for, with skills that were bought
    /// as early as possible.
    /// </summary>
    public List<(string Name, Battles.Outcome Outcome)> FightWithoutArmy(string[] only)
    {
        var stages = rows.FindAll(row => IsAmong(row, only));
        var outcomes = battles.Fight([
            .. stages.Select(row => new Battles.Order(
                "U",
                Math.Max(LevelAfterTutorial, row.Whole("LV")),
                noSkills,
                Army: [],
                Field(row),
                Beach: "",
                Leads: false,
                Dice: 1
            )),
        ]);
        return [.. stages.Zip(outcomes, (row, outcome) => (NameOf(row), outcome))];
    }
}
