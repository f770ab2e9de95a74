using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using SkiaSharp;

namespace Foothold.Workshop.Art.Pages;

/// An attack from the sea, one moment of it: shows whether effects, units and village belong together.
/// The sea lies on the low side of the field, so attackers head up and to the right (2) and defenders look back at them (10).
public sealed class BattleScene
{
    static readonly Nation U = Nation.U, G = Nation.G;
    readonly Ground ground;
    readonly Diorama scene;

    BattleScene()
    {
        ground = new(1920, 1080, Diorama.Scale, new(0, 0), (x, y) => y + 9.2f + 0.9f * MathF.Sin(x * 0.24f + 1) + 0.5f * MathF.Sin(x * 0.57f));
        scene = new(ground, 1920, 1080);
    }

    public static void Paint(string path)
    {
        var battle = new BattleScene();
        battle.Village();
        battle.Defenders();
        battle.Fleet();
        battle.Beach();
        battle.Woods();
        battle.Sky();
        battle.scene.Paint(path);
    }

    void Village()
    {
        ground.Road(1.4f, new(-26, 1.8f), new(-3, 1.8f), new(28, 1.8f));
        ground.Road(1.3f, new(4.2f, 1.8f), new(4.2f, 28));
        ground.Road(1.2f, new(-6.2f, 1.8f), new(-6.2f, 26));

        var centre = scene.Building("centre", -1.2f, 7, 7, 7, m => Damage.Half(m, b => CommandCentre.Build(b, 3, G), 3));
        Burn(centre, 0, 1.1f);
        Bar(centre.At, 205, 0.52f, false, 84);
        var barracks = scene.Building("barracks", -9.6f, 4.8f, 5, 4, m => Damage.Half(m, b => Models.Village.Barracks(b, G), 3));
        Burn(barracks, 1, 1);
        Bar(barracks.At, 105, 0.34f, false, 64);
        scene.Building("academy", 7.6f, 11.6f, 4, 4, m => Models.Village.Academy(m, G));
        scene.Building("gold", 8.4f, 5.6f, 3, 3, Models.Village.GoldMine);
        scene.Building("iron", -10.5f, 10.2f, 3, 3, Models.Village.IronWorks);
        scene.Effect("chimney", 0.6f, -9.55f, 11.05f, 2.9f);
        var storage = scene.Building("storage", 7.8f, -0.9f, 3, 3, m => Damage.Half(m, b => Models.Village.Storage(b, Paints.Gold, 0.8f), 2));
        Bar(storage.At, 85, 0.2f, false, 52);
        scene.Building("ironstore", 13.6f, 4.6f, 3, 3, m => Models.Village.Storage(m, Goods.Iron, 0.6f));
        scene.Building("rubble", -3.2f, -0.7f, 3, 3, m => Defence.Rubble(m, 3, 4));
        scene.Effect("fire", 0.4f, -3.4f, -0.5f, 0.2f, 0.9f);
        scene.Effect("smoke-column", 0.55f, -3.4f, -0.5f, 0.5f, 1.2f);

        // The gold goes up
        scene.Effect("blast-large", 0.24f, 7.8f, -0.9f, 0.7f, 1.1f, 2);
        for (var x = -24; x < 20; x++)
            if (x is < -9 or (> -6 and < 2) or > 4)
                scene.Still("wire", x, -4.1f + 0.2f * MathF.Sin(x * 0.8f), Defence.BarbedWire);
    }

