namespace Foothold.Client;

/// <summary>
/// Everything that flies an arc: shells, rockets, and what ships throw for a skill. It runs along the ground from the muzzle to
/// its goal, ever faster, while its picture rises and falls. What happens there, Missile.Arrival.cs tells.
/// </summary>
public sealed partial class Missile : Component, ISteady
{
    public enum FinishType
    {
        Boom,
        Heal,
        Flare,
        Stun,
        Sti,
        Smoke,
        Disturb,
    }

    /// <summary>In cells a second, for a template that says 1.</summary>
    public const float StartSpeed = 40;
    const float LeastRange = 0.2f;
    const float Close = 0.05f;

    // What the template says
    public FinishType finishType;

    /// <summary>How high a shot of full range flies, and how fast it leaves.</summary>
    public float shot_y = 3;
    public float shot_speed = 0.5f;
    public float shakeNum = 0.1f;
    public float flyAccel = Fighting.ShellGain;
    public Template? boomEft;
    public float blastSize = 1;
    public Sound? boomSound;

    /// <summary>What is lifted; the rest stays on the ground.</summary>
    public SceneObject? img;

    /// <summary>How long what it brings lasts, and how often it acts. The shooter sets them before he fires.</summary>
    public float deleteTime = 0.5f;
    public float attackSpeed = 0.5f;
    public Health? hitTarget;
    public Health? attackerHealth;
    public SceneObject? attacker;
    public Vector3 StartPos;
    public Vector3 DestPos;
    public Weapon.Property? wp;

    /// <summary>It flies.</summary>
    public bool s;

    PoolManager? mp;
    PoolManager? boomPool;
    PoolManager? boomAfterEffect;
    SpriteView[] views = [];
    Particles[] trails = [];

    /// <summary>Made once: a battle fires thousands.</summary>
    readonly Action hit;
    readonly Action seen;
    readonly Action back;
    Action? arrive;
    float mht;
    float flyPoint;
    float curFlySpeed;
    float finalY;

    public Missile()
    {
        hit = Arrive;
        seen = RecordComplete;
        back = PoolDestroy;
    }

    protected override void OnCreated()
    {
        views = [.. Object.GetInChildren<SpriteView>(alsoInactive: true)];
        trails = [.. Object.GetInChildren<Particles>(alsoInactive: true)];
        if ((boomEft ?? qz_bundlemanager.GetSafePrefab("FX/Weapon_Hitting/fx_ShellToUnit_01")) is { } blast)
            boomPool = BoomPrefabMng.Instance.SetBoomEffect(blast);
        var after = finishType switch
        {
            FinishType.Stun => "FX/Mark_Environment/FX_MCWave_Damage",
            FinishType.Disturb => "FX/Mark_Environment/fx_Chaos",
            FinishType.Sti => "FX/Mark_Environment/fx_SteamPack",
            _ => null,
        };
        if (after is not null && qz_bundlemanager.GetSafePrefab(after) is { } template)
            boomAfterEffect = BoomPrefabMng.Instance.SetBoomEffect(template);
    }

    /// <summary>Leaves from where it was put, and gives back where it will come down.</summary>
    /// <param name="_m">Where it goes when all is over; without one it is destroyed.</param>
    public Vector3 Init(Vector3 _target, Weapon.Property _wp, PoolManager? _m, SceneObject? _attacker)
    {
        attacker = _attacker;
        attackerHealth = _attacker?.Get<Health>();
        if (_wp.damageRange <= 0)
            _wp.damageRange = LeastRange;
        Launch(Object.Position, _target.Scatter(_wp.targetRange), _wp, _m, hit);
        return DestPos;
    }

    /// <summary>Of a recorded battle: seen, not felt.</summary>
    public void RecordtInit(Vector3 start, Vector3 end, PoolManager? mp, Weapon.Property wp)
    {
        attacker = null;
        attackerHealth = null;
        hitTarget = null;
        Launch(start, end, wp, mp, seen);
    }

    void Launch(Vector3 from, Vector3 to, Weapon.Property property, PoolManager? pool, Action arrival)
    {
        StartPos = from;
        DestPos = to;
        wp = property;
        mp = pool;
        arrive = arrival;
        s = true;
        mht = MathF.Max(Vector3.Distance(from, to), 0.001f);
        // The first shot of a skill says what a usual distance is
        if (property.maxRanage <= 0)
            property.maxRanage = mht;
        finalY = shot_y * mht / property.maxRanage;
        flyPoint = 0;
        curFlySpeed = shot_speed * StartSpeed;
        Object.Position = from;
        Object.Rotation = Quaternion.Identity;
        Fly(0);
        Show(true);
    }

    void Show(bool visible)
    {
        foreach (var view in views)
            view.Enabled = visible;
        foreach (var trail in trails)
        {
            trail.Emits = visible;
            if (!visible)
                continue;
            // Or smoke would lie between this muzzle and wherever it was last
            trail.Stop();
            trail.Play();
        }
    }

    protected override void OnPhysicsStep()
    {
        if (!s)
            return;
        flyPoint += curFlySpeed * (float)Clock.Step;
        curFlySpeed += flyAccel * (float)Clock.Step;
        Fly(MathF.Min(1, flyPoint / mht));
        if (mht - flyPoint >= Close)
            return;
        s = false;
        arrive!();
    }

    void Fly(float part)
    {
        var ground = Vector3.Lerp(StartPos, DestPos, part);
        var height = MathF.Max(0, ground.Y + MathF.Sin(MathF.PI * part) * finalY);
        var before = img?.Position ?? default;
        Object.Position = ground with { Y = 0 };
        if (img is null)
            return;
        img.LocalPosition = new(0, height, 0);
        var way = part == 0 ? DestPos - StartPos + new Vector3(0, MathF.PI * finalY, 0) : img.Position - before;
        if (way.LengthSquared() > 0.001f)
            img.Rotation = Angles.Towards(way);
    }

    void PoolDestroy()
    {
        if (mp is null)
            Object.Destroy();
        else
            mp.PushObject(Object);
    }
}
