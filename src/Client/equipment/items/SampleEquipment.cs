namespace Foothold.Client;

/// <summary>Sample equipment, for showing windows on their own.</summary>
static class SampleEquipment
{
    /// <summary>Gives the player some identical pieces.</summary>
    /// <param name="row">Their row in the table.</param>
    /// <returns>The number of the first.</returns>
    public static int Give(int row, int level, int count = 1)
    {
        SpecVars.InitSpec();
        var all = UserData.instance!.data!.Equipment;
        var first = all.Count + 1;
        for (var i = 0; i < count; i++)
        {
            var item = Json.NewObject();
            item.ItemId = first + i;
            item.ItemType = row;
            item.Level = level;
            item.Grade = SpecEquipParts.GetSpecWithId(row).grade;
            item.WearerId = -1;
            all.Add(item);
        }
        return first;
    }
}
