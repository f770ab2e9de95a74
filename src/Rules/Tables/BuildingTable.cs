namespace Foothold.Rules;

/// <summary>
/// Constants that apply to all buildings. The game's SpecBuilding inherits them, so the names are available there, too.
/// </summary>
public abstract class BuildingTable
{
    /// <summary>The maximum number of levels, whatever a row says.</summary>
    public const int HighestLevel = 20;

    /// <summary>Up to this level of the command centre, any building work can be finished at once for free.</summary>
    public const int LastFreeCentre = 4;

    public enum exType
    {
        NULL = -1,
        COM,
        HAR,
        AIR,
        TRN,
        AHA,
        SYD,
        ASH,
        ACA,
        FAC,
        BAR,
        RES,
        PRT,
        RMO,
        PEB,
        DUB,
        TRD,
        RST,
        SCB,
        MIN,
        CFC,
        DFB,
        DFO,
    }
}
