using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that floats or flies.</summary>
public static class Fleet
{
    /// <summary>A ship with or without its guns.</summary>
    static readonly (string Name, Action<Modeler, Nation, bool> Make)[] ships =
    [
        ("gunboat", Ships.Gunboat),
        ("minelayer", Ships.Minelayer),
        ("destroyer", Ships.Destroyer),
        ("hospital-ship", (m, nation, _) => Ships.Hospital(m, nation)),
        ("seaplane-tender", Ships.Tender),
        ("cruiser", Ships.Cruiser),
        ("escort-carrier", Ships.Carrier),
        ("battleship", Ships.Battleship),
    ];

    /// <summary>
    /// The planes. Those that dive on their targets are also drawn diving and climbing, tilted by this many degrees.
    /// </summary>
    static readonly (string Name, Action<Modeler, Nation> Make, (string Name, float Pitch)[] Dives)[] planes =
    [
        ("fighter", (m, nation) => Planes.Fighter(m, nation), []),
        ("seaplane", (m, nation) => Planes.Seaplane(m, nation), []),
        ("dive-bomber", (m, nation) => Planes.DiveBomber(m, nation), [("dive", -62), ("climb", 24)]),
        ("bomber", (m, nation) => Planes.Bomber(m, nation), []),
        ("transport", (m, nation) => Planes.Transport(m, nation), []),
        ("heavy-rocket", Planes.HeavyRocket, [("dive", -50), ("climb", 24)]),
    ];

    public static IEnumerable<Thing> All() => [.. AtSea(), .. InTheAir()];

    public static IEnumerable<Portrait> Portraits() =>
        [
            .. ships.Select(ship => new Portrait(ship.Name, (m, nation) => ship.Make(m, nation, true), 0, 26)),
            .. planes.Select(plane => new Portrait(plane.Name, (m, nation) => plane.Make(m.At(0, 0, 0.5f), nation), -50, 48)),
        ];

    /// <summary>
    /// In battle, ships show one side and turn their guns; in the harbour, their bows point to the sea. Landing craft head for
    /// the beach and back.
    /// </summary>
    static IEnumerable<Thing> AtSea()
    {
        static Pose PoseAt(string name, int heading, Action<Modeler, Nation> make) =>
            new(name, (m, nation) => make(m.At(0, 0, 0, Camera.YawOfHeading(heading)), nation)) { PixelsPerUnit = 48 };
        foreach (var (name, make) in ships)
            yield return new(
                name,
                PoseAt("right", 4, (m, nation) => make(m, nation, false)),
                PoseAt("left", 12, (m, nation) => make(m, nation, false)),
                PoseAt("moored", 6, (m, nation) => make(m, nation, true))
            )
            {
                National = true,
            };
        foreach (var (name, house) in ((string, Action<Modeler, float>)[])[("gun", Ships.GunHouse), ("heavy-gun", Ships.HeavyGunHouse)])
            yield return new($"ship-{name}", [.. Vehicle.Recoil.Select((recoil, i) => Army.Machine($"{i}", (m, _) => house(m, recoil)))]);
        yield return new("freighter", PoseAt("out", 6, (m, _) => Ships.Freighter(m)), PoseAt("home", 14, (m, _) => Ships.Freighter(m)));
        yield return new(
            "landing-craft",
            [
                .. Enumerable.Range(0, 4).Select(i => PoseAt($"{i}", 2, (m, nation) => LandingCraft.Covered(m, nation, i / 3f))),
                PoseAt("back", 10, (m, nation) => LandingCraft.Covered(m, nation)),
            ]
        )
        {
            National = true,
        };
    }

    /// <summary>Planes fly level, or lean into a turn to either side. Bombs fall nose first.</summary>
    static IEnumerable<Thing> InTheAir()
    {
        foreach (var (name, make, dives) in planes)
        {
            yield return new(
                name,
                [
                    .. new[] { ("left", -28), ("level", 0), ("right", 28) }.Select(lean =>
                        Army.Machine(lean.Item1, (m, nation) => make(m.At(0, 0, 0, roll: lean.Item2), nation))
                    ),
                    .. dives.Select(way =>
                        Army.Machine(way.Name, (m, nation) => make(m.At(0, 0, 0, pitch: way.Pitch), nation)) with
                        {
                            Sparse = true,
                        }
                    ),
                ]
            )
            {
                National = true,
            };
            yield return new(name, new Pose("shadow", (m, nation) => make(m.At(0, 0, 0.3f), nation), Views.Shadow));
        }
        yield return new(
            "bomb",
            Army.Machine("", (m, _) => Planes.Bomb(m.At(0, 0, 0, scale: 1.5f))),
            Army.Machine("falling", (m, _) => Planes.Bomb(m.At(0, 0, 0, pitch: -68, scale: 1.5f))) with
            {
                Sparse = true,
            },
            new("shadow", (m, _) => Planes.Bomb(m.At(0, 0, 0.25f, scale: 1.5f)), Views.Shadow)
        );
        foreach (
            var (name, make) in ((string, Action<Modeler, Nation, float>)[])
                [("parachute", Planes.Parachute), ("heavy-parachute", Planes.HeavyParachute)]
        )
            yield return new(name, [.. Enumerable.Range(0, 3).Select(i => new Pose($"{i}", (m, nation) => make(m, nation, (i - 1) * 7)))])
            {
                National = true,
            };
    }
}
