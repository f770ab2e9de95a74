using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Pages;

/// A corner of a village at normal zoom: the picture that shows whether all sprites belong together.
public sealed class VillageScene
{
    readonly Diorama scene;
    readonly Ground ground;
    static readonly Nation U = Nation.U, G = Nation.G;

    VillageScene()
    {
        ground = new(1920, 1080, Diorama.Scale, new(2.2f, 0.6f), (x, y) => 14.9f + 1.2f * MathF.Sin(y * 0.21f) + 0.7f * MathF.Sin(y * 0.53f + 1) - x);
        scene = new(ground, 1920, 1080);
    }

    public static void Paint(string path) => new VillageScene().PaintTo(path);

    void PaintTo(string path)
    {
        ground.Road(1.5f, new(5.2f, -26), new(5.2f, -3.6f), new(5.2f, 26));
        ground.Road(1.4f, new(-26, -4.6f), new(-5f, -4.6f), new(5.2f, -4.6f));
        ground.Road(1.3f, new(5.2f, 2.5f), new(12.5f, 2.5f));
        ground.Road(1.2f, new(-5.2f, -4.6f), new(-5.2f, 7), new(5.2f, 7));

        scene.Building("centre", 0, 1, 7, 7, m => CommandCentre.Build(m, 3, U));
        scene.Building("barracks", 1, -8, 5, 4, m => Village.Barracks(m, U));
        scene.Building("gold", -8, -8, 3, 3, Village.GoldMine);
        scene.Building("iron", -8, 0, 3, 3, Village.IronWorks);
        scene.Building("gold", -8, 4.5f, 3, 3, Village.GoldMine);
        scene.Building("storage", 8, -2, 3, 3, m => Village.Storage(m, Paints.Gold, 0.8f));
        scene.Building("ironstore", 8.2f, 6.2f, 3, 3, m => Village.Storage(m, Goods.Iron, 0.6f));
        scene.Building("academy", 0.5f, 10.5f, 4, 4, m => Village.Academy(m, U));
        scene.Building("scaffold", -3.5f, -8.5f, 3, 3, m => Defence.Scaffold(m, 3));
        scene.Building("rubble", 8.3f, -7.5f, 3, 3, m => Defence.Rubble(m, 3, 4));
        scene.Building("tower", 9.2f, 10.5f, 2, 2, m => Defence.Watchtower(m, U));
        foreach (var (x, y, heading) in ((float, float, int)[])[(9.5f, 4.4f, 5), (9.3f, -11.5f, 6), (8.5f, 14.5f, 4)])
            scene.On(scene.Building("turret", x, y, 2, 2, Defence.TurretBase), "turret", "head", heading, m => Defence.TurretHead(m, U));
        for (var y = -16; y < 18; y++)
            if (y is < 1 or > 3)
                scene.Still("wire", 11.2f + 0.2f * MathF.Sin(y * 0.8f), y, m => Defence.BarbedWire(m.At(0, 0, 0, 90)));

        Woods();
        Units();
        Sea();
        scene.Effect("chimney", 0.3f, -7.05f, 0.85f, 2.9f);
        foreach (var (x, y) in ((float, float)[])[(430, 215), (300, 330)])
            scene.Plane("fighter", new(x, y), 5, m => Planes.Fighter(m, U), new(105, 110));
        scene.Paint(path);
    }

    void Squad(float x, float y, int heading, Nation nation, int count, bool medic = false)
    {
        for (var i = 0; i < count; i++)
            scene.Soldier(medic && i == count - 1 ? Role.Medic : Role.Rifleman, x + i % 3 * 0.85f + i / 3 * 0.3f, y + i / 3 * 0.85f, heading, nation, new(Act.Walk, i % 3));
    }

    void Units()
    {
        scene.Vehicle(Vehicle.LightTank, 5.2f, -8.5f, 2, 2, U);
        scene.Vehicle(Vehicle.LightTank, 5.2f, -11.5f, 2, 3, U);
        scene.Vehicle(Vehicle.HeavyTank, 6.6f, 2.5f, 6, 6, U);
        scene.Vehicle(Vehicle.Truck, 5.2f, 10, 10, 10, U);
        scene.Vehicle(Vehicle.Truck, -1, -4.6f, 6, 6, U);
        Squad(3f, -5.3f, 6, U, 6, medic: true);
        scene.Unit("howitzer", 9.6f, -4.8f, 6, m => Vehicles.Howitzer(m, U, 0));
        Squad(12.6f, 7.2f, 13, G, 6, medic: true);
        scene.Vehicle(Vehicle.LightTank, 13.2f, 3.4f, 13, 14, G);
        scene.Vehicle(Vehicle.HeavyTank, 13f, -2f, 14, 13, G);
        Squad(12.3f, 0.3f, 14, G, 6);
        scene.Still("crate gold", 10.2f, 0.2f, m => Goods.GoldCrate(m.At(0, 0, scale: 0.7f)));
        scene.Still("crate gas", 10.2f, -0.9f, m => Goods.GasCrate(m.At(0, 0, scale: 0.7f)));
    }

    void Woods()
    {
        var dice = new Dice(11);
        for (var i = 0; i < 520; i++)
        {
            float x = dice.Between(-26, 11), y = dice.Between(-24, 27);
            var edge = MathF.Max(MathF.Max(-x - 10.2f, y - 13.2f), -y - 12);
            if (edge < 0.2f || (MathF.Abs(x - 5.2f) < 1.5f) || MathF.Abs(y + 4.6f) < 1.5f || dice.Next() > 0.55f + edge * 0.15f || scene.Near(x, y, 0.8f))
                continue;
            var kind = Noise.Smooth(new(x * 0.2f, y * 0.2f, 3)) + dice.Between(-0.15f, 0.15f);
            scene.Tree(kind < 0.42f ? "fir" : kind < 0.72f ? "oak" : kind < 0.8f ? "poplar" : "rocks", i % 3, x, y);
        }
        foreach (var (x, y) in ((float, float)[])[(12.6f, 11.6f), (13.4f, 14f), (12.4f, 15.6f), (12.8f, -6.8f), (13.1f, -9.6f), (12.5f, -12)])
            scene.Tree("palm", 0, x, y);
        foreach (var (x, y) in ((float, float)[])[(-4.4f, 9), (-3.6f, 9.6f), (3.8f, 13), (-5f, 12), (3.9f, -10.8f), (-4.4f, -2.9f), (6.7f, 9.2f)])
            scene.Tree("oak", 0, x, y);
        for (var i = 0; i < 22; i++)
        {
            float x = dice.Between(-10, 10), y = dice.Between(-12, 13);
            if (!scene.Near(x, y, 2.4f) && MathF.Abs(x - 5.2f) > 1.2f && MathF.Abs(y + 4.6f) > 1.2f)
                scene.Tree("bush", i % 2, x, y);
        }
    }

    void Sea()
    {
        scene.Ship("destroyer", 20.9f, 0.4f, 12, 4.1f, m => Ships.Destroyer(m, G));
        scene.Ship("craft", 17.1f, 8.6f, 12, 1.7f, m => Ships.LandingCraft(m, G));
        scene.Ship("craft", 17.6f, 12.4f, 12, 1.7f, m => Ships.LandingCraft(m, G));
    }
}
