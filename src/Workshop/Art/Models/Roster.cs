using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Everything that stands or moves on a field.</summary>
public static class Roster
{
    public static IEnumerable<Thing> All() => [.. People(), .. Wheels(), .. Guns(), .. Flying(), .. Floating(), .. Buildings(), .. Scenery()];

    static IEnumerable<Thing> People()
    {
        foreach (var role in Role.All)
            yield return new(role.Name, [.. Stance.All().Select(stance => new Pose($"{stance.Act}-{stance.Frame}".ToLowerInvariant(), (m, nation) => Soldier.Build(m, nation, role, stance), Views.Turning) { Pitch = Camera.PeoplePitch, Sparse = stance.Act == Act.Fall })]) { National = true };
        yield return new("soldier", new Pose("shadow", (m, nation) => Soldier.Build(m, nation, Role.Rifleman), Views.Shadow)) { Twins = [.. Role.All.Select(role => role.Name)] };
        yield return new("parachute", [.. Enumerable.Range(0, 3).Select(i => new Pose($"{i}", (m, nation) => Planes.Parachute(m, nation, (i - 1) * 7)))]) { National = true };
    }

    static Pose Machine(string name, Action<Modeler, Nation> make) => new(name, make, Views.Turning) { PixelsPerUnit = 48 };

    static IEnumerable<Thing> Wheels()
    {
        foreach (var vehicle in Vehicle.All)
        {
            var poses = Enumerable.Range(0, Vehicle.Steps).Select(step => Machine($"move-{step}", (m, nation) => vehicle.Hull(m, nation, step)));
            if (vehicle.Weapon is { } weapon)
                poses = [.. poses, Machine("kick", vehicle.Kicked), .. Vehicle.Recoil.Select((recoil, i) => Machine($"weapon-{i}", (m, nation) => weapon(m, nation, recoil)))];
            yield return new(vehicle.Name, [.. poses]) { National = true };
            yield return new(vehicle.Name, new Pose("shadow", (m, nation) => vehicle.Whole(m, nation), Views.Shadow), Machine("wreck", (m, _) => vehicle.Wreck(m)) with { Sparse = true });
        }
    }

    /// <summary>Guns that stand still but turn: howitzer, village turret, ship's guns.</summary>
    static IEnumerable<Thing> Guns()
    {
        static Pose[] Shots(Action<Modeler, Nation, float> make) => [.. Vehicle.Recoil.Select((recoil, i) => Machine($"{i}", (m, nation) => make(m, nation, recoil)))];
        yield return new("howitzer", Shots(Vehicles.Howitzer)) { National = true };
        yield return new("gun-head", Shots(Defence.TurretHead)) { National = true };
        yield return new("ship-gun", Shots((m, _, recoil) => Ships.GunHouse(m, recoil)));
        yield return new("howitzer", new Pose("shadow", (m, nation) => Vehicles.Howitzer(m, nation, 0), Views.Shadow));
        yield return Thing.Still("gun-base", Defence.TurretBase);
    }

    /// <summary>Level, and leaning into a turn to either side.</summary>
    static IEnumerable<Thing> Flying()
    {
        foreach (var (plane, make) in ((string, Action<Modeler, Nation>)[])[("fighter", (m, nation) => Planes.Fighter(m, nation)), ("transport", (m, nation) => Planes.Transport(m, nation))])
        {
            yield return new(plane, [.. new[] { ("left", -28), ("level", 0), ("right", 28) }.Select(lean => Machine(lean.Item1, (m, nation) => make(m.At(0, 0, 0, roll: lean.Item2), nation)))]) { National = true };
            yield return new(plane, new Pose("shadow", (m, nation) => make(m.At(0, 0, 0.3f), nation), Views.Shadow));
        }
    }

