using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Everything that turns on towers and in pits. The origin is the pivot and the muzzle faces +x; recoil runs from 0 (at rest)
/// to 1 (barrel fully back).
/// </summary>
public static class Weapons
{
    /// <summary>A soldier behind a parapet, which hides his legs.</summary>
    public static void Marksman(Modeler m, Nation nation, Role role, float recoil)
    {
        var frame = recoil switch
        {
            0 => 0,
            1 => 1,
            _ => 2,
        };
        Soldier.Build(m, nation, role, new(Act.Fire, frame), legs: false);
    }

    /// <summary>Two soldiers in a trench.</summary>
    public static void Squad(Modeler m, Nation nation, Role role, float recoil)
    {
        Marksman(m.At(-0.02f, 0.32f, 0.02f), nation, role, recoil == 0 ? 0 : 1 - recoil);
        // The trench has one muzzle, that of the last soldier
        Marksman(m.At(0.12f, -0.3f, 0.02f), nation, role, recoil);
    }

    public static void MachineGun(Modeler m, Nation nation, float recoil)
    {
        Marksman(m.At(-0.34f, 0, -0.3f), nation, Role.MachineGunner with { Tool = (_, _) => { }, LeftHandDistance = 0.42f }, 0);
        m.Cylinder(0.02f, 0, 0, 0.09f, 0.34f, Paints.DarkSteel, 0.02f, 0.7f, 12);
        var gun = m.At(-0.06f * recoil, 0, 0.42f);
        gun.Box(-0.02f, 0, -0.08f, 0.5f, 0.13f, 0.16f, Paints.DarkSteel, 0.03f);
        gun.Rod(new(0.2f, 0, 0.01f), new(0.72f, 0, 0.01f), 0.065f, Paints.PlainSteel, sides: 12);
        gun.Rod(new(0.7f, 0, 0.01f), new(0.9f, 0, 0.01f), 0.04f, Paints.DarkSteel, sides: 8);
        gun.Box(0.05f, 0.14f, -0.14f, 0.22f, 0.13f, 0.2f, Paints.Gold, 0.02f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.At(0.24f, side * 0.22f, 0.18f, pitch: 8).Box(0, 0, 0, 0.05f, 0.28f, 0.5f, nation.Armour, 0.02f);
        m.Box(0.25f, 0, 0.57f, 0.05f, 0.2f, 0.12f, nation.Signal, 0.02f);
        m.Socket("muzzle", 0.94f, 0, 0.43f);
    }

    public static void Flamethrower(Modeler m, Nation nation, float recoil)
    {
        m.Ball(0, 0, 0, 0.44f, 0.44f, 0.38f, nation.Armour, 0, 22);
        m.Box(0.34f, 0, 0.05f, 0.2f, 0.3f, 0.22f, nation.ArmourDark, 0.04f);
        m.Rod(new(0.3f, 0, 0.17f), new(0.82f - 0.05f * recoil, 0, 0.2f), 0.06f, Goods.Gas, sides: 12);
        m.Rod(new(0.78f, 0, 0.2f), new(0.95f, 0, 0.21f), 0.075f, Paints.DarkSteel, 1.25f, 12);
        m.Ball(0.98f, 0, 0.21f, 0.06f, 0.055f, 0.055f, Paints.Ember, sides: 10);
        foreach (var side in (ReadOnlySpan<float>)[-0.15f, 0.15f])
        {
            m.Cylinder(-0.32f, side, 0.1f, 0.13f, 0.42f, Goods.Gas, 0.04f, sides: 14);
            m.Ball(-0.32f, side, 0.5f, 0.12f, 0.12f, 0.09f, Goods.Gas, 0, 12);
        }
        m.Cylinder(0, 0, 0.34f, 0.16f, 0.07f, nation.Signal, 0.02f, sides: 16);
        m.Socket("muzzle", 1.02f, 0, 0.21f);
    }

    /// <summary>An anti-tank gun: a long thin barrel behind a slanting shield.</summary>
    public static void AntiTankGun(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.34f, 0.08f, Paints.DarkSteel, 0.02f, 1, 22);
        m.Box(-0.05f, 0, 0.06f, 0.5f, 0.3f, 0.26f, nation.ArmourDark, 0.05f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            m.At(0.22f, side * 0.27f, 0.05f, side * -16, 20).Box(0, 0, 0, 0.06f, 0.42f, 0.58f, nation.Armour, 0.02f);
            m.Box(0.08f, side * 0.3f, 0.42f, 0.05f, 0.2f, 0.1f, nation.Signal, 0.01f);
        }
        Tanks.Gun(m.At(-0.26f * recoil, 0), -0.3f, 1.5f, 0.3f, 0.05f);
        m.Box(-0.35f, 0, 0.2f, 0.22f, 0.2f, 0.2f, Paints.DarkSteel, 0.04f);
    }

