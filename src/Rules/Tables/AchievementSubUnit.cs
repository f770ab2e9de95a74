namespace Foothold.Rules;

/// <summary>One grade of a goal.</summary>
public sealed class AchievementSubUnit(Json row)
{
    public readonly int grade = row["grade"].Int;
    public readonly int count = row["count"].Int;
    public readonly string count_type = row["cntype"].Text;
    public readonly string icon = row["Icon"].Text;
    public readonly string prevalparam = row["prevalparam"].Text;
    public readonly string reftype = row["win_att"].Text;

    /// <summary>The reward list with its gems or goods.</summary>
    public readonly string rwdGIgrd = row["rwdGIgrd"].Text;

    /// <summary>The reward list with its experience.</summary>
    public readonly string rwdexpgrd = row["rwdexpgrd"].Text;
    public readonly string titleKey = row["titlekey"].Text;
    public readonly string descKey = row["desckey"].Text;
}
