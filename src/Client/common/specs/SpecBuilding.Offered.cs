namespace Foothold.Client;

public abstract partial class SpecBuilding
{
    public enum Type
    {
        NULL = -1,
        CommandCenter,
        Special,
        Resource,
        Guard,
    }

    public static Vector3 AHAPosition => PlacesOf(exType.AHA)[0];

    public static Vector3[] TRNPosition => PlacesOf(exType.TRN);

    public static Vector3[] hangarPosition => PlacesOf(exType.AIR);

    public static Info? FindInfoWithID(int buildingID, Info[] infoArray)
    {
        var row = Array.Find(infoArray, row => row.id == buildingID);
        if (row is null)
            Log.Error($"No building row {buildingID}");
        return row;
    }

    public static int GetSpecCount() => qz_bundlemanager.GetCachedSpec("SpecBuilding") is null ? 0 : table.Content.Length;

    public static bool ExTypecheckBySpecId(int ind, exType et) => table.Content.Any(row => row.id == ind && row.ex_type == et);

    public static Vector3 GetPosition(BuildingRow info) =>
        info.ex_type is exType.SYD or exType.ASH or exType.TRD ? PlacesOf(info.ex_type)[0] : Vector3.Zero;

    public static bool IsCommandCenter(exType et) => et == exType.COM;

    public static bool IsBarrack(exType et) => et == exType.BAR;

    public static bool IsHangar(exType et) => et == exType.AIR;

    public static bool IsHabor(exType et) => et is exType.HAR or exType.SYD;

    public static bool IsResourceCreator(exType et) => et == exType.RES;
}