    void Defenders()
    {
        foreach (var (x, y, aim, health) in ((float, float, int, float)[])[(-14.2f, -1.6f, 9, 1), (-6.9f, -1.7f, 10, 0.6f), (3.2f, -2.1f, 10, 0.45f), (12.2f, -2.2f, 11, 0.8f)])
        {
            var stand = scene.Building("turret", x, y, 2, 2, Defence.TurretBase);
            var head = scene.On(stand, "turret", $"head {health < 0.7f}", aim, m => Defence.TurretHead(m, G, health < 0.7f ? 0.7f : 0));
            Shoot(head, aim, "muzzle-cannon", 0.12f, 0.85f);
            Bar(stand.At, 48, health, false, 40);
        }
        var tower = scene.Building("tower", 0.2f, -2.2f, 2, 2, m => Defence.Watchtower(m, G));
        Bar(tower.At, 150, 0.9f, false, 40);

        var tank = scene.Vehicle(Vehicle.HeavyTank, 3.4f, 1.7f, 12, 11, G, recoil: 1);
        Shoot(tank, 11, "muzzle-cannon", 0.05f, 1.1f);
        Bar(tank.At, 40, 0.7f, false, 36);
        var flak = scene.Vehicle(Vehicle.Halftrack, 4.2f, 8.4f, 10, 2, G);
        Shoot(flak, 1, "muzzle-rifle", 0.1f, 1.3f);
        for (var i = 1; i < 5; i++)
            Tracer(flak.Socket("muzzle"), new(1530, 150), i * 0.2f);
        (float X, float Y, Role Role)[] men =
            [(-10.6f, -2.6f, Role.Rifleman), (-9.4f, -2.2f, Role.Gunner), (-8.9f, -3f, Role.Rifleman), (5.4f, -2.9f, Role.Rifleman), (6.2f, -3.2f, Role.Gunner), (9.9f, -3f, Role.Rifleman)];
        foreach (var (x, y, role) in men)
        {
            var man = scene.Soldier(role, x, y, 10, G, new(Act.Fire, 1));
            Shoot(man, 10, "muzzle-rifle", 0.1f, 1);
            Tracer(man.Socket("muzzle"), man.Socket("muzzle") + new Vector2(-150, 95), 0.7f);
        }
        Reserves();
        scene.Soldier(Role.Engineer, -12.7f, -1.9f, 13, G, new(Act.Fire, 0));
        scene.Soldier(Role.Rifleman, 2.2f, -3.2f, 10, G, new(Act.Fall, 3));
        scene.Soldier(Role.Rifleman, -7.6f, -3.2f, 10, G, new(Act.Fall, 1));
    }

    /// More of them come down the road, towards the parachutes.
    void Reserves()
    {
        scene.Vehicle(Vehicle.LightTank, 10.9f, 1.8f, 14, 13, G);
        Dust(10.9f, 1.8f, 14);
        for (var i = 0; i < 6; i++)
            scene.Soldier(i == 5 ? Role.Medic : i == 2 ? Role.Rocketeer : Role.Rifleman, 10.8f + i % 3 * 0.95f, 8.2f + i / 3 * 1f, 3, G, new(Act.Walk, i));
        foreach (var (x, y, high, sway) in ((float, float, float, float)[])[(14.4f, 11.6f, 0.4f, 6), (16.2f, 8f, 2.2f, -8), (10.6f, 15.6f, 3.6f, 5), (12.4f, 14.4f, 1.4f, -4)])
            scene.Still($"parachute {high}", x, y, m => Planes.Parachute(m.At(0, 0, high, -20), U, sway));
    }

    void Fleet()
    {
        var ship = scene.Ship("destroyer", 0.2f, -19.6f, 4, 4.1f, m => Ships.Destroyer(m, U, armed: false));
        for (var i = 0; i < 4; i++)
        {
            var gun = scene.On(ship, $"gun-{i}", $"ship gun {i is 1 or 2}", i == 3 ? 1 : 2, m => Ships.GunHouse(m.At(0, 0, 0, scale: i is 1 or 2 ? 0.85f : 1), i % 2), 0.1f * i + 1);
            if (i < 2)
                Shoot(gun, 2, "muzzle-cannon", 0.05f + i * 0.12f, 1.1f);
        }
        foreach (var (x, y, open, crew) in ((float, float, float, int)[])[(-9.2f, -10.6f, 1, 2), (4.6f, -10.8f, 1, 0), (-2.4f, -13.2f, 0, 6), (-15.4f, -13.6f, 0, 6)])
            scene.Ship($"craft {open}", x, y, 2, 1.7f, m => Ships.LandingCraft(m, U, open, crew));
        foreach (var (x, y, part) in ((float, float, float)[])[(-5.8f, -13.4f, 0.4f), (1.2f, -12.4f, 0.25f), (-12.2f, -11.8f, 0.6f)])
            scene.Effect("splash", part, x, y, 0, 1.15f);
    }

