using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>Ships fire at a coast by night, and the coast answers.</summary>
public static class Bombardment
{
    static readonly Land land = new(at =>
    {
        var inland = at.Y - 58 + at.X * 0.35f * -1 - 3 * Trig.Sin(at.X * 0.07f);
        if (inland < 0)
            return inland * 0.15f;
        var lumps = Noise.Cloudy(new(at * 0.08f, 4));
        return inland * 0.05f + 3 * Noise.Ramp(3, 12, inland + lumps * 4) + 16 * Noise.Ramp(15, 90, inland) * (0.2f + lumps);
    });

    /// <summary>The same coast at first light, before the first shot.</summary>
    public static Scene Dawn() =>
        Night() with
        {
            Name = "barrage",
            FullScreenName = null,
            Moment = [],
            Air = new(
                new(-14, 27)
                {
                    Sun = Tone.Hex("ffba80") * 2.7f,
                    SkyAbove = Tone.Hex("a0a8e0") * 0.95f,
                    SkyAround = Tone.Hex("ecbfae") * 0.65f,
                    Ground = Tone.Hex("7f8aa6") * 0.6f,
                },
                "3d5f9c",
                "cf9a98",
                "ffc88c",
                "ffa04a"
            )
            {
                SunInSky = new(64, 5),
                HasSunDisc = true,
                Glow = 0.6f,
                Visibility = 300,
                Mist = 0.25f,
                Clouds = 0.52f,
                CloudLight = "ffc59a",
                CloudDark = "7a73a4",
                Shallow = "568f98",
                Deep = "2b5a78",
            },
        };

    /// <summary>The other nation's ships before the first one's coast.</summary>
    public static Scene Reverse() =>
        Night() with
        {
            Name = "bombardment-g",
            FullScreenName = "loading-4-g",
            Background = m => Background(m, Nation.G, Nation.U),
            Foreground = m => Foreground(m, Nation.G),
        };

    public static Scene Night()
    {
        var air = new Air(
            new(35, 38)
            {
                Sun = Tone.Hex("9fbcff") * 1.25f,
                SkyAbove = Tone.Hex("5f7fc0") * 0.5f,
                SkyAround = Tone.Hex("6a76a8") * 0.42f,
                Ground = Tone.Hex("35507a") * 0.4f,
            },
            "0b1733",
            "1d3560",
            "4f5f8c",
            "c9dcff"
        )
        {
            SunInSky = new(66, 15),
            HasSunDisc = true,
            Glow = 0.35f,
            Visibility = 210,
            Clouds = 0.5f,
            CloudLight = "6f86b4",
            CloudDark = "1b2b4e",
            Stars = 0.9f,
            Shallow = "2b6078",
            Deep = "12304c",
            Foam = "a9c3dc",
            Tint = new(0.42f, 0.47f, 0.68f),
        };
        return new(
            "bombardment",
            new(new(0, 0, 8.4f), new(0, 40, 5.6f), 54),
            air,
            land,
            m => Background(m, Nation.U, Nation.G),
            m => Foreground(m, Nation.U)
        )
        {
            FullScreenName = "loading-4",
            Wakes = [new(new(-5, 35), 8, 9f, 2.2f, 16), new(new(17, 46), 12, 6.5f, 1.8f, 12)],
            Moment =
            [
                new(SceneEffects.Field("muzzle-cannon"), 0.34f, new(0.6f, 34.6f, 4), 2.3f),
                new(SceneEffects.Field("muzzle-cannon"), 0.28f, new(4.2f, 35, 3.4f), 2),
                new(SceneEffects.Field("muzzle-cannon"), 0.38f, new(21.5f, 46, 3.4f), 2.2f),
                new(SceneEffects.Field("blast-large"), 0.26f, land.On(12, 72), 3),
                new(SceneEffects.Field("blast-large"), 0.12f, land.On(28, 78), 2.6f),
                new(SceneEffects.Field("blast-medium"), 0.3f, land.On(2, 68), 3),
                new(SceneEffects.Field("blast-large"), 0.42f, land.On(-14, 74), 2.4f),
                .. Burn(9, 73),
                .. Burn(30, 81),
                .. Burn(-17, 75),
                .. Burn(-31, 80),
                new(SceneEffects.Beam(-9, 34), 0, land.On(-4, 72) + Vector3.UnitZ * 2, 1.5f),
                new(SceneEffects.Beam(14, 36), 0, land.On(24, 80) + Vector3.UnitZ * 2, 1.5f),
                new(SceneEffects.Beam(5, 40), 0, land.On(-26, 78) + Vector3.UnitZ * 2, 1.5f),
                new(SceneEffects.Field("splash"), 0.4f, new(7, 29.5f, 0), 1.5f),
                new(SceneEffects.Field("splash"), 0.3f, new(-1.5f, 42, 0), 2),
            ],
        };
    }

    static PlacedEffect[] Burn(float x, float y) =>
        [
            new(SceneEffects.Field("smoke-column"), 0.4f, land.On(x + 1, y + 1), 4),
            new(SceneEffects.Field("fire"), 0.3f, land.On(x, y), 3.2f),
        ];

    static void Background(Modeler m, Nation fleet, Nation coast)
    {
        Ships.Cruiser(m.At(17, 46, 0, 12, scale: 2), fleet, true);
        Ships.Destroyer(m.At(-34, 56, 0, 8, scale: 2.3f), fleet, true);
        foreach (var (x, y, look) in ((float, float, int)[])[(4, 73, 3), (18, 80, 4), (-9, 72, 2), (34, 86, 3)])
        {
            var at = land.Stand(m, x, y, -50, 1.9f);
            Emplacements.Fortress(at, look);
            Weapons.Fortress(at.At(at.Find("turret"), -70), coast, 0);
        }
        CommandCentre.Build(land.Stand(m, 10, 82, -45, 1.7f), coast, 3);
        foreach (var x in (ReadOnlySpan<float>)[-4, 24, -26])
            Towers.Watch(land.Stand(m, x, 72 + x * 0.3f + 3, -45, 1.7f), coast, 3);
        var dice = new Dice(15);
        for (var i = 0; i < 130; i++)
        {
            var (x, y) = (dice.Between(-70, 80), dice.Between(66, 130));
            if (land.Height(new(x, y)) < 3 || Vector2.Distance(new(x, y), new(12, 78)) < 16)
                continue;
            Nature.FirTree(land.Stand(m, x, y, dice.Between(0, 360), dice.Between(1.3f, 2)), i);
        }
    }

    static void Foreground(Modeler m, Nation fleet) => Ships.Battleship(m.At(-5, 35, 0, 8, scale: 1.9f), fleet, true);
}
