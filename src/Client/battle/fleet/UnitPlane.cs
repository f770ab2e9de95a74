namespace Foothold.Client;

/// <summary>One run of a plane over the field: in, over its target, and away.</summary>
public sealed partial class UnitPlane : Component, ISteady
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

    public enum BombPrefabType
    {
        bomb,
        bullet,
        missle,
    }

    const double GoneSeconds = 3;

    /// <summary>Seen at their real height, planes would fly above the picture.</summary>
    const float LowestSeen = 3.5f;
    const float SeenPart = 0.12f;
    const float RocketPart = 0.4f;
    const float Dives = -0.4f;
    const float Climbs = 0.15f;

    public PlanName planName;
    public Template? bombPrefabs;
    public BombPrefabType bombPrefabType;
    public PoolManager bomb = new();

    /// <summary>It has not attacked yet.</summary>
    public bool target;
    public Vector3 targetPosi;
    public int shootNum;
    public float targetRange;
    public Weapon.Property? wp;
    public SceneObject? loopSound;

    /// <summary>The picture, which doesn't follow all of the height.</summary>
    public SpriteView? body;

    /// <summary>Only some planes have pictures for steep ways.</summary>
    public SpriteSet? level;
    public SpriteSet? dive;
    public SpriteSet? climb;
    Tween? flight;

    bool IsFighter => planName <= PlanName.BF109;

    /// <summary>Against a place.</summary>
    /// <param name="_m">Where it came from; without a pool it is destroyed in the end.</param>
    public void Init(Vector3 _p, Weapon.Property _wp, PoolManager? _m)
    {
        wp = _wp;
        targetPosi = _p;
        targetRange = _wp.targetRange;
        target = true;
        shootNum = _wp.shootNum;
        BombSetting();
        Vector3 first;
        Vector3 last;
        var seconds = 6.0;
        if (IsFighter)
        {
            Object.Position = _p + new Vector3(0, 25, -150);
            first = _p + new Vector3(0, 10, -60);
            last = _p + new Vector3(0, 30, 100);
        }
        else if (planName == PlanName.B25)
        {
            first = targetPosi = _p + new Vector3(0, 20, 0);
            last = first + Object.Forward * Vector3.Distance(Object.Position, first);
        }
        else if (planName == PlanName.V1)
        {
            Object.Position = _p + new Vector3(-60, 10, 0);
            first = _p + new Vector3(-15, 20, 0);
            last = _p;
            seconds = 3;
        }
        else
        {
            Object.Position = _p + new Vector3(0, 105, -20);
            first = targetPosi = _p + new Vector3(0, 5, 0);
            last = _p + new Vector3(0, 25, 100);
            seconds = 7;
        }
        Fly(
            first,
            last,
            seconds,
            planName is PlanName.SBD or PlanName.JU87 or PlanName.Transpot ? Ease.OutQuad : Ease.Linear,
            planName == PlanName.V1 ? null : Attack,
            () =>
            {
                if (planName == PlanName.V1)
                {
                    target = false;
                    Run(Bombing(targetPosi));
                }
                ObjectDistroy(_m);
            }
        );
    }

    /// <summary>Carries a squad to where it jumps.</summary>
    public void Init(Vector3 _p)
    {
        targetPosi = _p;
        if (planName != PlanName.Transpot)
            return;
        loopSound = SoundMng.inst.OrNone()?.TransPort(World.Sounds.Find("transport"));
        targetPosi += new Vector3(0, 20, 0);
        Fly(
            targetPosi,
            targetPosi + Object.Forward * Vector3.Distance(Object.Position, targetPosi),
            4,
            Ease.Linear,
            null,
            () =>
            {
                StopSound();
                foreach (var part in Object.Children)
                    part.Active = false;
                Object.DestroyAfter(GoneSeconds);
            }
        );
    }

    void Fly(Vector3 first, Vector3 last, double seconds, Ease ease, Action<int>? reached, Action end)
    {
        flight?.Stop();
        flight = World.Tweens.Along(Object, [first, last], seconds, ease, looks: true, reached).Then(end);
    }

    void ObjectDistroy(PoolManager? _m)
    {
        StopSound();
        if (_m is null)
            Object.Destroy();
        else
            _m.PushObject(Object);
    }

    void StopSound()
    {
        if (loopSound.Exists())
            SoundMng.inst.OrNone()?.ObjectLoopSoundStop(loopSound);
        loopSound = null;
    }

    protected override void OnLateFrame()
    {
        if (body is null)
            return;
        var place = Object.Position;
        // A rocket must be seen to come down where it hits
        body.Object.Position = place with
        {
            Y = planName == PlanName.V1 ? RocketPart * place.Y : LowestSeen + SeenPart * place.Y,
        };
        body.Heading = Headings.Of(Object.Forward);
        var steep = Object.Forward.Y;
        body.Picture =
            (
                steep < Dives ? dive
                : steep > Climbs ? climb
                : null
            )
            ?? level
            ?? body.Picture;
    }
}
