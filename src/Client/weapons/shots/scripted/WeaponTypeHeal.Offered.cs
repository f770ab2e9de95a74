namespace Foothold.Client;

/// <summary>A ship's healing skill: all units near the place where it lands are healed, no matter whose they are.</summary>
public sealed class WeaponTypeHeal : SkillShot
{
    const float HealInterval = 0.3f;

    /// <summary>Whether the units are healed little by little while the skill lasts, and not at once.</summary>
    public bool isDotHeal;

    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact) => Fire(muzzlePos, targetPosExact, null);

    public override void OnHit(Vector3 hitPos)
    {
        if (isDotHeal)
            Run(DotHealUpdate(hitPos));
        else
            SphereHeal(hitPos, Property.damageShot);
    }

    public void SphereHeal(Vector3 hitPos, float healAmount)
    {
        foreach (var unit in Near(hitPos, Property.damageRange, Layers.Unit))
            unit.Heal(healAmount);
    }

    public IEnumerator<Wait> DotHealUpdate(Vector3 hitPos)
    {
        for (var left = MathF.Ceiling(Property.duration / HealInterval); left > 0; left--)
        {
            SphereHeal(hitPos, Property.damageShot * HealInterval / Property.duration);
            yield return Wait.Seconds(HealInterval);
        }
    }
}