    /// <summary>The quick-firing gun: two barrels in a small turret.</summary>
    public static void QuickFiring(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.4f, 0.1f, Paints.DarkSteel, 0.02f, 1, 24);
        m.Extrude(
            [new(-0.5f, -0.3f), new(0.2f, -0.42f), new(0.42f, -0.2f), new(0.42f, 0.2f), new(0.2f, 0.42f), new(-0.5f, 0.3f)],
            0.46f,
            nation.Armour,
            0.05f,
            0.78f,
            0.78f
        );
        m.Box(-0.08f, 0, 0.44f, 0.42f, 0.42f, 0.06f, nation.ArmourDark, 0.03f);
        m.Box(-0.56f, 0, 0.1f, 0.16f, 0.4f, 0.24f, nation.Signal, 0.04f);
        m.BothSides(side =>
        {
            var barrel = side.At(-0.2f * recoil, 0);
            barrel.Rod(new(0.2f, 0.12f, 0.27f), new(1.12f, 0.12f, 0.36f), 0.055f, Paints.DarkSteel, sides: 12);
            barrel.Rod(new(0.3f, 0.12f, 0.28f), new(0.62f, 0.12f, 0.31f), 0.085f, Paints.PlainSteel, sides: 12);
            barrel.Rod(new(1.02f, 0.12f, 0.35f), new(1.2f, 0.12f, 0.368f), 0.08f, Paints.DarkSteel, sides: 12);
        });
        m.Socket("muzzle", 1.24f, 0, 0.37f);
        nation.Emblem(m, -0.08f, 0, 0.5f, 0.16f);
    }

    public static void Mortar(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.4f, 0.06f, Paints.DarkSteel, 0.02f, 1, 22);
        var tube = m.At(-0.16f, 0, 0.07f, pitch: 62).At(-0.1f * recoil, 0);
        tube.Rod(default, new(0.95f, 0, 0), 0.13f, nation.Armour, 0.92f, 16);
        tube.Rod(new(0.9f, 0, 0), new(1, 0, 0), 0.15f, Paints.DarkSteel, 1, 16);
        tube.Rod(new(0.985f, 0, 0), new(1.01f, 0, 0), 0.1f, Paints.Rubber, 1, 14);
        tube.Rod(new(0.35f, 0, 0), new(0.5f, 0, 0), 0.145f, nation.Signal, 1, 16);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            m.Rod(new(0.42f, side * 0.22f, 0.05f), new(0.1f, 0, 0.62f), 0.03f, Paints.DarkSteel, sides: 8);
        Marksman(m.At(-0.52f, 0.3f, -0.34f, -25), nation, Role.Rifleman with { Tool = (_, _) => { } }, 0);
        for (var i = 0; i < 3; i++)
            m.At(-0.3f + i * 0.13f, -0.42f, 0.02f)
                .Lathe([new(0, 0), new(0.06f, 0.03f), new(0.06f, 0.16f), new(0, 0.26f)], Paints.Hazard, 0.01f, 10);
        m.Socket("muzzle", 0.32f, 0, 0.98f);
    }

    /// <summary>The rocket battery: ten tubes on a turntable.</summary>
    public static void Rockets(Modeler m, Nation nation, float fired)
    {
        m.Cylinder(0, 0, 0, 0.4f, 0.08f, Paints.DarkSteel, 0.02f, 1, 22);
        GunTrucks.RocketRack(m.At(0, 0, 0.06f), nation, fired);
    }

    /// <summary>A coast gun: a naval gun on land, with a high turret and long barrels.</summary>
    public static void Coast(Modeler m, Nation nation, float recoil, int barrels)
    {
        m.Cylinder(0, 0, 0, 0.52f, 0.1f, Paints.DarkSteel, 0.02f, 1, 26);
        m.Prism(
            [new(-0.55f, 0.08f), new(0.4f, 0.08f), new(0.48f, 0.2f), new(0.22f, 0.68f), new(-0.4f, 0.72f), new(-0.55f, 0.6f)],
            0.86f,
            nation.Armour,
            0.05f
        );
        m.Box(-0.1f, 0, 0.7f, 0.42f, 0.9f, 0.05f, nation.Signal, 0.02f);
        nation.Emblem(m, -0.1f, 0, 0.76f, 0.19f);
        for (var i = 0; i < barrels; i++)
        {
            var barrel = m.At(0, barrels == 1 ? 0 : i * 0.36f - 0.18f, 0, pitch: 7);
            barrel.Box(0.32f, 0, 0.22f, 0.3f, 0.24f, 0.28f, nation.ArmourDark, 0.05f);
            Tanks.Gun(barrel.At(-0.3f * recoil, 0), 0.3f, barrels == 1 ? 1.85f : 1.3f, 0.36f, barrels == 1 ? 0.085f : 0.075f);
        }
        m.BothSides(side => side.Box(-0.25f, 0.46f, 0.3f, 0.3f, 0.06f, 0.22f, nation.ArmourDark, 0.02f));
        m.Socket("muzzle", barrels == 1 ? 1.95f : 1.4f, 0, barrels == 1 ? 0.6f : 0.54f);
    }

    /// <summary>The fortress gun: one huge gun in a turret of thick plates.</summary>
    public static void Fortress(Modeler m, Nation nation, float recoil)
    {
        m.At(0, 0, 0, 22.5f).Lathe([new(0, 0), new(0.84f, 0), new(0.72f, 0.5f), new(0, 0.55f)], nation.Armour, 0.06f, 8);
        m.Box(0.62f, 0, 0.08f, 0.4f, 0.62f, 0.4f, nation.ArmourDark, 0.08f);
        Tanks.Gun(m.At(-0.38f * recoil, 0, 0, pitch: 4), 0.7f, 2.25f, 0.24f, 0.125f);
        m.Box(-0.86f, 0, 0.1f, 0.3f, 0.8f, 0.34f, nation.Signal, 0.06f);
        m.Cylinder(-0.2f, 0.3f, 0.5f, 0.2f, 0.16f, nation.ArmourDark, 0.03f, 1, 18);
        nation.Emblem(m, -0.1f, -0.22f, 0.53f, 0.26f);
        m.BothSides(side => side.Box(0.1f, 0.7f, 0.12f, 0.5f, 0.12f, 0.26f, nation.ArmourDark, 0.03f));
    }

    public static void FortressFlak(Modeler m, Nation nation, float recoil)
    {
        m.Cylinder(0, 0, 0, 0.8f, 0.14f, nation.ArmourDark, 0.03f, 1, 26);
        m.BothSides(side => GunTrucks.Quad(side.At(0, 0.36f, 0.1f, scale: 1.12f), nation, recoil));
        m.Box(-0.5f, 0, 0.12f, 0.3f, 0.9f, 0.3f, nation.Signal, 0.05f);
        m.Socket("muzzle", 0.95f, 0, 0.95f);
    }

    /// <summary>The gun of a dug-in tank hunter, in a flat casemate.</summary>
    public static void Hunter(Modeler m, Nation nation, float recoil)
    {
        m.Prism([new(-0.6f, 0), new(0.5f, 0), new(0.22f, 0.36f), new(-0.5f, 0.36f)], 0.95f, nation.Armour, 0.05f);
        m.Box(-0.62f, 0, 0.05f, 0.12f, 0.6f, 0.2f, nation.Signal, 0.04f);
        m.Cylinder(-0.25f, 0.22f, 0.35f, 0.14f, 0.07f, nation.ArmourDark, 0.02f, 1, 18);
        nation.Emblem(m, -0.12f, -0.18f, 0.36f, 0.16f);
        Tanks.HunterGun(m.At(0.24f, 0), nation, recoil);
    }
}
