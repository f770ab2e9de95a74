namespace Foothold.Client;

/// <summary>
/// A projectile that flies in an arc: a shell, a rocket, or the shot of a ship's skill. Missile.Arrival.cs has what happens
/// when it lands.
/// </summary>
public sealed partial class Missile : Component, IFixedStep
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

    /// <summary>The initial speed of a template whose shot_speed is 1, in cells per second.</summary>
    public const float StartSpeed = 40;

    const float MinRange = 0.2f;

    // Set by the template
    public FinishType finishType;

    /// <summary>The height of the arc at full range.</summary>
    public float shot_y = 3;

    /// <summary>The initial speed, as a fraction of StartSpeed.</summary>
    public float shot_speed = 0.5f;

    public float shakeNum = 0.1f;
    public float flyAccel = BattleRules.ShellAcceleration;
    public Template? boomEft;
    public float blastSize = 1;
    public Sound? boomSound;

    /// <summary>The part of the projectile that rises; the rest stays on the ground.</summary>
    public SceneObject? img;

    // The shooter sets these before firing: how many seconds the effect lasts, and the seconds between two heals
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

    /// <summary>Whether the shot is only shown, in a replay.</summary>
    bool isReplayed;

    // Delegates that are created once for each object: a battle fires thousands of shots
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

    /// <summary>Fires the projectile from its current position, and returns where it will land.</summary>
    /// <param name="_m">The pool to which the projectile returns. If null, it is destroyed.</param>
    public Vector3 Init(Vector3 _target, Weapon.Property _wp, PoolManager? _m, SceneObject? _attacker)
    {
        attackerHealth = _attacker?.Get<Health>();
        if (_wp.damageRange <= 0)
            _wp.damageRange = MinRange;
        isReplayed = false;
        Launch(Object.Position, _target.Scatter(_wp.targetRange), _wp, _m);
        return DestPos;
    }

    /// <summary>Shows the shot in a replay, where it does no damage.</summary>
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
        // Skills have no range, so their first shot defines the distance at which the arc has its full height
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
            // Otherwise there would be smoke between the muzzle and the place where the projectile last landed
            trail.Stop();
            trail.Play();
        }
    }

    protected override void OnPhysicsStep()
    {
        if (flight.Move((float)Clock.Step))
            Boom();
    }

    void PoolDestroy()
    {
        if (mp is null)
            Object.Destroy();
        else
            mp.PushObject(Object);
    }
}
