namespace Foothold.Client;

public static partial class TFUtil
{
    /// <summary>Returns the construction lists of the player's nation.</summary>
    public static Json GetSpecData() =>
        Json.Parse(qz_bundlemanager.GetCachedSpec("SpecNationShopList")!)["listBuilding"][UserData.instance!.MyNation()];

    /// <summary>Returns the buildings of each tab.</summary>
    public static Dictionary<int, int[]> GetShotList()
    {
        var tabs = GetSpecData();
        var list = new Dictionary<int, int[]>();
        for (var tab = 0; tab < tabs.Count; tab++)
            list[tab] = ParseIntArray(tabs[tab]);
        return list;
    }

    /// <summary>Whether one more of this building is allowed.</summary>
    public static bool CheckCanBuild(SpecBuilding.Info row, int tab)
    {
        var user = UserData.instance!;
        var level = tab switch
        {
            UiTotalConstruct.NavyTab => user.GetRefId(SpecBuilding.exType.HAR),
            >= UiTotalConstruct.FirstTab and <= UiTotalConstruct.LastTab => user.GetRefId(SpecBuilding.exType.COM),
            UiTotalConstruct.AirTab => user.GetRefId(SpecBuilding.exType.AIR),
            _ => 1,
        };
        return user.GetRefId(row.LimitingBuilding) >= row.refLv[0] && CountBuilt(row) < row.MaxCountAt(level);
    }

    /// <summary>
    /// Returns how many of these buildings the player has or has ordered. Those converted to another kind still count.
    /// </summary>
    public static int CountBuilt(SpecBuilding.Info row)
    {
        var user = UserData.instance!;
        return UserData.CountOrdered(row.id)
            + user.GetUidBuildingCount(row.id)
            + row.transformTo.Where(id => id > 0).Sum(user.GetUidBuildingCount);
    }

    /// <summary>Returns how many of a tab's buildings are allowed and can be paid for.</summary>
    internal static int CountAffordable(int[] buildings, int tab) =>
        buildings.Select(SpecBuilding.GetSpec).Count(row => CheckCanBuild(row, tab) && Res.Holds(row.Price(0)));

    /// <summary>Returns how many kinds of building that the command centre unlocks are allowed and can be paid for.</summary>
    internal static int CountAffordable() =>
        GetShotList()
            .Where(tab => tab.Key is not (UiTotalConstruct.NavyTab or UiTotalConstruct.AirTab))
            .Sum(tab => CountAffordable(tab.Value, tab.Key));
}
