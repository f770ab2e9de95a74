namespace Foothold.Rules;

/// <summary>Units that the code refers to, by their numbers in SpecUnit.</summary>
public static class UnitId
{
    [Row("U")]
    public const int Rifleman = 0;

    [Row("U")]
    public const int Grenadier = 1;

    [Row("U")]
    public const int Medic = 2;

    [Row("U")]
    public const int Paratrooper = 3;

    [Row("U")]
    public const int MachineGunner = 4;

    [Row("U")]
    public const int Sapper = 5;

    [Row("U")]
    public const int FlameTrooper = 6;

    [Row("U")]
    public const int MortarTeam = 7;

    [Row("U")]
    public const int RocketSoldier = 8;

    [Row("U")]
    public const int Commando = 9;

    [Row("U")]
    public const int LightTank = 10;

    [Row("U")]
    public const int ScoutCar = 11;

    [Row("U")]
    public const int MediumTank = 13;

    [Row("U")]
    public const int FieldHowitzer = 14;

    [Row("U")]
    public const int TankHunter = 16;

    [Row("U")]
    public const int RocketTruck = 17;

    [Row("U")]
    public const int HeavyTank = 18;

    [Row("U")]
    public const int MineRoller = 19;

    [Row("U")]
    public const int JammerTruck = 21;

    [Row("U")]
    public const int AirborneCar = 22;

    [Row("U")]
    public const int HeavyHowitzer = 23;

    [Row("U")]
    public const int BreakthroughTank = 24;

    [Row("G")]
    public const int GaldrianRifleman = 25;

    [Row("G")]
    public const int GaldrianGrenadier = 26;

    [Row("G")]
    public const int GaldrianParatrooper = 28;

    [Row("G")]
    public const int GaldrianLightTank = 36;

    [Row("G")]
    public const int GaldrianTankHunter = 41;

    [Row("G")]
    public const int GaldrianHeavyTank = 44;

    [Row("G")]
    public const int TwinTurretTank = 50;
}
