using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Pages;

/// How everything moves, frame by frame: people, vehicles, planes, ships, buildings under fire, effects.
public sealed class MotionSheet
{
    const float Scale = 56;
    static readonly Nation U = Nation.U, G = Nation.G;
    readonly Page page = new(2600, 4060, "#8fae57");
    readonly Flipbook rifle = Library.Make("muzzle-rifle"), cannon = Library.Make("muzzle-cannon"), fire = Library.Make("fire"), smoke = Library.Make("smoke-column");

    public static void Paint(string path)
    {
        var sheet = new MotionSheet();
        sheet.People(60);
        sheet.Vehicles(1190);
        sheet.AirAndSea(1830);
        sheet.Buildings(2160);
        EffectSheet.Lay(sheet.page, 2600);
        sheet.page.Save(path);
        sheet.page.Dispose();
    }

    void Title(string text, float y) => page.Label(text, 1300, y, 22);

    void People(float top)
    {
        Title("Idle, six steps, aim and fire, fall; shots leave from the muzzle socket of each of 16 directions", top);
        for (var i = 0; i < Role.All.Length; i++)
        {
            var role = Role.All[i];
            page.Put(Sheets.Drawn(m => Soldier.Build(m, i % 2 == 0 ? U : G, role, new(i % 2 == 0 ? Act.Idle : Act.Fire)), 160, i % 2 == 0 ? 6 : 3, GameCamera.PeoplePitch), 190 + i * 360, top + 250);
            var y = top + 390 + i * 104;
            var x = 70f;
            foreach (var stance in Stance.All())
            {
                page.Put(Sheets.Drawn(m => Soldier.Build(m, U, role, stance), Scale, 5, GameCamera.PeoplePitch), x, y);
                x += stance.Act == Act.Fall ? 90 : 82;
            }
            for (var heading = 0; heading < 16; heading++)
                Turned(m => Soldier.Build(m, G, role, new(Act.Fire, 1)), 1260 + heading * 84, y, heading, GameCamera.PeoplePitch, role.Fore > 0 && role != Role.Flamer ? rifle : null);
        }
    }

    void Vehicles(float top)
    {
        Title("Tracks and wheels in four steps; the shot throws back barrel and hull; burnt out", top);
        for (var i = 0; i < Vehicle.All.Length; i++)
        {
            var vehicle = Vehicle.All[i];
            float x = 90 + i % 2 * 1290, y = top + 100 + i / 2 * 180;
            for (var step = 0; step < 4; step++)
                page.Put(Sheets.Drawn(m => vehicle.Whole(m, U, step, step * 25), Scale, 5), x + step * 168, y);
            if (vehicle.Weapon is { } weapon)
                for (var frame = 0; frame < 2; frame++)
                {
                    var hull = Sheets.Drawn(m => { if (frame == 1) vehicle.Kicked(m, G); else vehicle.Hull(m, G, 0); }, Scale, 3);
                    page.Put(hull, x + 690 + frame * 180, y);
                    var at = new Vector2(x + 690 + frame * 180, y) + hull.Sockets["turret"];
                    Turned(m => weapon(m, G, frame), at.X, at.Y, 3, GameCamera.PitchDegrees, frame == 1 ? cannon : null);
                }
            page.Put(Page.Draw(vehicle.Wreck, Scale, LightRig.Village, GameCamera.YawOfHeading(5)), x + 1060, y);
        }
    }

    void AirAndSea(float top)
    {
        Title("Banking; landing craft; parachutes; ship's guns that turn", top - 20);
        for (var i = 0; i < 3; i++)
        {
            var bank = (i - 1) * 28;
            page.PutBody(Page.Draw(m => Planes.Fighter(m.At(0, 0, 0, roll: bank), U), Scale, LightRig.Mirrored, GameCamera.YawOfHeading(4), shadow: false), 90 + i * 150, top + 110);
            page.PutBody(Page.Draw(m => Planes.Transport(m.At(0, 0, 0, roll: bank), G), Scale, LightRig.Mirrored, GameCamera.YawOfHeading(2), shadow: false), 600 + i * 230, top + 110);
            page.Put(Sheets.Drawn(m => Ships.LandingCraft(m, U, i / 2f, i == 2 ? 0 : 6), Scale, 2), 1270 + i * 190, top + 120);
        }
        for (var i = 0; i < 3; i++)
            page.Put(Page.Draw(m => Planes.Parachute(m, i == 1 ? G : U, (i - 1) * 7), Scale, LightRig.Village), 1830 + i * 130, top + 180);
        for (var i = 0; i < 8; i++)
            Turned(m => Ships.GunHouse(m, i % 2), 2250 + i % 4 * 84, top + 70 + i / 4 * 100, i * 2, GameCamera.PitchDegrees, i % 2 == 1 ? cannon : null);
    }

    void Buildings(float top)
    {
        Title("Whole, half its health, burning, fallen", top - 10);
        (Action<Modeler> Make, int Holes, int Cells)[] things = [(m => Village.Barracks(m, G), 3, 5), (Village.GoldMine, 2, 3), (m => Village.Academy(m, U), 3, 4)];
        var x = 150f;
        foreach (var (make, holes, cells) in things)
        {
            var wide = cells * 51f;
            page.Put(Page.Draw(make, 38, LightRig.Village), x, top + 240);
            var hurt = Page.Draw(m => Damage.Half(m, make, holes), 38, LightRig.Village);
            page.Put(hurt, x + wide, top + 240);
            page.Put(hurt, x + 2 * wide, top + 240);
            for (var i = 0; i < holes; i++)
            {
                var at = new Vector2(x + 2 * wide, top + 244) + hurt.Sockets[$"fire-{i}"];
                if (i == 0)
                    page.PutFrame(smoke.At(0.4f), at.X, at.Y - 14, 1.5f);
                page.PutFrame(fire.At(i * 0.3f), at.X, at.Y, 0.9f);
            }
            page.Put(Page.Draw(m => Defence.Rubble(m, cells, cells), 38, LightRig.Village), x + 3 * wide, top + 240);
            x += 4 * wide - 30;
        }
    }

    /// One of 16 directions, with a flash at its muzzle.
    void Turned(Action<Modeler> make, float x, float y, int heading, float pitch, Flipbook? flash)
    {
        var side = Page.Draw(make, Scale, LightRig.Mirrored, GameCamera.YawOfHeading(heading > 8 ? 16 - heading : heading), shadow: false, pitch: pitch);
        var thing = new Thing(side, new(x, y), 0, heading > 8);
        page.PutBody(side, x, y, 1, thing.Flipped);
        if (flash is not null)
            page.PutFrame(flash.At(0.15f), thing.Socket("muzzle").X, thing.Socket("muzzle").Y, Scale / flash.PixelsPerUnit, Diorama.Angle(heading));
    }
}
