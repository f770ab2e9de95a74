namespace Foothold.Client;

/// <summary>A ship's healing skill: everyone near the place where it lands is healed for a while.</summary>
public sealed class WeaponTypeHeal : SkillShot
{
    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact) => Fire(muzzlePos, targetPosExact, null);

    public override void OnHit(Vector3 hitPos) => SphereHeal(hitPos, Property.damageShot);

    /// <param name="healAmount">How much each unit is healed in total.</param>
    public void SphereHeal(Vector3 hitPos, float healAmount)
    {
        var heals = MathF.Max(1, MathF.Ceiling(Property.duration / BattleRules.HealInterval));
        var places = WeaponPrefabMng.Instance.PoolOf(qz_bundlemanager.GetSafePrefab(Heal.Path)!);
        var place = places.PopObject()!.Require<Heal>();
        place.SetTimer(Property.duration, BattleRules.HealInterval);
        place.Init(hitPos, Property.damageRange, healAmount / heals, null);
    }
}
