using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Tracks and wheels that turn with every step.</summary>
public static class RunningGear
{
    const float LinkLength = 0.13f;

    public static void Track(Modeler m, float length, float width, float height, int step, Nation nation, int wheels)
    {
        float half = length / 2;
        float round = height * 0.5f;
        var outline = new List<Vector2>();
        for (var i = 0; i <= 7; i++)
        {
            var (sin, cos) = Trig.SinCos(-MathF.PI / 2 + i * MathF.PI / 7);
            outline.Add(new(half - round + cos * round, height / 2 + sin * height / 2));
        }
        for (var i = 0; i <= 7; i++)
        {
            var (sin, cos) = Trig.SinCos(MathF.PI / 2 + i * MathF.PI / 7);
            outline.Add(new(-half + round + cos * round, height / 2 + sin * height / 2));
        }
        var links = Paints.Rubber.With(Patterns.Links(LinkLength, (float)step / Vehicle.Steps));
        m.Prism([.. outline], width, links, 0.03f);
        for (var i = 0; i < wheels; i++)
        {
            var x = (i - (wheels - 1) / 2f) * (length - height) / (wheels - 1);
            var wheel = m.At(x, width / 2 - 0.02f, height * 0.48f, roll: -90);
            wheel.Cylinder(0, 0, 0, height * 0.33f, 0.06f, nation.ArmourDark, 0.02f, 1, 18);
            wheel.Cylinder(0, 0, 0.05f, height * 0.14f, 0.04f, nation.Armour, 0.01f, 1, 12);
        }
    }

    public static void Wheel(Modeler m, float radius, float width, Material hub)
    {
        var wheel = m.At(0, -width / 2, 0, roll: -90);
        wheel.Cylinder(0, 0, 0, radius, width, Paints.Rubber, 0.04f, 1, 22);
        wheel.Cylinder(0, 0, width - 0.01f, radius * 0.62f, 0.03f, hub, 0.015f, 1, 18);
        for (var i = 0; i < 5; i++)
            wheel.At(0, 0, 0, i * 72).Cylinder(radius * 0.36f, 0, width + 0.01f, radius * 0.09f, 0.02f, Paints.DarkSteel, 0.005f, 1, 6);
    }
}
