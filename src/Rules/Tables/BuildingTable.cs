namespace Foothold.Rules;

/// <summary>What holds for the whole building table. The game inherits it, so that its SpecBuilding has these names too.</summary>
public abstract class BuildingTable
{
    /// <summary>No building has more levels, whatever its row says.</summary>
    public const int HighestLevel = 20;

    /// <summary>Up to this level of the command centre all building can be finished at once for nothing.</summary>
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
