namespace Foothold.Rules;

/// <summary>A skill of a ship, which the player can order during a battle.</summary>
public class SkillRow : ArmedRow
{
    public int id;
    public int maxLevel;
    public bool showList;
    public string? uniqueId;
    public string? name;
    public string? desc;

    /// <summary>The number of skill parts for the step from level L to L + 1.</summary>
    public int[] numofparts;

    /// <summary>The energy for the first cast in a battle, the second and so on.</summary>
    public int[] costPenalty;

    public SkillRow(Json row)
    {
        id = row["id"].Int;
        showList = row["showList"].Bool;
        uniqueId = row.TextOrNull("uniqueId");
        maxLevel = row["maxLevel"].Int;
        name = row.TextOrNull("name");
        numofparts = row.Ints("numofparts");
        costPenalty = row.Ints("costPenalty");
        ReadWeapon(row, levels: 0);
        desc = row.TextOrNull("desc");
    }
}
