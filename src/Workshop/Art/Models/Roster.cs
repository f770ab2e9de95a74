using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Models;

public enum Views { Still, Turning, Shadow }

/// One pose of one thing. Turning poses give nine pictures that can be mirrored, shadows sixteen that cannot.
public sealed record Pose(string Name, Action<Modeler> Make, Views Views, float Pitch = GameCamera.PitchDegrees);

/// Everything the game needs, as a list.
public static class Roster
{
    static readonly Nation[] nations = [Nation.U, Nation.G];

    public static IEnumerable<Pose> All() => [.. People(), .. Wheels(), .. Guns(), .. Flying(), .. Floating(), .. Buildings(), .. Scenery()];

    static Pose Turning(string name, Action<Modeler> make) => new(name, make, Views.Turning);
    static Pose Shadow(string name, Action<Modeler> make) => new($"{name}-shadow", make, Views.Shadow);
    static Pose Still(string name, Action<Modeler> make) => new(name, make, Views.Still);

    static IEnumerable<Pose> People()
    {
        foreach (var role in Role.All)
        {
            foreach (var nation in nations)
                foreach (var stance in Stance.All())
                    yield return new($"{nation.Name}-{role.Name}-{stance.Act}-{stance.Frame}".ToLowerInvariant(), m => Soldier.Build(m, nation, role, stance), Views.Turning, GameCamera.PeoplePitch);
            yield return Shadow(role.Name, m => Soldier.Build(m, Nation.U, role));
        }
        yield return Shadow("fallen", m => Soldier.Build(m, Nation.U, Role.Rifleman, new(Act.Fall, 3)));
        foreach (var nation in nations)
            for (var i = 0; i < 3; i++)
            {
                var sway = (i - 1) * 7;
                yield return Still($"{nation.Name}-parachute-{i}", m => Planes.Parachute(m, nation, sway));
            }
    }

    static IEnumerable<Pose> Wheels()
    {
        foreach (var vehicle in Vehicle.All)
        {
            foreach (var nation in nations)
            {
                var name = $"{nation.Name}-{vehicle.Name}";
                for (var i = 0; i < Vehicle.Steps; i++)
                {
                    var step = i;
                    yield return Turning($"{name}-move-{step}", m => vehicle.Hull(m, nation, step));
                }
                if (vehicle.Weapon is not { } weapon)
                    continue;
                yield return Turning($"{name}-kick", m => vehicle.Kicked(m, nation));
                for (var i = 0; i < Vehicle.Recoil.Length; i++)
                {
                    var recoil = Vehicle.Recoil[i];
                    yield return Turning($"{name}-weapon-{i}", m => weapon(m, nation, recoil));
                }
            }
            yield return Shadow(vehicle.Name, m => vehicle.Whole(m, Nation.U));
            yield return Turning($"{vehicle.Name}-wreck", m => vehicle.Wreck(m));
        }
    }

    /// Guns that stand still but turn: howitzer, village turret, ship's guns.
    static IEnumerable<Pose> Guns()
    {
        for (var i = 0; i < Vehicle.Recoil.Length; i++)
        {
            var (frame, recoil) = (i, Vehicle.Recoil[i]);
            foreach (var nation in nations)
            {
                yield return Turning($"{nation.Name}-howitzer-{frame}", m => Vehicles.Howitzer(m, nation, recoil));
                yield return Turning($"{nation.Name}-gun-head-{frame}", m => Defence.TurretHead(m, nation, recoil));
            }
            yield return Turning($"ship-gun-{frame}", m => Ships.GunHouse(m, recoil));
        }
        yield return Shadow("howitzer", m => Vehicles.Howitzer(m, Nation.U, 0));
        yield return Still("gun-base", Defence.TurretBase);
    }

    /// Level, and leaning into a turn to either side.
    static IEnumerable<Pose> Flying()
    {
        foreach (var (plane, make) in ((string, Action<Modeler, Nation>)[])[("fighter", (m, nation) => Planes.Fighter(m, nation)), ("transport", (m, nation) => Planes.Transport(m, nation))])
        {
            foreach (var nation in nations)
                foreach (var (name, bank) in ((string, float)[])[("left", -28), ("level", 0), ("right", 28)])
                    yield return Turning($"{nation.Name}-{plane}-{name}", m => make(m.At(0, 0, 0, roll: bank), nation));
            yield return Shadow(plane, m => make(m.At(0, 0, 0.3f), Nation.U));
        }
    }

