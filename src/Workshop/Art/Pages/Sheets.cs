using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Pages;

/// Overview sheets, to judge the art by eye.
public static class Sheets
{
    const string Grass = "#8fae57";
    static readonly Nation U = Nation.U, G = Nation.G;

    public static void Buildings(string path)
    {
        using var page = new Page(2400, 1960, Grass);
        void Show(string name, float x, float y, float scale, Action<Modeler> make)
        {
            page.Put(Page.Draw(make, scale, LightRig.Village), x, y);
            page.Label(name, x, y + 200);
        }
        for (var level = 1; level <= 4; level++)
        {
            Show("", 320 + (level - 1) * 580, 400, 58, m => CommandCentre.Build(m, level, U));
            page.Label($"Command centre {level}", 320 + (level - 1) * 580, 655);
        }
        Show("Barracks", 260, 900, 68, m => Village.Barracks(m, U));
        Show("Gold mine", 720, 920, 76, Village.GoldMine);
        Show("Iron works", 1140, 920, 76, Village.IronWorks);
        Show("Storage", 1580, 920, 76, m => Village.Storage(m, Paints.Gold, 0.8f));
        Show("Academy", 2060, 900, 72, m => Village.Academy(m, U));
        Show("Watchtower", 190, 1400, 76, m => Defence.Watchtower(m, U));
        Show("Gun turret", 560, 1400, 84, m => { Defence.TurretBase(m); Defence.TurretHead(m.At(0, 0, 0.49f, -60), U); });
        Show("Barbed wire", 850, 1400, 76, m => m.Repeat(3, new(1, 0, 0), (wire, _) => Defence.BarbedWire(wire.At(-1, 0))));
        Show("Upgrade", 1210, 1400, 76, m => Defence.Scaffold(m, 3));
        Show("Rubble", 1640, 1400, 68, m => Defence.Rubble(m, 4, 3));
        Show("Barracks of the other side", 2110, 1390, 68, m => Village.Barracks(m, G));
        var stand = Page.Draw(Defence.TurretBase, 56, LightRig.Village);
        for (var i = 0; i < 16; i++)
        {
            float x = 110 + i * 145, y = 1790;
            page.Put(stand, x, y);
            var head = Mirrored(m => Defence.TurretHead(m, i % 2 == 0 ? U : G), 56, i, out var flipped);
            page.PutBody(head, x, y - 0.49f * 56 * MathF.Cos(48 * MathF.PI / 180), 1, flipped);
        }
        page.Label("Turret heads in 16 directions: nine drawn, seven mirrored", 1200, 1900);
        page.Save(path);
    }

    public static void Units(string path)
    {
        using var page = new Page(2400, 2120, Grass);
        const float scale = 64;
        var y = 90f;
        foreach (var nation in (Nation[])[U, G])
        {
            for (var i = 0; i < 9; i++)
            {
                page.Put(Drawn(m => Soldier.Build(m, nation, Role.Rifleman, new(Act.Walk, i % 6)), scale, i, GameCamera.PeoplePitch), 80 + i * 105, y + 50);
                page.Put(Drawn(m => Soldier.Build(m, nation, Role.Medic, new(Act.Walk, i % 6)), scale, i, GameCamera.PeoplePitch), 1080 + i * 105, y + 50);
            }
            y += 150;
            for (var i = 0; i < 9; i++)
            {
                page.Put(Drawn(m => Vehicle.LightTank.Whole(m, nation, i % 4), scale, i), 130 + i * 200, y + 50);
                if (i < 2)
                    page.Put(Drawn(m => Soldier.Build(m, nation, Role.Rifleman), 200, i == 0 ? 7 : 3, GameCamera.PeoplePitch), 2000 + i * 220, y + 90);
            }
            y += 210;
            for (var i = 0; i < 9; i++)
                page.Put(Drawn(m => Vehicle.HeavyTank.Whole(m, nation, i % 4, i * 10), scale, i), 150 + i * 245, y + 50);
            y += 200;
            for (var i = 0; i < 9; i++)
                page.Put(Drawn(m => Vehicles.Howitzer(m, nation, 0), scale, i), 120 + i * 170, y + 50);
            for (var i = 0; i < 4; i++)
                page.Put(Drawn(m => Vehicles.Truck(m, nation, i), scale, 2 + i * 2), 1700 + i * 185, y + 50);
            y += 180;
        }
        page.Put(Drawn(m => Ships.Destroyer(m, U), scale, 4), 330, y + 130);
        page.Put(Drawn(m => Ships.Destroyer(m, G), scale, 4), 960, y + 130);
        page.Put(Drawn(m => Ships.LandingCraft(m, U), scale, 4), 1480, y + 130);
        page.Put(Drawn(m => Ships.LandingCraft(m, G), scale, 4), 1780, y + 130);
        page.Put(Drawn(m => Planes.Fighter(m, U), 110, 5), 2130, y + 90);
        for (var i = 0; i < 16; i++)
        {
            var nation = i % 2 == 0 ? U : G;
            float x = 90 + i * 148;
            var above = Page.Draw(m => Planes.Fighter(m.At(0, 0, 0.4f), nation), 44, LightRig.Village, GameCamera.YawOfHeading(i), flying: true);
            page.PutShadow(above, x + 26, y + 340);
            page.PutBody(Mirrored(m => Planes.Fighter(m, nation), 44, i, out var flipped), x, y + 280, 1, flipped);
        }
        page.Save(path);
    }

