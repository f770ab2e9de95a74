namespace Foothold.Client;

/// <summary>What the two windows have in common in which equipment is worked on.</summary>
static class KitBench
{
    public static readonly Vector2 Size = new(924, 888);

    /// <summary>Gives the player some equal pieces, so that a window can be shown alone.</summary>
    /// <returns>The number of the first.</returns>
    public static int Lay(int row, int level, int count = 1)
    {
        SpecVars.InitSpec();
        var all = UserData.instance!.data!["user_equip_parts"];
        var first = 0;
        for (var i = 0; i < count; i++)
        {
            var item = Json.NewObject();
            item["equip_parts_idx"] = all.Count + 1;
            item["spec_id"] = row;
            item["lv"] = level;
            item["grade"] = SpecEquipParts.GetSpecWithId(row).grade;
            item["bind_unit_id"] = -1;
            all.Add(item);
            first = first == 0 ? all.Count : first;
        }
        return first;
    }
}
