namespace Foothold.Client;

/// <summary>
/// What flies from a ship to a place and tells somebody when it is there. It hurts nobody by itself. One object can be fired
/// again and again; a shot that is still on its way then lands at once.
/// </summary>
public abstract class SkillShot : Component, ISteady
{
    protected const float Close = 0.2f;

    public Weapon.TargetType targetType;
    public float targetRange;
    public float flySpeed = 10;

    /// <summary>Seen while it flies.</summary>
    public SceneObject[] bulletImage = [];
    public SceneObject? hitExplosion;

    /// <summary>It goes for good, so long after it has landed.</summary>
    public bool onHitDestroy;
    public float destroyDelay = 2;
    public bool fired;
    protected Vector3 startPos;
    protected Vector3 targetPosFinal;
    protected float flyPoint;
    protected Weapon.OnHitCallback? onHitCB;
    protected double destroyTime = double.PositiveInfinity;

    protected override void OnCreated() => Object.Active = false;

    public virtual void Init(Weapon.Property _wp)
    {
        targetType = _wp.targetType;
        targetRange = _wp.targetRange;
    }

    public abstract void OnHit(Vector3 hitPos);

    /// <summary>A place near the one that was asked for, if the skill scatters.</summary>
    protected void Aim(Vector3 exact)
    {
        targetPosFinal = targetType == Weapon.TargetType.RandomPosition ? exact.Scatter(2 * targetRange) with { Y = 0 } : exact;
        if (!fired)
            return;
        Log.Debug($"\t Already Fired. force run OnHit() {Object.Name}");
        OnHit(targetPosFinal);
    }

    public virtual void Fire(Vector3 muzzlePos, Vector3 targetPosExact, Weapon.OnHitCallback? _onHit)
    {
        Aim(targetPosExact);
        Object.Active = true;
        onHitCB = _onHit;
        flyPoint = 0;
        startPos = muzzlePos;
        fired = true;
        Object.Position = muzzlePos;
        if (targetPosFinal != muzzlePos)
            Object.Rotation = Angles.Towards(targetPosFinal - muzzlePos);
        Show(true);
    }

    protected override void OnPhysicsStep()
    {
        if (fired)
        {
            flyPoint += flySpeed * (float)Clock.Step;
            var way = Vector3.Distance(startPos, targetPosFinal);
            Object.Position = way <= flyPoint ? targetPosFinal : Vector3.Lerp(startPos, targetPosFinal, flyPoint / way);
            if (Vector3.Distance(Object.Position, targetPosFinal) < Close)
                OnHit(targetPosFinal);
        }
        else if (onHitDestroy && Clock.StepTime >= destroyTime)
            Object.Destroy();
    }

    protected void Show(bool visible)
    {
        foreach (var picture in bulletImage)
            picture.Active = visible;
    }

    /// <summary>It is no longer on its way.</summary>
    protected void Land()
    {
        fired = false;
        Show(false);
        if (hitExplosion is not null)
            hitExplosion.Restart();
        if (onHitDestroy)
            destroyTime = Clock.StepTime + destroyDelay;
    }
}