    public static void Icons(string path)
    {
        (string Name, Action<Modeler> Make)[] things =
        [
            ("Oak", m => Nature.OakTree(m)), ("Fir", m => Nature.FirTree(m)), ("Poplar", m => Nature.Poplar(m)), ("Palm", m => Nature.Palm(m)), ("Rocks", m => Nature.Rocks(m, 3)), ("Bush", m => Nature.Bush(m, 3)),
            ("Gold", Goods.GoldCrate), ("Iron", Goods.IronCrate), ("Gas", Goods.GasCrate), ("Titanium", Goods.TitaniumCrate), ("Gem", Goods.Gem),
        ];
        using var page = new Page(2000, 1400, Grass);
        for (var i = 0; i < things.Length; i++)
        {
            page.Put(Page.Draw(things[i].Make, 96, LightRig.Village), 140 + i * 172, 260);
            page.Put(Page.Draw(things[i].Make, 48, LightRig.Village), 140 + i * 172, 420);
            page.Label(things[i].Name, 140 + i * 172, 480);
        }
        (string Name, string Backdrop, float Yaw, float Pitch, Action<Modeler> Make)[] icons =
        [
            ("Gold", "#d08a2a", 0, 40, Goods.GoldCrate), ("Iron", "#5b7590", 0, 40, Goods.IronCrate), ("Gas", "#c8643c", 0, 40, Goods.GasCrate), ("Titanium", "#7a68b8", 0, 40, Goods.TitaniumCrate), ("Gem", "#7a4f9a", 0, 48, Goods.Gem),
            .. Role.All.Select(role => (Title(role.Name), role == Role.Medic ? "#4d8f86" : "#6d8a3c", role == Role.Medic ? -75f : -20f, 20f, (Action<Modeler>)(m => Soldier.Build(m, U, role)))),
            .. Vehicle.All.Select(vehicle => (Title(vehicle.Name), "#8a7a4a", -65f, 32f, (Action<Modeler>)(m => vehicle.Whole(m, U)))),
            ("Howitzer", "#6d8a3c", -65, 32, m => Vehicles.Howitzer(m, U, 0)), ("Fighter", "#4f8fb5", -50, 48, m => Planes.Fighter(m, U)),
            ("Destroyer", "#3f7f9f", 0, 26, m => Ships.Destroyer(m, U)), ("Command", "#5a86a8", 0, 40, m => CommandCentre.Build(m, 3, U)),
        ];
        for (var i = 0; i < icons.Length; i++)
        {
            var (name, backdrop, yaw, pitch, make) = icons[i];
            using var icon = IconMaker.Make(Modeler.Build(make), SkiaSharp.SKColor.Parse(backdrop), 224, yaw, pitch);
            float x = 24 + i % 8 * 246, y = 530 + i / 8 * 290;
            page.Canvas.DrawBitmap(icon, x, y, SkiaSharp.SKSamplingOptions.Default);
            page.Label(name, x + 112, y + 252);
        }
        page.Save(path);
    }

    static string Title(string name) => char.ToUpperInvariant(name[0]) + name[1..].Replace('-', ' ');

    /// A unit as it is drawn in the game: evenly lit, with the village's shadow.
    public static Sprite Drawn(Action<Modeler> make, float scale, int heading, float pitch = GameCamera.PitchDegrees)
    {
        var renderer = new SpriteRenderer(Modeler.Build(make));
        var yaw = GameCamera.YawOfHeading(heading);
        return renderer.Draw(scale, LightRig.Mirrored, yaw, pitch);
    }

    public static Sprite Mirrored(Action<Modeler> make, float scale, int heading, out bool flipped)
    {
        flipped = heading > 8;
        return Page.Draw(make, scale, LightRig.Mirrored, GameCamera.YawOfHeading(flipped ? 16 - heading : heading), shadow: false);
    }
}