    /// <summary>Ships look to the right or to the left; landing craft head for the beach (2) and back (10).</summary>
    static IEnumerable<Thing> Floating()
    {
        static float Seen(int heading) => Camera.YawOfHeading(heading);
        yield return new("destroyer", [.. new[] { ("right", 4), ("left", 12) }.Select(side => new Pose(side.Item1, (m, nation) => Ships.Destroyer(m.At(0, 0, 0, Seen(side.Item2)), nation, armed: false)))]) { National = true };
        yield return new("landing-craft",
        [
            .. Enumerable.Range(0, 4).Select(i => new Pose($"{i}", (m, nation) => Ships.LandingCraft(m.At(0, 0, 0, Seen(2)), nation, i / 3f, i == 3 ? 0 : 6))),
            new("back", (m, nation) => Ships.LandingCraft(m.At(0, 0, 0, Seen(10)), nation, 0, 0)),
        ]) { National = true };
    }

    public static IEnumerable<Thing> Buildings()
    {
        foreach (var level in (int[])[1, 2, 3, 4]) yield return Thing.Still($"centre-{level}", (m, nation) => CommandCentre.Build(m, level, nation), 4);
        yield return Thing.Still("barracks", Village.Barracks, 3);
        yield return Thing.Still("academy", Village.Academy, 3);
        yield return Thing.Still("watchtower", Defence.Watchtower, 1);
        yield return Thing.Still("gold-mine", Village.GoldMine, 2);
        yield return Thing.Still("iron-works", Village.IronWorks, 2);
        foreach (var full in (int[])[1, 5, 9])
        {
            yield return Thing.Still($"gold-storage-{full}", m => Village.Storage(m, Paints.Gold, full / 10f), 2);
            yield return Thing.Still($"iron-storage-{full}", m => Village.Storage(m, Goods.Iron, full / 10f), 2);
        }
        yield return Thing.Still("wire-z", Defence.BarbedWire);
        yield return Thing.Still("wire-x", m => Defence.BarbedWire(m.At(0, 0, 0, 90)));
        foreach (var cells in (int[])[2, 3, 4, 5, 7])
        {
            yield return Thing.Still($"rubble-{cells}", m => Defence.Rubble(m, cells, cells));
            if (cells > 2) yield return Thing.Still($"scaffold-{cells}", m => Defence.Scaffold(m, cells));
        }
    }

    static IEnumerable<Thing> Scenery()
    {
        foreach (var look in (int[])[0, 1, 2])
        {
            yield return Thing.Still($"oak-{look}", m => Nature.OakTree(m.At(0, 0, 0, look * 120, scale: 0.9f + look * 0.12f), look * 9));
            yield return Thing.Still($"fir-{look}", m => Nature.FirTree(m.At(0, 0, 0, look * 40, scale: 0.95f + look * 0.12f), look));
            yield return Thing.Still($"poplar-{look}", m => Nature.Poplar(m.At(0, 0, 0, scale: 0.9f + look * 0.1f), look));
            yield return Thing.Still($"palm-{look}", m => Nature.Palm(m.At(0, 0, 0, look * 110), look));
            yield return Thing.Still($"rocks-{look}", m => Nature.Rocks(m, look * 7 + 1));
            yield return Thing.Still($"bush-{look}", m => Nature.Bush(m, look));
            yield return Thing.Still($"oak-wood-{look}", m => Nature.Wood(m, look + 1, Nature.OakTree));
            yield return Thing.Still($"fir-wood-{look}", m => Nature.Wood(m, look + 4, Nature.FirTree));
            yield return Thing.Still($"mixed-wood-{look}", m => Nature.Wood(m, look + 7, Nature.OakTree, Nature.FirTree, Nature.Poplar));
        }
        yield return Thing.Still("gold", Goods.GoldCrate);
        yield return Thing.Still("iron", Goods.IronCrate);
        yield return Thing.Still("gas", Goods.GasCrate);
        yield return Thing.Still("titanium", Goods.TitaniumCrate);
        yield return Thing.Still("gem", Goods.Gem);
    }
}