    void Beach()
    {
        foreach (var (x, y, scale) in ((float, float, float)[])[(-11.4f, -6.4f, 1), (-4.6f, -6.8f, 1.2f), (1.2f, -5.2f, 0.9f), (8.6f, -6.2f, 1.1f), (13.6f, -5.6f, 0.8f), (-16.5f, -5.4f, 1)])
            scene.Mark("scorch", 0.9f, x, y, scale, 0.9f, (int)(x + 20));

        var heavy = scene.Vehicle(Vehicle.HeavyTank, 4.4f, -6.6f, 2, 2, U, recoil: 1);
        Shoot(heavy, 2, "muzzle-cannon", 0.05f, 1.1f);
        Bar(heavy.At, 40, 0.8f, true, 36);
        var light = scene.Vehicle(Vehicle.LightTank, -12.8f, -5.8f, 2, 3, U, recoil: 1);
        Shoot(light, 3, "muzzle-cannon", 0.2f, 0.9f);
        Bar(light.At, 34, 0.55f, true, 32);
        var car = scene.Vehicle(Vehicle.ArmouredCar, -6.2f, -7.4f, 1, 2, U);
        Shoot(car, 2, "muzzle-rifle", 0.1f, 1.4f);
        Bar(car.At, 34, 0.9f, true, 32);
        scene.Still("wreck", -1.4f, -6.4f, m => Vehicle.LightTank.Wreck(m.At(0, 0, 0, 70)));
        scene.Effect("fire", 0.2f, -1.4f, -6.4f, 0.5f, 0.9f);
        scene.Effect("smoke-column", 0.2f, -1.4f, -6.4f, 0.8f, 1.15f);

        Rockets(scene.Vehicle(Vehicle.RocketTruck, 11.2f, -7f, 2, 2, U, recoil: 0.4f));
        Squads();
        scene.Effect("blast-medium", 0.32f, 1.4f, -6.1f, 0.1f, 1);
        scene.Effect("blast-small", 0.3f, -10.2f, -7.1f, 0.1f, 1.2f);
        scene.Effect("blast-medium", 0.2f, -14.2f, -1.6f, 0.6f, 0.9f, 1.4f);
        scene.Mark("target-yellow", 0.6f, -1.2f, 3.2f, 1.4f);
    }

