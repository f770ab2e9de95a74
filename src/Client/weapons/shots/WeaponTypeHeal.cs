namespace Foothold.Client;

/// <summary>Help from a ship, for everybody near the place: at once, or little by little.</summary>
public sealed class WeaponTypeHeal : SkillShot
{
    const float dotHealInterval = 0.3f;

    static readonly List<Collider> near = [];
    public bool isDotHeal;
    float totalHealAmount;
    float damageRadius;
    float duration;

    public override void Init(Weapon.Property _wp)
    {
        base.Init(_wp);
        totalHealAmount = _wp.damageShot;
        damageRadius = _wp.damageRange;
        duration = _wp.duration;
        destroyDelay = isDotHeal ? duration : 0;
    }

    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact) => Fire(muzzlePos, targetPosExact, null);

    public override void OnHit(Vector3 hitPos)
    {
        Land();
        if (isDotHeal)
            Run(DotHealUpdate(hitPos));
        else
            SphereHeal(hitPos, totalHealAmount);
    }

    public void SphereHeal(Vector3 hitPos, float healAmount)
    {
        foreach (var collider in World.Space.InSphere(hitPos, damageRadius, 1u << Layers.Unit, near))
            if (collider.Object.Tag == "Unit")
                collider.Object.Get<Health>()?.Heal(healAmount);
    }

    /// <summary>Each time as much as the time since the last one is worth.</summary>
    IEnumerator<Wait> DotHealUpdate(Vector3 hitPos)
    {
        var end = Clock.StepTime + duration;
        var before = Clock.StepTime - dotHealInterval;
        while (Clock.StepTime < end)
        {
            SphereHeal(hitPos, totalHealAmount / duration * (float)(Clock.StepTime - before));
            before = Clock.StepTime;
            yield return Wait.Seconds(dotHealInterval);
        }
    }
}
