using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>Smoke, light and clouds that only the paintings need. The rest comes from the field's effects.</summary>
public static class SceneEffects
{
    static readonly Dictionary<string, Recipe> fieldEffects = Library.All().ToDictionary(recipe => recipe.Name);
    static readonly Stuff mist = new(Tone.Shown("fff1dc"), Tone.Shown("e6d3cf"), 1, 0.7f);

    /// <summary>One of the effects that fields use as well.</summary>
    public static Recipe Field(string name) => fieldEffects[name];

    /// <summary>A heap of cloud on a flat foot, ten units long.</summary>
    public static Recipe Cumulus(int seed, string light = "fffaf0", string dark = "a9b9d2") =>
        new(
            "cumulus",
            1,
            0,
            new(6.5f, 4.2f, 6.5f, 0.8f),
            (p, _) =>
            {
                var dice = new Dice(seed);
                var stuff = new Stuff(Tone.Shown(light), Tone.Shown(dark), 0.3f, 0.75f);
                for (var i = 0; i < 46; i++)
                {
                    var x = dice.Between(-1, 1);
                    var height = (1 - x * x) * (0.5f + 0.5f * Noise.Smooth(new(x * 2.4f, seed, 1))) * dice.Next();
                    p.Puff(
                        new(x * 4.8f, 0, 3.9f * height),
                        (0.45f + 0.75f * (1 - x * x)) * dice.Between(0.7f, 1.1f) * (1 - 0.35f * height),
                        stuff,
                        0.97f,
                        0,
                        seed + i
                    );
                }
            }
        );

    /// <summary>A long thin bank of mist on the water.</summary>
    public static Recipe Mist(int seed, float cover = 0.32f) =>
        new(
            "mist",
            1,
            0,
            new(9, 1.7f, 9, 1),
            (p, _) =>
            {
                var dice = new Dice(seed);
                for (var i = 0; i < 34; i++)
                {
                    var x = dice.Between(-1, 1);
                    p.Puff(
                        new(x * 7.4f, 0, dice.Between(0, 0.9f)),
                        dice.Between(0.5f, 1.3f) * (1.1f - x * x * 0.6f),
                        mist,
                        cover * (1 - 0.7f * x * x),
                        0,
                        seed + i
                    );
                }
            }
        );

    /// <summary>Dust from many wheels, which drifts away to the right.</summary>
    public static Recipe Dust(int seed) =>
        new(
            "dust",
            1,
            0,
            new(1.6f, 2.2f, 3.2f, 0.5f),
            (p, _) =>
            {
                var dice = new Dice(seed);
                for (var i = 0; i < 26; i++)
                {
                    var late = i / 26f;
                    p.Puff(
                        new(-0.6f + 2.6f * late + dice.Between(-0.3f, 0.3f), 0, (0.1f + 1.5f * late) * dice.Between(0.3f, 1)),
                        0.25f + 0.5f * late,
                        Stuff.Dust,
                        0.34f * (1 - late),
                        0,
                        seed + i
                    );
                }
            }
        );

    /// <summary>The beam of a searchlight, up to a point: x to the side, z up.</summary>
    public static Recipe Beam(float x, float z, float strength = 0.2f) =>
        new(
            "beam",
            1,
            0,
            new(30, 45, 30, 1),
            (p, _) =>
            {
                for (var i = 1; i < 4; i++)
                    p.Spark(default, new(x, 0, z), 0.9f * i, "dfe9ff", strength / i);
                p.Glow(default, 1.4f, "ffffff", 0.9f);
            }
        );
}