    void Squads()
    {
        (Role Role, float X, float Y, Act Act, int Frame)[] men =
        [
            (Role.Rifleman, -9.6f, -8.2f, Act.Walk, 0), (Role.Rifleman, -8.7f, -7.6f, Act.Walk, 2), (Role.Gunner, -9.4f, -6.7f, Act.Walk, 4), (Role.Rifleman, -8.4f, -6.2f, Act.Fire, 1),
            (Role.Flamer, -8.1f, -5f, Act.Fire, 0), (Role.Sniper, -15f, -6.8f, Act.Fire, 0), (Role.Rocketeer, -14.4f, -7.6f, Act.Fire, 0),
            (Role.Rifleman, 2.6f, -8.3f, Act.Walk, 1), (Role.Engineer, 3.3f, -8.6f, Act.Walk, 3), (Role.Rifleman, 6.2f, -8.4f, Act.Walk, 5), (Role.Rifleman, 7f, -7.7f, Act.Walk, 2),
            (Role.Gunner, 7f, -6.2f, Act.Fire, 1), (Role.Rifleman, 8f, -6.5f, Act.Fire, 1), (Role.Rifleman, 9.1f, -5.6f, Act.Fire, 1),
            (Role.Medic, -3.4f, -8f, Act.Fire, 0), (Role.Rifleman, -2.6f, -7.7f, Act.Idle, 0), (Role.Rifleman, -3.9f, -7.2f, Act.Idle, 0), (Role.Rifleman, 0.2f, -6.6f, Act.Fall, 1), (Role.Rifleman, 13.4f, -7f, Act.Fall, 3),
        ];
        scene.Mark("heal", 0.5f, -3.3f, -7.6f, 1.15f);
        foreach (var (role, x, y, act, frame) in men)
        {
            var man = scene.Soldier(role, x, y, 2, U, new(act, frame));
            if (act == Act.Fire && role == Role.Flamer)
                scene.Effect("flame-cone", 0.4f, man.Socket("muzzle"), man.Depth - 0.4f, 0.85f, Diorama.Angle(2));
            else if (act == Act.Fire && frame == 1)
            {
                Shoot(man, 2, "muzzle-rifle", 0.1f, 1);
                Tracer(man.Socket("muzzle"), man.Socket("muzzle") + new Vector2(150, -105), 0.8f);
            }
            else if (role == Role.Rocketeer)
                Missile(man.Socket("muzzle"), man.Socket("muzzle") + new Vector2(230, -150), 16, 36);
            if ((int)(x * 7) % 3 == 0 && act != Act.Fall)
                Bar(man.At, 52, 0.35f + 0.5f * MathF.Abs(MathF.Sin(x)), true, 24);
        }
    }

    void Rockets(Thing truck)
    {
        var from = truck.Socket("muzzle");
        foreach (var (reach, rise) in ((Vector2, float)[])[(new(560, -330), 130), (new(390, -330), 110), (new(190, -215), 50)])
            Missile(from, from + reach, rise, 60);
    }

    /// A rocket on its arc, with the smoke it has left so far.
    void Missile(Vector2 from, Vector2 to, float rise, int puffs)
    {
        Vector2 Path(float t) => Vector2.Lerp(from, to, t) - new Vector2(0, rise * MathF.Sin(t * MathF.PI * 0.62f));
        for (var i = 0; i < puffs; i++)
            scene.Effect("trail", 0.92f * (1 - (i + 0.5f) / puffs), Path((float)i / puffs), 40, 0.65f + 0.25f * Noise.Hash(i, puffs), i * 2.4f);
        var way = Path(1) - Path(0.97f);
        scene.Effect("missile", 0.3f, Path(1), 41, 1.1f, MathF.Atan2(way.Y, way.X));
    }

    /// Dust behind a vehicle that is on its way.
    void Dust(float x, float y, int heading)
    {
        var (sin, cos) = MathF.SinCos(Sprites.GameCamera.YawOfHeading(heading) * MathF.PI / 180);
        for (var i = 0; i < 7; i++)
            scene.Effect("dust", 0.1f + i * 0.11f, x - cos * (1f + i * 0.42f) + 0.3f * sin * (i % 2 * 2 - 1), y - sin * (1f + i * 0.42f) - 0.3f * cos * (i % 2 * 2 - 1), 0, 1.1f + i * 0.12f);
    }

    void Shoot(Thing who, int heading, string flash, float part, float scale) =>
        scene.Effect(flash, part, who.Socket("muzzle"), who.Depth + 0.7f, scale, Diorama.Angle(heading));

    void Tracer(Vector2 from, Vector2 to, float along)
    {
        var way = to - from;
        scene.Effect("tracer", 0.5f, from + way * along, 50, 0.8f, MathF.Atan2(way.Y, way.X));
    }

    /// Fire and smoke at the holes that the model itself names.
    void Burn(Thing building, int columns, float scale)
    {
        for (var i = 0; building.Sprite.Sockets.ContainsKey($"fire-{i}"); i++)
        {
            var at = building.Socket($"fire-{i}") + new Vector2(0, 6);
            scene.Effect("fire", i * 0.37f % 1, at, building.Depth + 3 + i * 0.1f, scale * (0.8f + 0.12f * i));
            if (i <= columns)
                scene.Effect("smoke-column", 0.3f + 0.4f * i, at - new Vector2(0, 16), building.Depth + 3.5f, scale * 1.7f);
        }
    }

