namespace Foothold.Client;

/// <summary>A ball of fire. For a moment it tells of everybody whom it touches.</summary>
public sealed class WeaponTypeFlame : LobbedShot
{
    const double TouchSeconds = 0.1;
    const float Shake = 0.2f;

    readonly HashSet<Health> touched = [];
    float splash;
    double colliderEnableTime;

    public override void Init(Weapon.Property _wp)
    {
        base.Init(_wp);
        splash = _wp.damageRange;
    }

    public override void OnHit(Vector3 hitPos)
    {
        Land();
        VillageMain.cameraShake.OrNone()?.Shake(Shake);
        touched.Clear();
        if (splash > 0)
            colliderEnableTime = Clock.StepTime + TouchSeconds;
        else
            onHitCB?.Invoke(null, startPos, hitPos, null);
    }

    protected override void OnPhysicsStep()
    {
        base.OnPhysicsStep();
        if (fired || Clock.StepTime > colliderEnableTime)
            return;
        foreach (var collider in World.Space.InSphere(Object.Position, splash, targetMask, near))
            if (collider.Object.Get<Health>() is { } one && touched.Add(one))
                onHitCB?.Invoke(one, startPos, Object.Position, null);
    }
}
