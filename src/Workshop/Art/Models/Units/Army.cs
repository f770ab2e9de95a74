using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Everybody and everything that fights on land.</summary>
public static class Army
{
    public static IEnumerable<Thing> All() => [.. People(), .. Vehicles(), new("group-flag", new Pose("", Flag)) { National = true }];

    /// <summary>There are many machines, and their shapes are large, so fewer pixels are enough.</summary>
    public static Pose Machine(string name, Action<Modeler, Nation> make) => new(name, make, Views.Turning) { PixelsPerUnit = 48 };

    /// <summary>The flag that marks a squad's destination for a while.</summary>
    static void Flag(Modeler m, Nation nation)
    {
        m.Ball(0, 0, 0, 0.2f, 0.2f, 0.09f, Paints.Earth, 0, 14);
        m.Rod(default, new(0, 0, 2.1f), 0.045f, Paints.White, sides: 10);
        m.Ball(0, 0, 2.14f, 0.08f, 0.08f, 0.08f, Paints.Gold, sides: 10);
        m.At(0, 0, 1.28f, 45)
            .Moving(
                8,
                0.8f,
                (cloth, round) =>
                {
                    foreach (var (low, paint) in ((float, Material)[])[(0, nation.Signal), (1, Paints.White), (2, nation.Signal)])
                        cloth.Sheet(
                            10,
                            2,
                            (u, v) =>
                                new(0.04f + u * 1.05f, Trig.Sin(u * 6 - round * MathF.Tau) * 0.12f * u, (low + v) * 0.25f - u * 0.08f),
                            paint with
                            {
                                Glow = paint.Colour * 0.25f,
                            }
                        );
                }
            );
    }

    static IEnumerable<Thing> People()
    {
        foreach (var role in Role.All)
            yield return new(
                role.Name,
                [
                    .. Stance
                        .All()
                        .Select(stance => new Pose(
                            $"{stance.Act}-{stance.Frame}".ToLowerInvariant(),
                            (m, nation) => Soldier.Build(m, nation, role, stance),
                            Views.Turning
                        )
                        {
                            Pitch = Camera.PeoplePitch,
                            Sparse = stance.Act == Act.Fall,
                        }),
                ]
            )
            {
                National = true,
            };
        yield return new("soldier", new Pose("shadow", (m, nation) => Soldier.Build(m, nation, Role.Rifleman), Views.Shadow))
        {
            Twins = [.. Role.All.Select(role => role.Name)],
        };
    }

    static IEnumerable<Thing> Vehicles()
    {
        foreach (var vehicle in Vehicle.All)
        {
            var poses = Enumerable
                .Range(0, Vehicle.Steps)
                .Select(step => Machine($"move-{step}", (m, nation) => vehicle.Move(m, nation, step)));
            if (vehicle.Weapon is not null)
                poses = poses.Append(Machine("kick", vehicle.Kick));
            if (vehicle is { Weapon: { } weapon, IsFixed: false })
                poses =
                [
                    .. poses,
                    .. Vehicle.Recoil.Select((recoil, i) => Machine($"weapon-{i}", (m, nation) => weapon(m, nation, recoil))),
                ];
            if (vehicle.SideTurret is { } sideTurret)
                poses =
                [
                    .. poses,
                    .. Vehicle.Recoil.Select((recoil, i) => Machine($"second-{i}", (m, nation) => sideTurret(m, nation, recoil))),
                ];
            yield return new(vehicle.Name, [.. poses, Machine("wreck", vehicle.Wreck) with { Sparse = true }]) { National = true };
            yield return new(vehicle.Name, new Pose("shadow", (m, nation) => vehicle.Whole(m, nation), Views.Shadow));
        }
    }
}
