namespace Foothold.Rules;

/// <summary>Buildings that the code refers to, by their numbers in SpecBuilding.</summary>
public static class BuildingId
{
    [Row("COM", "C")]
    public const int CommandCentre = 1;

    [Row("ACA", "C")]
    public const int Academy = 4;

    [Row("PRT", "C")]
    public const int PartsFactory = 6;

    [Row("HAR", "C")]
    public const int NavalBase = 7;

    [Row("SYD", "C")]
    public const int Shipyard = 9;

    [Row("ASH", "C")]
    public const int PatrolPier = 10;

    [Row("SCB", "C")]
    public const int IntelligenceOffice = 11;

    [Row("RES", "C")]
    public const int GoldMine = 16;

    [Row("RST", "C")]
    public const int GoldVault = 17;

    [Row("DFB", "U")]
    public const int Watchtower = 25;

    [Row("DFB", "U")]
    public const int MachineGunNest = 27;

    [Row("DFB", "U")]
    public const int FlameBunker = 28;

    [Row("DFB", "C")]
    public const int MortarPit = 31;

    [Row("DFB", "C")]
    public const int Howitzer = 32;

    [Row("DFB", "C")]
    public const int RifleTrench = 41;

    [Row("MIN", "C")]
    public const int BlastMine = 43;

    [Row("DUB", "C")]
    public const int GuardPost = 45;

    [Row("TRD", "C")]
    public const int TransportDock = 46;

    [Row("DFO", "C")]
    public const int WireAlongZ = 49;

    [Row("DFO", "C")]
    public const int WireAlongX = 50;

    [Row("PEB", "C")]
    public const int RadarStation = 55;

    [Row("DFB", "G")]
    public const int GaldrianWatchtower = 204;
}
