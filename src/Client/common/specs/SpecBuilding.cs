namespace Foothold.Client;

public abstract partial class SpecBuilding : BuildingTable
{
    public enum btnType
    {
        NULL = -1,
        COM,
        NAS,
        NBS,
        ABS,
        BAR,
        AFH,
        CSH,
        FHQ,
        ACA,
        FAC,
        DFT,
        PRT,
        CFC,
        GRS,
        SRS,
        DFC,
        DFN,
        DFA,
        DFO,
        RMO,
        PEB,
        TRD,
        SCT,
        MIB,
    }

    /// <summary>A building's row, with the columns that only the client reads.</summary>
    public sealed class Info : BuildingRow
    {
        public btnType btn_type;

        public Info(Json row)
            : base(row)
        {
            btn_type = row.EnumOf("btn_type", btnType.NULL);
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecBuilding", json => TableReader.Rows(json, row => new Info(row)));

    public static Vector3[] barrackPosition => PlacesOf(exType.BAR);

    static Vector3[] PlacesOf(exType kind) => [.. FixedPlaces.Of(kind).Select(place => new Vector3(place.X, 0, place.Z))];

    public static void InitSpec() => _ = table.Content;

    public static Info GetSpec(int buildingID) => table.Content[buildingID];

    public static Info[] GetAllSpecs() => table.Content;

    /// <summary>The first row of this kind that is available to the player's nation.</summary>
    public static Info? GetSpec(exType kind)
    {
        var nation = UserData.instance!.GetNation();
        return Array.Find(table.Content, row => row.ex_type == kind && TableReader.Fits(row.nation, nation));
    }

    public static bool IsUpgradable(BuildingRow specInfo, int currentLevel) =>
        currentLevel < HighestLevel && currentLevel < specInfo.maxLevel;

    public static bool IsAcademy(exType et) => et == exType.ACA;

    public static bool IsFactory(exType et) => et is exType.PRT or exType.FAC;
}
