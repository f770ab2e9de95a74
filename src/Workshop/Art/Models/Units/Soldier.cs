using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>People: a big head and helmet, sturdy legs, one clear tool in the hands. They face +x.</summary>
public static class Soldier
{
    public static readonly Material Skin = Material.Of("eab387", 0.1f, wear: 0);
    static readonly Material boots = Material.Of("55402f", 0.3f);
    public static readonly Material Leather = Material.Of("8f6238", 0.2f);

    public static void Build(Modeler m, Nation nation, Role role, Stance stance = default, bool legs = true)
    {
        if (stance.Act == Act.Fall)
        {
            Fall(m, nation, role, stance.Frame);
            return;
        }
        var walks = stance.Act == Act.Walk;
        var (sin, cos) = walks ? Trig.SinCos((stance.Frame + 0.5f) * MathF.Tau / 6) : default;
        var stride =
            walks ? sin * 38
            : stance.Act == Act.Fire ? 17
            : 0;
        var bob =
            walks ? MathF.Abs(cos) * 0.045f
            : stance.Act == Act.Fire ? -0.02f
            : 0;
        if (legs)
            Legs(m, nation, stride, bob, cos);
        var kick = stance is { Act: Act.Fire, Frame: > 0 } ? 1f / stance.Frame : 0;
        var body = m.At(
            -0.03f * kick,
            0,
            bob,
            yaw: 7 * sin,
            pitch: walks ? -5
                : stance.Act == Act.Fire ? 5 * kick - 5
                : 0,
            roll: 3 * cos
        );
        Torso(body, nation, role);

        var hold = stance.Act == Act.Fire ? role.Attack(stance.Frame, kick) : role.Carry;
        role.Tool(body.At(hold.Grip.X, hold.Grip.Y, hold.Grip.Z, hold.Yaw, hold.Pitch), nation);
        Arm(body, new(0.02f, -0.24f, 0.66f), hold.Grip, nation.Uniform);
        var left = role.LeftHandDistance > 0 ? hold.Along(role.LeftHandDistance) : new(0.12f + stride * 0.003f, 0.3f, 0.42f);
        Arm(body, new(0.02f, 0.24f, 0.66f), left, nation.Uniform);
        if (role.LeftHandDistance <= 0)
            role.LeftHandTool?.Invoke(body.At(left.X, left.Y, left.Z), nation);
    }

    /// <summary>A soldier who falls backwards, with outstretched arms and the tool beside him.</summary>
    static void Fall(Modeler m, Nation nation, Role role, int frame)
    {
        float[] tilts = [16, 46, 76, 87];
        var down = Trig.Sin(tilts[frame] * MathF.PI / 180);
        var figure = m.At(0.42f * down, 0, 0.13f * down + (frame == 1 ? 0.06f : 0), pitch: tilts[frame]);
        Legs(figure, nation, frame == 3 ? 8 : 24 - frame * 4, 0, 0);
        Torso(figure, nation, role);
        Arm(figure, new(0.02f, -0.24f, 0.66f), new(0.12f - 0.1f * down, -0.5f, 0.6f + 0.25f * down), nation.Uniform);
        Arm(figure, new(0.02f, 0.24f, 0.66f), new(0.12f - 0.1f * down, 0.52f, 0.66f + 0.12f * down), nation.Uniform);
        role.Tool(m.At(0.15f, -0.42f, 0.5f - 0.43f * down, 40 + frame * 12, 30 - 30 * down), nation);
    }

    /// <summary>The leg that swings forward is lifted.</summary>
    static void Legs(Modeler m, Nation nation, float stride, float bob, float lift)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var leg = m.At(0, side * 0.1f, 0.4f + bob * 0.5f + 0.09f * MathF.Max(0, side * lift), pitch: side * stride);
            leg.Box(0, 0, -0.3f, 0.17f, 0.17f, 0.33f, nation.UniformDark, 0.05f);
            leg.Box(0.03f, 0, -0.4f, 0.25f, 0.18f, 0.17f, boots, 0.05f);
        }
    }

    static void Torso(Modeler body, Nation nation, Role role)
    {
        body.Box(0, 0, 0.34f, 0.26f, 0.38f, 0.4f, nation.Uniform, 0.08f, 1, 1.12f);
        body.Box(0, 0, 0.37f, 0.29f, 0.41f, 0.07f, Leather, 0.02f);
        body.Box(0.15f, 0.1f, 0.37f, 0.06f, 0.09f, 0.1f, Leather, 0.02f);
        body.Box(0.15f, -0.1f, 0.37f, 0.06f, 0.09f, 0.1f, Leather, 0.02f);
        body.Cylinder(0, 0, 0.7f, 0.13f, 0.08f, nation.Signal, 0.02f, sides: 12);
        body.Ball(0.03f, 0, 0.92f, 0.18f, 0.175f, 0.18f, Skin, sides: 14);
        body.Ball(0.21f, 0, 0.9f, 0.035f, 0.03f, 0.03f, Skin, sides: 8);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            body.Ball(0.19f, side * 0.068f, 0.94f, 0.024f, 0.026f, 0.036f, boots, sides: 8);
        role.Hat(body.At(-0.015f, 0, 0.98f, pitch: 12), nation);
        role.Gear(body, nation);
    }

    static void Arm(Modeler body, Vector3 shoulder, Vector3 hand, Material sleeve)
    {
        var elbow = (shoulder + hand) / 2 + new Vector3(-0.02f, MathF.Sign(shoulder.Y) * 0.05f, -0.06f);
        body.Ball(shoulder.X, shoulder.Y, shoulder.Z, 0.085f, 0.085f, 0.085f, sleeve, sides: 10);
        body.Rod(shoulder, elbow, 0.07f, sleeve, sides: 10);
        body.Rod(elbow, hand, 0.062f, sleeve, sides: 10);
        body.Ball(hand.X, hand.Y, hand.Z, 0.06f, 0.06f, 0.06f, Skin, sides: 10);
    }
}
