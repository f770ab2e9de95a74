using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>Planes in a row beside the runway, before the day's first start.</summary>
public static class Aerodrome
{
    static readonly Land land = new(at =>
    {
        var lumps = Noise.Cloudy(new(at * 0.05f, 13));
        return 1 + 24 * Noise.Ramp(75, 240, at.Y + MathF.Abs(at.X) * 0.5f) * (0.2f + lumps);
    })
    {
        Beach = -3,
        Paved = at =>
            at.X > -3.4f + at.Y * 0.03f && at.X < 3.6f + at.Y * 0.03f && at.Y < 95 || at.X is > 3 and < 22 && at.Y is > 9 and < 40,
    };

    public static Scene Scene()
    {
        var air = new Air(
            new(-12, 28)
            {
                Sun = Tone.Hex("ffd2a0") * 3.1f,
                SkyAbove = Tone.Hex("b0c4f0") * 1f,
                SkyAround = Tone.Hex("f0d8c4") * 0.8f,
            },
            "4a80bd",
            "c3cfd6",
            "ffdfb0",
            "ffc46c"
        )
        {
            SunInSky = new(70, 7),
            HasSunDisc = true,
            Glow = 0.6f,
            Visibility = 290,
            Mist = 0.25f,
            Clouds = 0.42f,
            CloudLight = "fff0d8",
            CloudDark = "a9b0cc",
        };
        return new("aerodrome", new(new(0, 0, 4), new(1.8f, 30, 3.9f), 54), air, land, Background, Foreground)
        {
            FullScreenName = "loading-5",
            Weather =
            [
                new(SceneEffects.Cumulus(41, "fff0d8", "b3b0cc"), 0, new(170, 460, 66), 12),
                new(SceneEffects.Cumulus(44, "fff0d8", "b3b0cc"), 0, new(60, 560, 88), 12),
            ],
        };
    }

    static void Background(Modeler m)
    {
        for (var i = 0; i < 5; i++)
            Parked(m, 7.2f + i * 0.7f, 16.5f + i * 4.4f, 222, Planes.Fighter, 1.5f);
        for (var i = 0; i < 3; i++)
            Parked(m, 15.5f + i * 1.4f, 24 + i * 7.5f, 214, Planes.Bomber, 1.7f);
        foreach (var y in (ReadOnlySpan<float>)[32, 41, 50])
            AirBase.Hangar(land.Stand(m, -14 + y * 0.03f, y, 48, 1.45f), Nation.U);
        AirBase.Airfield(land.Stand(m, -12.5f, 21, 40, 1.5f), Nation.U);
        foreach (var (x, y, name) in ((float, float, string)[])[(6.5f, 24, "truck"), (13, 36, "truck"), (-7.5f, 22, "airborne-car")])
            Vehicle.All.First(vehicle => vehicle.Name == name).Whole(land.Stand(m, x, y, 250), Nation.U);
        for (var i = 0; i < 9; i++)
            Soldier.Build(
                land.Stand(m, -6.2f + i % 3 * 0.7f, 17.5f + i / 3 * 0.8f, -60),
                Nation.U,
                i % 3 == 0 ? Role.Engineer : Role.Paratrooper
            );
        Kit.Searchlight(land.Stand(m, -6.5f, 30), 0, 0, 0, 40, 1.3f);
        var dice = new Dice(18);
        for (var i = 0; i < 190; i++)
        {
            var (x, y) = (dice.Between(-90, 100), dice.Between(52, 150));
            if (MathF.Abs(x - y * 0.03f) < 8 && y < 110)
                continue;
            var tree = land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.2f, 1.9f));
            if (i % 4 == 0)
                Nature.OakTree(tree, i);
            else
                Nature.FirTree(tree, i);
        }
    }

    static void Parked(Modeler m, float x, float y, float yaw, Action<Modeler, Nation, float> plane, float scale)
    {
        var at = land.Stand(m, x, y, yaw, scale);
        plane(at.At(0, 0, 0.62f, 0, 8), Nation.U, 20);
        at.BothSides(side =>
        {
            side.Rod(new(0.3f, 0.42f, 0.5f), new(0.36f, 0.42f, 0.14f), 0.035f, Paints.PlainSteel, sides: 8);
            side.At(0.36f, 0.38f, 0.14f, roll: -90).Cylinder(0, 0, 0, 0.14f, 0.09f, Paints.Rubber, 0.03f, sides: 16);
        });
    }

    static void Foreground(Modeler m) => Planes.Transport(m.At(-3.4f, 25, 8.8f, 238, 9, 10, 1.5f), Nation.U);
}
