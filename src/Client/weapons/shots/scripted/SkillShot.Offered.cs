namespace Foothold.Client;

/// <summary>
/// A shot that scenes fire by themselves. It does no damage, but reports which units and buildings it has hit. Then it disappears
/// until it is fired again.
/// </summary>
public abstract class SkillShot : Component, IFixedStep
{
    readonly Flight flight = new();
    Weapon.OnHitCallback? onHitCB;

    protected Weapon.Property Property { get; private set; } = new();

    public void Init(Weapon.Property _wp) => Property = _wp;

    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact, Weapon.OnHitCallback? _onHit)
    {
        var goal = targetPosExact;
        if (Property.targetType == TargetType.RandomPosition)
            goal = goal.Scatter(2 * Property.targetRange) with { Y = 0 };
        // A shot that is still in the air lands first, at the new target
        if (flight.Move(float.PositiveInfinity))
            OnHit(goal);
        onHitCB = _onHit;
        Show(true);
        Launch(flight, muzzlePos, goal);
    }

    /// <summary>Starts the flight, in a straight line unless a subclass overrides this.</summary>
    private protected virtual void Launch(Flight way, Vector3 from, Vector3 to) => way.Begin(Object, null, from, to, speed: 10);

    protected override void OnPhysicsStep()
    {
        if (!flight.Move((float)Clock.Step))
            return;
        Show(false);
        OnHit(flight.To);
    }

    void Show(bool isFlying)
    {
        foreach (var view in Object.GetInChildren<SpriteView>())
            view.Enabled = isFlying;
    }

    public abstract void OnHit(Vector3 hitPos);

    /// <param name="targets">The units and buildings that were hit. Empty if the shot only hit the ground.</param>
    protected void ReportHits(Vector3 hitPos, params IEnumerable<Health> targets)
    {
        foreach (var target in targets.DefaultIfEmpty())
            onHitCB?.Invoke(target, flight.From, hitPos, Property);
    }

    protected IEnumerable<Health> Near(Vector3 position, float reach, int layer) =>
        World.Space.InSphere(position, reach, 1u << layer, []).Select(collider => collider.Object.Get<Health>()).OfType<Health>();
}
