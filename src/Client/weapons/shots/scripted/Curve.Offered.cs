namespace Foothold.Client;

/// <summary>Throws the object that it belongs to at a target.</summary>
public sealed class Curve : Component, IFixedStep
{
    public delegate void onCompleteDele();

    /// <summary>The height of the lowest arc. Without one, the object would never come down.</summary>
    const float MinHeight = 0.1f;

    public SceneObject? target;
    onCompleteDele? _callCompleteMethod;
    Vector3 start;
    Vector3 way;
    Vector3 spin;
    float rise;
    float gravity;
    float duration;
    float flown;

    /// <param name="time">The seconds until the highest point of the arc.</param>
    /// <param name="_y">The height of the arc. Each throw is up to a fifth higher or lower.</param>
    /// <param name="_spin">How far the object turns in a second, in degrees. If zero, it points in the direction of its flight.</param>
    public void Init(float time, float _y, onCompleteDele? cpl, Vector3 _spin = default)
    {
        _callCompleteMethod = cpl;
        spin = _spin;
        start = Object.Position;
        way = target!.Position - start;
        rise = MathF.Max((float)Clock.Step, time);
        gravity = 2 * MathF.Max(MinHeight, _y * World.Dice.Between(0.8f, 1.2f)) / (rise * rise);
        duration = rise + MathF.Sqrt(MathF.Max(0, rise * rise - 2 * way.Y / gravity));
        flown = 0;
    }

    /// <summary>Returns the point of its arc that the object has reached.</summary>
    public Vector3 Move() => start + (way * flown / duration) with { Y = gravity * flown * (rise - flown / 2) };

    protected override void OnPhysicsStep()
    {
        if (flown >= duration)
            return;
        flown = MathF.Min(flown + (float)Clock.Step, duration);
        var next = Move();
        Object.Rotation =
            spin == Vector3.Zero ? Angles.Towards(next - Object.Position) : Object.Rotation * Angles.Turn(spin * (float)Clock.Step);
        Object.Position = next;
        if (flown >= duration)
            _callCompleteMethod?.Invoke();
    }
}
