using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>Where the right hand holds the tool, and where the tool points.</summary>
public readonly record struct Hold(Vector3 Grip, float Yaw, float Pitch)
{
    public Vector3 Along(float distance)
    {
        var (sinY, cosY) = Trig.SinCos(Yaw * MathF.PI / 180);
        var (sinP, cosP) = Trig.SinCos(Pitch * MathF.PI / 180);
        return Grip + new Vector3(cosY * cosP, sinY * cosP, sinP) * distance;
    }

    /// <summary>The same hold while a shot throws the tool back.</summary>
    public Hold Kicked(float kick) => this with { Grip = Grip - new Vector3(0.09f * kick, 0, 0), Pitch = Pitch + 5 * kick };
}
