namespace Foothold.Client;

/// <summary>Throws the object that it belongs to at a target.</summary>
public sealed class Curve : Component, IFixedStep
{
    public delegate void onCompleteDele();

    /// <summary>The height of the lowest arc. Without one, the object would never come down.</summary>
    const float MinHeight = 0.1f;

    public SceneObject? target;

    /// <param name="time">The seconds until the highest point of the arc.</param>
    /// <param name="_y">The height of the arc. Each throw is up to a fifth higher or lower.</param>
    /// <param name="_spin">How far the object turns in a second, in degrees. If zero, it points in the direction of its flight.</param>
    public void Init(float time, float _y, onCompleteDele? cpl, Vector3 _spin = default)
    {
        StopRoutines();
        Run(Fly(time, MathF.Max(MinHeight, _y * World.Dice.Between(0.8f, 1.2f)), cpl, _spin));
    }

    IEnumerator<Wait> Fly(float rise, float height, onCompleteDele? cpl, Vector3 spin)
    {
        var start = Object.Position;
        var way = target!.Position - start;
        var gravity = 2 * height / (rise * rise);
        var duration = rise + MathF.Sqrt(MathF.Max(0, rise * rise - 2 * way.Y / gravity));
        var flown = 0f;
        while (flown < duration)
        {
            yield return Wait.Frame;
            flown = MathF.Min(flown + (float)Clock.Step, duration);
            var next = start + (way * flown / duration) with { Y = gravity * flown * (rise - flown / 2) };
            Object.Rotation =
                spin == Vector3.Zero ? Angles.Towards(next - Object.Position) : Object.Rotation * Angles.Turn(spin * (float)Clock.Step);
            Object.Position = next;
        }
        cpl?.Invoke();
    }
}
