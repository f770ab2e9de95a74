using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Everybody and everything that fights on land.</summary>
public static class Army
{
    public static IEnumerable<Thing> All() => [.. People(), .. Vehicles()];

    /// <summary>Machines have big shapes and are many: fewer pixels do.</summary>
    public static Pose Machine(string name, Action<Modeler, Nation> make) => new(name, make, Views.Turning) { PixelsPerUnit = 48 };

    static IEnumerable<Thing> People()
    {
        foreach (var role in Role.All)
            yield return new(role.Name, [.. Stance.All().Select(stance => new Pose($"{stance.Act}-{stance.Frame}".ToLowerInvariant(), (m, nation) => Soldier.Build(m, nation, role, stance), Views.Turning) { Pitch = Camera.PeoplePitch, Sparse = stance.Act == Act.Fall })]) { National = true };
        yield return new("soldier", new Pose("shadow", (m, nation) => Soldier.Build(m, nation, Role.Rifleman), Views.Shadow)) { Twins = [.. Role.All.Select(role => role.Name)] };
    }

    static IEnumerable<Thing> Vehicles()
    {
        foreach (var vehicle in Vehicle.All)
        {
            var poses = Enumerable.Range(0, Vehicle.Steps).Select(step => Machine($"move-{step}", (m, nation) => vehicle.Move(m, nation, step)));
            if (vehicle.Weapon is not null) poses = poses.Append(Machine("kick", vehicle.Kick));
            if (vehicle is { Weapon: { } weapon, IsFixed: false }) poses = [.. poses, .. Vehicle.Recoil.Select((recoil, i) => Machine($"weapon-{i}", (m, nation) => weapon(m, nation, recoil)))];
            yield return new(vehicle.Name, [.. poses]) { National = true };
            yield return new(vehicle.Name, new Pose("shadow", (m, nation) => vehicle.Whole(m, nation), Views.Shadow), Machine("wreck", (m, _) => vehicle.Wreck(m)) with { Sparse = true });
        }
    }
}
