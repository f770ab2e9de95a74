using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// A vehicle: a hull that moves in steps and, for most, a weapon that turns on its socket "turret".
/// The weapon's last argument runs from 0 (at rest) to 1 (barrel fully back).
/// </summary>
public sealed record Vehicle(string Name, Action<Modeler, Nation, int> Hull, Action<Modeler, Nation, float>? Weapon)
{
    public const int Steps = 4;

    /// <summary>What the barrel does in the frames of an attack.</summary>
    public static readonly float[] Recoil = [0, 1, 0.4f];

    public static readonly Vehicle LightTank = new("light-tank", Vehicles.LightHull, Vehicles.LightTurret);
    public static readonly Vehicle HeavyTank = new("heavy-tank", Vehicles.HeavyHull, Vehicles.HeavyTurret);
    public static readonly Vehicle ArmouredCar = new("scout-car", GunTrucks.CarHull, GunTrucks.CarTurret);
    public static readonly Vehicle RocketTruck = new("rocket-truck", GunTrucks.RocketHull, GunTrucks.RocketRack);
    public static readonly Vehicle Halftrack = new("half-track", GunTrucks.HalftrackHull, GunTrucks.Quad);
    public static readonly Vehicle Truck = new("truck", Vehicles.Truck, null);

    public static readonly Vehicle[] All = [LightTank, HeavyTank, ArmouredCar, RocketTruck, Halftrack, Truck];

    /// <summary>The hull as a shot throws it back: nose up, a little behind its place.</summary>
    public void Kicked(Modeler m, Nation nation) => Hull(m.At(-0.07f, 0, 0.02f, pitch: 3.5f), nation, 0);

    public void Whole(Modeler m, Nation nation, int step = 0, float aim = 0, float recoil = 0)
    {
        Hull(m, nation, step);
        Weapon?.Invoke(m.At(m.Find("turret"), aim), nation, recoil);
    }

    /// <summary>Burnt out: the hull sags to one side and the weapon hangs off its ring. Both nations share it.</summary>
    public void Wreck(Modeler m)
    {
        var burnt = m.Repainted(Patterns.Burnt);
        var hull = burnt.At(0, 0, -0.07f, roll: 5, pitch: -4);
        Hull(hull, Nation.G, 0);
        Weapon?.Invoke(burnt.At(hull.Find("turret") + new Vector3(-0.12f, 0.1f, -0.02f), 38, -13, 11), Nation.G, 0.6f);
    }
}
