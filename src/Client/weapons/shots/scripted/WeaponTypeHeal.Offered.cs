namespace Foothold.Client;

/// <summary>A ship's healing skill: all units near the place where it lands are healed, no matter whose they are.</summary>
public sealed class WeaponTypeHeal : SkillShot
{
    const double HealInterval = 0.3;

    public static readonly Template Template = new(
        "FX/ShipSkill_13_Shoot",
        root =>
        {
            var shell = new SceneObject("Shell", root);
            WeaponModels.AddClip(shell, "shell", Tier.Flying, points: true);
            var area = new SceneObject("Area", root) { LocalScale = new(4), Active = false };
            WeaponModels.AddClip(area, "heal", Tier.Ground);
            root.Add<WeaponTypeHeal>(shot =>
            {
                shot.isDotHeal = true;
                shot.onHitDestroy = true;
                shot.bulletImage = [shell];
                shot.hitExplosion = area;
            });
        }
    );

    /// <summary>Whether the units are healed little by little while the skill lasts, and not at once.</summary>
    public bool isDotHeal;

    /// <summary>What can be seen of the shot in the air.</summary>
    public SceneObject[] bulletImage = [];

    protected override float destroyDelay => isDotHeal ? Property.duration : 0;

    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact) => Fire(muzzlePos, targetPosExact, null);

    private protected override void Show(bool isFlying) => Array.ForEach(bulletImage, part => part.Active = isFlying);

    private protected override void Land(Vector3 hitPos)
    {
        if (isDotHeal)
            Run(DotHealUpdate(hitPos));
        else
            SphereHeal(hitPos, Property.damageShot);
    }

    public void SphereHeal(Vector3 hitPos, float healAmount)
    {
        foreach (var unit in Near(hitPos, Property.damageRange, "Unit"))
            unit.Get<Health>()?.Heal(healAmount);
    }

    /// <summary>Heals units in proportion to the time that has passed since the last time.</summary>
    public IEnumerator<Wait> DotHealUpdate(Vector3 hitPos)
    {
        var perSecond = Property.damageShot / Property.duration;
        var end = Clock.Time + Property.duration;
        var last = Clock.Time - HealInterval;
        while (Clock.Time < end)
        {
            SphereHeal(hitPos, perSecond * (float)(Clock.Time - last));
            last = Clock.Time;
            yield return Wait.Seconds(HealInterval);
        }
    }
}
