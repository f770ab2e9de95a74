namespace Foothold.Client;

/// <summary>
/// A shot that scenes fire by themselves. It does no damage, but reports what it has hit. It is only active from the moment it is fired,
/// and flies in a straight line unless a subclass changes that.
/// </summary>
public abstract class SkillShot : Component, IFixedStep
{
    /// <summary>The speed at which the shot leaves the muzzle, in cells per second.</summary>
    public float flySpeed = 10;

    /// <summary>The effect shown where the shot lands.</summary>
    public SceneObject? hitExplosion;

    /// <summary>Whether the shot is destroyed some time after it has landed. Otherwise it can be fired again.</summary>
    public bool onHitDestroy;

    protected Weapon.OnHitCallback? onHitCB;
    protected Vector3 startPos;
    protected Vector3 targetPosFinal;
    private protected readonly Flight flight = new();

    /// <summary>Whether the shot is in the air.</summary>
    public bool fired { get; private set; }

    /// <summary>How many seconds after landing the shot is destroyed.</summary>
    protected virtual float destroyDelay => 2;

    protected Weapon.Property Property { get; private set; } = new();

    protected override void OnCreated() => Object.Active = false;

    public virtual void Init(Weapon.Property _wp) => Property = _wp;

    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact, Weapon.OnHitCallback? _onHit)
    {
        targetPosFinal = targetPosExact;
        if (Property.targetType == TargetType.RandomPosition)
            targetPosFinal = targetPosExact.Scatter(2 * Property.targetRange) with { Y = 0 };
        if (fired)
        {
            Log.Warning($"\t Already Fired. force run OnHit() {Object.Name}");
            OnHit(targetPosFinal);
        }
        CancelCall(Object.Destroy);
        onHitCB = _onHit;
        fired = true;
        Show(true);
        Launch(muzzlePos);
    }

    /// <summary>Shows what can be seen of the shot in the air, or hides it after landing.</summary>
    private protected virtual void Show(bool isFlying) { }

    private protected virtual void Launch(Vector3 muzzlePos)
    {
        startPos = muzzlePos;
        Object.Active = true;
        flight.Begin(Object, null, muzzlePos, targetPosFinal, flySpeed);
    }

    protected override void OnPhysicsStep()
    {
        if (fired && flight.Move((float)Clock.Step))
            OnHit(targetPosFinal);
    }

    /// <summary>Makes the shot land at this place, even if it is still in the air.</summary>
    public void OnHit(Vector3 hitPos)
    {
        fired = false;
        if (onHitDestroy)
            CallAfter(destroyDelay, Object.Destroy);
        Show(false);
        hitExplosion?.Restart();
        Land(hitPos);
    }

    private protected abstract void Land(Vector3 hitPos);

    /// <summary>Whether the shot has a callback. Without one, there is no need to search for what it has hit.</summary>
    protected bool HasCallback()
    {
        if (onHitCB is null)
            Log.Warning("발사체 히트 콜백이 없습니다. 다시 한 번 확인해 주십시오.");
        return onHitCB is not null;
    }

    /// <param name="tag">"Unit" or "Building".</param>
    protected IEnumerable<SceneObject> Near(Vector3 position, float radius, string tag) =>
        World.Space.InSphere(position, radius, Layers.Fighting, []).Select(collider => collider.Object).Where(one => one.Tag == tag);
}
