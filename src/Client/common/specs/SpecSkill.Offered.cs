namespace Foothold.Client;

public abstract partial class SpecSkill
{
    public static Info GetSpecKey(SkillType type) =>
        Array.Find(table.Content, row => row.uniqueId?.Contains(type.ToString(), StringComparison.Ordinal) == true) ?? table.Content[0];

    public static int GetIdWithUniqueId(string uniqueId)
    {
        if (GetIdWithUniqueIdInfo(uniqueId) is { } row)
            return row.id;
        Log.Error($"SpecSkill - GetIdWithUniqueId( {uniqueId} ) is UNKNOWN");
        return -1;
    }
}
