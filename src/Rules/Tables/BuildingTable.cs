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

    /// <summary>The kinds of buildings: the codes in the column "ex_type".</summary>
    public enum exType
    {
        /// <summary>An unused row.</summary>
        NULL = -1,

        /// <summary>The command centre.</summary>
        COM,

        /// <summary>The naval base (harbour).</summary>
        HAR,

        /// <summary>The airfield.</summary>
        AIR,

        /// <summary>A stand for transport planes.</summary>
        TRN,

        /// <summary>The hangar.</summary>
        AHA,

        /// <summary>The shipyard.</summary>
        SYD,

        /// <summary>A patrol pier.</summary>
        ASH,

        /// <summary>The academy, which trains soldiers.</summary>
        ACA,

        /// <summary>The ordnance laboratory, which develops vehicles.</summary>
        FAC,

        /// <summary>The barracks yard, where the army waits.</summary>
        BAR,

        /// <summary>A mine or a well: it produces a resource.</summary>
        RES,

        /// <summary>The parts factory.</summary>
        PRT,

        /// <summary>A tree or a rock that can be removed.</summary>
        RMO,

        /// <summary>A building that only campaign bases have.</summary>
        PEB,

        /// <summary>A guard post.</summary>
        DUB,

        /// <summary>The transport dock.</summary>
        TRD,

        /// <summary>A store for resources.</summary>
        RST,

        /// <summary>The intelligence office.</summary>
        SCB,

        /// <summary>A mine that explodes.</summary>
        MIN,

        /// <summary>The clan hall.</summary>
        CFC,

        /// <summary>A tower, a gun or a trench.</summary>
        DFB,

        /// <summary>Barbed wire.</summary>
        DFO,
    }
}