    /// Ships look to the right or to the left; landing craft head for the beach (2) and back (10).
    static IEnumerable<Pose> Floating()
    {
        foreach (var nation in nations)
        {
            foreach (var (name, heading) in ((string, int)[])[("right", 4), ("left", 12)])
                yield return Still($"{nation.Name}-destroyer-{name}", m => Ships.Destroyer(m.At(0, 0, 0, Seen(heading)), nation, armed: false));
            for (var i = 0; i < 4; i++)
            {
                var open = i / 3f;
                yield return Still($"{nation.Name}-landing-craft-{i}", m => Ships.LandingCraft(m.At(0, 0, 0, Seen(2)), nation, open, i == 3 ? 0 : 6));
            }
            yield return Still($"{nation.Name}-landing-craft-back", m => Ships.LandingCraft(m.At(0, 0, 0, Seen(10)), nation, 0, 0));
        }
        static float Seen(int heading) => GameCamera.YawOfHeading(heading);
    }

    static IEnumerable<Pose> Buildings()
    {
        foreach (var nation in nations)
        {
            for (var i = 1; i <= 4; i++)
            {
                var level = i;
                foreach (var pose in WithDamage($"{nation.Name}-centre-{level}", m => CommandCentre.Build(m, level, nation), 4))
                    yield return pose;
            }
            (string Name, Action<Modeler> Make, int Holes)[] others =
                [("barracks", m => Village.Barracks(m, nation), 3), ("academy", m => Village.Academy(m, nation), 3), ("watchtower", m => Defence.Watchtower(m, nation), 1)];
            foreach (var (name, make, holes) in others)
                foreach (var pose in WithDamage($"{nation.Name}-{name}", make, holes))
                    yield return pose;
        }
        foreach (var pose in (Pose[])[.. WithDamage("gold-mine", Village.GoldMine, 2), .. WithDamage("iron-works", Village.IronWorks, 2)])
            yield return pose;
        foreach (var full in (int[])[1, 5, 9])
        {
            yield return Still($"gold-storage-{full}", m => Village.Storage(m, Paints.Gold, full / 10f));
            yield return Still($"iron-storage-{full}", m => Village.Storage(m, Goods.Iron, full / 10f));
        }
        yield return Still("gold-storage-hurt", m => Damage.Half(m, b => Village.Storage(b, Paints.Gold, 0.5f), 2));
        yield return Still("iron-storage-hurt", m => Damage.Half(m, b => Village.Storage(b, Goods.Iron, 0.5f), 2));
        yield return Still("wire-x", Defence.BarbedWire);
        yield return Still("wire-y", m => Defence.BarbedWire(m.At(0, 0, 0, 90)));
        foreach (var cells in (int[])[2, 3, 4, 5, 7])
        {
            yield return Still($"rubble-{cells}", m => Defence.Rubble(m, cells, cells));
            if (cells > 2)
                yield return Still($"scaffold-{cells}", m => Defence.Scaffold(m, cells));
        }
    }

    static IEnumerable<Pose> WithDamage(string name, Action<Modeler> make, int holes) =>
        [Still(name, make), Still($"{name}-hurt", m => Damage.Half(m, make, holes))];

    static IEnumerable<Pose> Scenery()
    {
        for (var i = 0; i < 3; i++)
        {
            var look = i;
            yield return Still($"oak-{look}", m => Nature.OakTree(m.At(0, 0, 0, look * 120, scale: 0.9f + look * 0.12f), look * 9));
            yield return Still($"fir-{look}", m => Nature.FirTree(m.At(0, 0, 0, look * 40, scale: 0.95f + look * 0.12f), look));
            yield return Still($"poplar-{look}", m => Nature.Poplar(m.At(0, 0, 0, scale: 0.9f + look * 0.1f), look));
            yield return Still($"palm-{look}", m => Nature.Palm(m.At(0, 0, 0, look * 110), look));
            yield return Still($"rocks-{look}", m => Nature.Rocks(m, look * 7 + 1));
        }
        yield return Still("gold", Goods.GoldCrate);
        yield return Still("iron", Goods.IronCrate);
        yield return Still("gas", Goods.GasCrate);
        yield return Still("titanium", Goods.TitaniumCrate);
        yield return Still("gem", Goods.Gem);
    }
}
