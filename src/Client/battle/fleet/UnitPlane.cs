namespace Foothold.Client;

/// <summary>One run of a plane over the field: in, over its target, and away.</summary>
public sealed partial class UnitPlane : Component, IFixedStep
{
    public enum PlanName
    {
        O2U,
        AR196,
        F4U,
        BF109,
        SBD,
        JU87,
        B25,
        Transpot,
        V1,
    }

    const float FlightHeight = 20;
    static readonly Vector3 approach = new(0, 0, 100);
    const double GoneSeconds = 3;

    // Planes are drawn lower than they fly, because their real height is above the top of the picture. A rocket must be seen
    // landing where it hits
    const float MinShownHeight = 3.5f;
    const float ShownHeightPart = 0.12f;
    const float RocketHeightPart = 0.4f;

    // The slopes beyond which a plane is drawn diving or climbing
    const float DiveSlope = -0.4f;
    const float ClimbSlope = 0.15f;

    // Set by the template. Only some planes have pictures for steep flight
    public PlanName planName;
    public SpriteView body = null!;
    public SpriteSet? level;
    public SpriteSet? dive;
    public SpriteSet? climb;

    public SceneObject? loopSound;
    Tween? flight;

    /// <summary>Whether the plane strafes along a line, as seaplanes and fighters do. The others drop bombs, or are one.</summary>
    bool Strafes => planName is PlanName.O2U or PlanName.AR196 or PlanName.F4U or PlanName.BF109;

    /// <summary>Starts an attack on a place.</summary>
    /// <param name="_m">The pool to which the plane returns. If null, it is destroyed in the end.</param>
    public void Init(Vector3 _p, Weapon.Property _wp, PoolManager? _m)
    {
        targetPosi = _p;
        wp = _wp;
        BombSetting();
        if (Strafes)
        {
            Object.Position = _p + new Vector3(0, 25, -150);
            Fly(_p + new Vector3(0, 10, -60), _p + new Vector3(0, 30, 100), 6, Ease.Linear, Attack);
        }
        else if (planName == PlanName.B25)
            FlyPast(_p, 6, Attack);
        else if (planName == PlanName.V1)
        {
            Object.Position = _p + new Vector3(-60, 10, 0);
            Fly(_p + new Vector3(-15, 20, 0), _p, 3, Ease.Linear);
        }
        else
        {
            Object.Position = _p + new Vector3(0, 105, -20);
            Fly(_p + new Vector3(0, 5, 0), _p + new Vector3(0, 25, 100), 7, Ease.OutQuad, Attack);
        }
        flight!.Then(() =>
        {
            if (planName == PlanName.V1)
                ObjectDistroyV1(_m);
            else
                ObjectDistroy(_m);
        });
    }

    void ObjectDistroy(PoolManager? _m)
    {
        StopSound();
        if (_m is null)
            Object.Destroy();
        else
            _m.PushObject(Object);
    }

    /// <summary>Makes a rocket explode: it is its own bomb.</summary>
    void ObjectDistroyV1(PoolManager? _m)
    {
        Drop(Object.Position)?.RemovePool();
        ObjectDistroy(_m);
    }

    /// <summary>Flies over a drop zone, as a transport for paratroopers.</summary>
    public void Init(Vector3 _p)
    {
        loopSound = SoundMng.inst.OrNull()?.TransPort(World.Sounds.Find("transport"));
        FlyPast(_p, 4);
        flight!.Then(TranspotDestroy);
    }

    void TranspotDestroy()
    {
        StopSound();
        foreach (var part in Object.Children)
            part.Active = false;
        Object.DestroyAfter(GoneSeconds);
    }

    /// <summary>Flies high over a place, and on for the same distance beyond it.</summary>
    void FlyPast(Vector3 position, double seconds, Action<int>? reached = null)
    {
        var over = position + new Vector3(0, FlightHeight, 0);
        Object.Position = over - approach;
        Object.Rotation = Quaternion.Identity;
        Fly(over, over + approach, seconds, Ease.Linear, reached);
    }

    void Fly(Vector3 first, Vector3 last, double seconds, Ease ease, Action<int>? reached = null)
    {
        flight?.Stop();
        flight = World.Tweens.Along(Object, [first, last], seconds, ease, looks: true, reached);
    }

    void StopSound()
    {
        if (loopSound.Exists())
            SoundMng.inst.OrNull()?.ObjectLoopSoundStop(loopSound);
        loopSound = null;
    }

    protected override void OnLateFrame()
    {
        var position = Object.Position;
        body.Object.Position = position with
        {
            Y = planName == PlanName.V1 ? RocketHeightPart * position.Y : MinShownHeight + ShownHeightPart * position.Y,
        };
        body.Heading = Headings.Of(Object.Forward);
        var steep = Object.Forward.Y;
        var tilted =
            steep < DiveSlope ? dive
            : steep > ClimbSlope ? climb
            : null;
        body.Picture = tilted ?? level;
    }
}
