namespace Foothold.Client;

/// <summary>Throws its object at somebody, so that it comes down after about the given time.</summary>
public sealed class Curve : Component, ISteady
{
    public delegate void onCompleteDele();

    const float Lowest = 0.8f;
    const float Highest = 1.2f;

    public SceneObject? target;
    Vector3 StartPos;
    Vector3 speed;
    Vector3 spin;
    float g;
    float dat;
    float t;
    onCompleteDele? _callCompleteMethod;
    bool s;

    /// <param name="_y">How much higher than here it rises, roughly.</param>
    public void Init(float time, float _y, onCompleteDele? cpl, Vector3 _spin)
    {
        if (!target.Exists())
            return;
        spin = _spin;
        t = 0;
        s = true;
        StartPos = Object.Position;
        _callCompleteMethod = cpl;
        var way = target.Position - StartPos;
        var rise = World.Dice.Between(Lowest * _y, Highest * _y);
        g = 2 * rise / (time * time);
        var up = MathF.Sqrt(2 * g * rise);
        dat = (up + MathF.Sqrt(MathF.Max(0, up * up - 2 * g * way.Y))) / g;
        speed = new(way.X / dat, up, way.Z / dat);
    }

    protected override void OnPhysicsStep()
    {
        if (!s)
            return;
        if ((t += (float)Clock.Step) > dat)
        {
            s = false;
            _callCompleteMethod?.Invoke();
        }
        var place = Move();
        if (spin == Vector3.Zero && place != Object.Position)
            Object.Rotation = Angles.Towards(place - Object.Position);
        Object.Position = place;
        if (spin != Vector3.Zero)
            Object.Rotation *= Quaternion.CreateFromYawPitchRoll(spin.Y * Turn, spin.X * Turn, spin.Z * Turn);
    }

    static float Turn => (float)Clock.Step * MathF.PI / 180;

    public Vector3 Move() => StartPos + speed * t - new Vector3(0, g * t * t / 2, 0);
}
