namespace Foothold.Client;

public abstract partial class SpecShip
{
    public static int specCount => table.IsLoaded ? table.Content.Length : -1;

    /// <summary>
    /// Returns the skills that a ship has at a level. For each, the array holds the skill's level and the ship's id.
    /// </summary>
    public static Dictionary<SpecSkill.SkillType, int[]> GetSkillLv(int specid, int lv)
    {
        var row = GetSpec(specid);
        return row
            .skills.Zip(row.skillLevels)
            .Where(slot => slot.First != SpecSkill.SkillType.NONE && slot.Second[lv - 1] > 0)
            .ToDictionary(slot => slot.First, slot => new[] { slot.Second[lv - 1], specid });
    }
}
