using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// A vehicle: a moving hull and, in most cases, a weapon on its socket "turret". The weapon's last argument runs from 0 (at
/// rest) to 1 (barrel fully back).
/// </summary>
public sealed record Vehicle(string Name, Action<Modeler, Nation, int> Hull, Action<Modeler, Nation, float>? Weapon = null)
{
    public const int Steps = 4;

    /// <summary>How far the barrel is back in each frame of an attack.</summary>
    public static readonly float[] Recoil = [0, 1, 0.4f];

    /// <summary>A small turret that finds its own targets. There is one on each of the sockets "turret-1" and "turret-2".</summary>
    public Action<Modeler, Nation, float>? SideTurret { get; init; }

    /// <summary>Whether the weapon doesn't turn, and is part of the hull's pictures.</summary>
    public bool IsFixed { get; init; }

    public static readonly Vehicle[] All =
    [
        new("light-tank", Tanks.LightHull, Tanks.LightTurret),
        new("medium-tank", Tanks.MediumHull, Tanks.MediumTurret),
        new("heavy-tank", Tanks.HeavyHull, Tanks.HeavyTurret),
        new("breakthrough-tank", Tanks.BreakthroughHull, Tanks.BreakthroughTurret),
        new("twin-turret-tank", Tanks.TwinHull, Tanks.HeavyTurret) { SideTurret = Tanks.SmallTurret },
        new("tank-hunter", Tanks.HunterHull, Tanks.HunterGun) { IsFixed = true },
        new("flame-tank", Tanks.FlameHull, Tanks.FlameTurret),
        new("mine-roller", Tanks.RollerHull, Tanks.LightTurret),
        new("scout-car", GunTrucks.CarHull, GunTrucks.CarTurret),
        new("half-track", GunTrucks.HalftrackHull, GunTrucks.Quad),
        new("rocket-truck", GunTrucks.RocketHull, GunTrucks.RocketRack),
        new("airborne-car", Trucks.AirborneCar, Trucks.AirborneGun),
        new("jammer-truck", Trucks.JammerHull, Trucks.Jammer),
        new("repair-truck", Trucks.Repair),
        new("truck", Trucks.Supply),
        new("field-howitzer", Howitzers.FieldCarriage, Howitzers.FieldGun) { IsFixed = true },
        new("heavy-howitzer", Howitzers.HeavyCarriage, Howitzers.HeavyGun) { IsFixed = true },
    ];

    public void Move(Modeler m, Nation nation, int step)
    {
        if (IsFixed)
            Whole(m, nation, step);
        else
            Hull(m, nation, step);
    }

    /// <summary>The hull recoiling from a shot: nose up, slightly behind its position.</summary>
    public void Kick(Modeler m, Nation nation)
    {
        var back = m.At(-0.07f, 0, 0.02f, pitch: 3.5f);
        if (IsFixed)
            Whole(back, nation, 0, recoil: 1);
        else
            Hull(back, nation, 0);
    }

    public void Whole(Modeler m, Nation nation, int step = 0, float aim = 0, float recoil = 0)
    {
        Hull(m, nation, step);
        foreach (var place in SideTurretSockets)
            SideTurret!(m.At(m.Find(place), aim), nation, recoil);
        Weapon?.Invoke(m.At(m.Find("turret"), aim), nation, recoil);
    }

    string[] SideTurretSockets => SideTurret is null ? [] : ["turret-1", "turret-2"];

    /// <summary>The wreck of the vehicle: the hull sags to one side, and the weapon hangs off its ring.</summary>
    public void Wreck(Modeler m, Nation nation)
    {
        var burnt = m.Repainted(Patterns.Burnt);
        var hull = burnt.At(0, 0, -0.07f, roll: 5, pitch: -4);
        Hull(hull, nation, 0);
        foreach (var (i, place) in SideTurretSockets.Index())
            SideTurret!(burnt.At(hull.Find(place), i * 70 - 20, -8), nation, 0.6f);
        Weapon?.Invoke(burnt.At(hull.Find("turret") + new Vector3(-0.12f, 0.1f, -0.02f), IsFixed ? 8 : 38, -13, 11), nation, 0.6f);
    }
}
