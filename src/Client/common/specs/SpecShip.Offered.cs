namespace Foothold.Client;

public abstract partial class SpecShip
{
    public static int specCount => table.IsLoaded ? table.Content.Length : -1;

    /// <summary>What a ship can do at a level: the level of each skill, and the ship.</summary>
    public static Dictionary<SpecSkill.SkillType, int[]> GetSkillLv(int specid, int lv)
    {
        var row = GetSpec(specid);
        return row
            .skills.Zip(row.skillLevels)
            .Where(slot => slot.First != SpecSkill.SkillType.NONE && slot.Second[lv - 1] > 0)
            .ToDictionary(slot => slot.First, slot => new[] { slot.Second[lv - 1], specid });
    }
}
