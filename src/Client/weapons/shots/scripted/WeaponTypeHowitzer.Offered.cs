namespace Foothold.Client;

/// <summary>
/// A shell that flies in an arc, and reports everything near its point of impact: units if a building has fired it, otherwise buildings.
/// </summary>
public class WeaponTypeHowitzer : SkillShot
{
    const float MinRadius = 0.01f;

    /// <summary>The part of the shell that rises; the rest stays on the ground. If null, the whole object rises.</summary>
    public SceneObject? missileTransform;
    public SceneObject[] shadow = [];

    /// <summary>The height of the arc at long range.</summary>
    public float missileHighY = 1.8f;
    public float flyAccel = 10;

    /// <summary>The widest swing to each side, as a fraction of the distance.</summary>
    public float randomFactor = 0.1f;

    float curMissileHighY;

    public WeaponTypeHowitzer() => flySpeed = 1;

    protected string targetTag => Property.shooter == Weapon.ShooterType.Building ? "Unit" : "Building";

    private protected override void Show(bool isFlying)
    {
        (missileTransform ?? Object).Get<SpriteView>()?.Enabled = isFlying;
        Array.ForEach(shadow, part => part.Active = isFlying);
    }

    private protected override void Launch(Vector3 muzzlePos)
    {
        startPos = muzzlePos with { Y = 0 };
        // The shell keeps the height of the muzzle, to which the arc is added
        var goal = new Vector3(targetPosFinal.X, muzzlePos.Y, targetPosFinal.Z);
        var distance = Vector3.Distance(muzzlePos, targetPosFinal);
        // The arc is lower if the last one was too high for this distance
        curMissileHighY = distance >= 2 * curMissileHighY ? missileHighY : distance * missileHighY / (2 * curMissileHighY);
        var swing = World.CosmeticDice.Between(-distance, distance) * randomFactor;
        // Inactive for a moment, so that no trail leads from the last point of impact to the muzzle
        Object.Active = false;
        Object.Rotation = Angles.Towards(goal - muzzlePos);
        flight.Begin(Object, missileTransform, muzzlePos, goal, flySpeed, flyAccel, curMissileHighY, swing);
        CallAfter(2 * Clock.Step, () => Object.Active = true);
    }

    private protected override void Land(Vector3 hitPos)
    {
        if (!HasCallback())
            return;
        var targets = Near(hitPos, MathF.Max(MinRadius, Property.damageRange), targetTag).Select(one => one.Get<Health>()).OfType<Health>();
        foreach (var target in targets.DefaultIfEmpty())
            onHitCB?.Invoke(target, startPos, hitPos, null);
    }
}
