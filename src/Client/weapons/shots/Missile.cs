namespace Foothold.Client;

/// <summary>
/// Everything that flies an arc: shells, rockets, and what ships throw for a skill. What happens where it comes down,
/// Missile.Arrival.cs tells.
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

    // What the template says
    public FinishType finishType;

    /// <summary>How high a shot of full range flies.</summary>
    public float shot_y = 3;

    /// <summary>How fast it leaves, as a part of the usual speed.</summary>
    public float shot_speed = 0.5f;

    public float shakeNum = 0.1f;
    public float flyAccel = Fighting.ShellGain;
    public Template? boomEft;
    public float blastSize = 1;
    public Sound? boomSound;

    /// <summary>What is lifted; the rest stays on the ground.</summary>
    public SceneObject? img;

    // The shooter sets these before he fires: for how many seconds it acts, and from one time to the next
    public float deleteTime = 0.5f;
    public float attackSpeed = 0.5f;

    public Health? hitTarget;
    Health? attackerHealth;
    Weapon.Property? wp;

    readonly Flight flight = new();
    PoolManager? mp;
    PoolManager? boomPool;
    PoolManager? boomAfterEffect;
    SpriteView[] views = [];
    Particles[] trails = [];

    /// <summary>Of a recorded battle: it is seen, but does nothing.</summary>
    bool isReplayed;

    // Made once: a battle fires thousands
    readonly Action burnOut;
    readonly Action goBack;

    public Missile()
    {
        burnOut = BurnOut;
        goBack = PoolDestroy;
    }

    Vector3 DestPos => flight.To;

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
        attackerHealth = _attacker?.Get<Health>();
        if (_wp.damageRange <= 0)
            _wp.damageRange = LeastRange;
        isReplayed = false;
        Launch(Object.Position, _target.Scatter(_wp.targetRange), _wp, _m);
        return DestPos;
    }

    /// <summary>Of a recorded battle: seen, not felt.</summary>
    public void RecordtInit(Vector3 start, Vector3 end, PoolManager? mp, Weapon.Property wp)
    {
        attackerHealth = null;
        hitTarget = null;
        isReplayed = true;
        Launch(start, end, wp, mp);
    }

    void Launch(Vector3 from, Vector3 to, Weapon.Property property, PoolManager? pool)
    {
        wp = property;
        mp = pool;
        // The first shot of a skill says what a usual distance is
        var length = Flight.LengthOf(from, to);
        if (property.maxRanage <= 0)
            property.maxRanage = length;
        Object.Rotation = Quaternion.Identity;
        flight.Begin(Object, img, from, to, shot_speed * StartSpeed, flyAccel, shot_y * length / property.maxRanage);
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
        if (flight.Move((float)Clock.Step))
            Arrive();
    }

    void PoolDestroy()
    {
        if (mp is null)
            Object.Destroy();
        else
            mp.PushObject(Object);
    }
}