    void Woods()
    {
        var dice = new Dice(5);
        for (var i = 0; i < 420; i++)
        {
            float x = dice.Between(-27, 26), y = dice.Between(-3, 27);
            var edge = MathF.Max(MathF.Max(-x - 14.5f, y - 14.5f), x - 16.5f);
            if (edge < 0 || MathF.Abs(y - 1.8f) < 1.5f || MathF.Abs(x - 4.2f) < 1.4f || MathF.Abs(x + 6.2f) < 1.4f || scene.Near(x, y, 0.85f))
                continue;
            var kind = Noise.Smooth(new(x * 0.2f, y * 0.2f, 3)) + dice.Between(-0.15f, 0.15f);
            scene.Tree(kind < 0.42f ? "fir" : kind < 0.75f ? "oak" : kind < 0.82f ? "poplar" : "rocks", i % 3, x, y);
        }
        foreach (var (x, y) in ((float, float)[])[(-18.4f, -6.2f), (-20.5f, -5.6f), (15.6f, -5.4f), (17.6f, -6.6f), (18.8f, -5.2f), (-17.2f, -3.2f)])
            scene.Tree("palm", (int)(x + 40) % 3, x, y);
        foreach (var (x, y) in ((float, float)[])[(-4.6f, 12.6f), (2.6f, 12.4f), (-7.6f, 8), (11.2f, 8.8f), (11, 1.2f + 2), (16, 1.2f - 1), (-12.9f, 3.4f)])
            scene.Tree("oak", (int)(x + 40) % 3, x, y);
    }

    void Sky()
    {
        var low = new Vector2(115, 150);
        scene.Plane("fighter", new(130, 655), 2, m => Planes.Fighter(m, U), low, 66);
        scene.Plane("transport", new(1575, 92), 5, m => Planes.Transport(m.At(0, 0, 0, roll: -10), U), low, 66);
        foreach (var (x, y, part) in ((float, float, float)[])[(1420, 62, 0.4f), (1716, 56, 0.2f), (1690, 190, 0.5f), (1470, 188, 0.6f)])
            scene.Effect("trail-black", part, new Vector2(x, y), 70, 3.2f);

        // A chase over the woods
        for (var i = 0; i < 44; i++)
            scene.Effect("trail-black", 0.9f * i / 44, new Vector2(1690, 925) - new Vector2(6.2f, 3.2f) * i, 60 - i * 0.01f, 0.9f + 1.1f * Noise.Hash(i, 3) * i / 44 + i / 60f, i * 2.4f);
        scene.Plane("enemy", new(1735, 950), 5, m => Planes.Fighter(m.At(0, 0, 0, roll: 24), G), low, 66);
        scene.Plane("hunter", new(1450, 850), 5, m => Planes.Fighter(m, U), low, 66);
        for (var i = 0; i < 3; i++)
            Tracer(new(1490, 872), new(1720, 950), 0.25f + i * 0.25f);
    }

    /// Health over a unit or building: green for the attacker, red for the defender.
    void Bar(Vector2 at, float above, float health, bool own, float wide) => scene.Sign(page =>
    {
        float left = MathF.Round(at.X - wide / 2), top = MathF.Round(at.Y - above), high = wide > 45 ? 7 : 5;
        using var brush = new SKPaint { IsAntialias = true, Color = new(20, 22, 30, 215) };
        page.Canvas.DrawRoundRect(left - 1.5f, top - 1.5f, wide + 3, high + 3, 2.5f, 2.5f, brush);
        brush.Color = own ? new(104, 206, 62) : new(232, 74, 48);
        page.Canvas.DrawRect(left, top, wide * health, high, brush);
        brush.Color = SKColors.White.WithAlpha(90);
        page.Canvas.DrawRect(left, top, wide * health, high * 0.4f, brush);
    });
}
