namespace Foothold.Client;

/// <summary>A ship's healing skill: everyone near the place where it lands is healed for a while.</summary>
public sealed class WeaponTypeHeal : SkillShot
{
    public void Fire(Vector3 muzzlePos, Vector3 targetPosExact) => Fire(muzzlePos, targetPosExact, null);

    public override void OnHit(Vector3 hitPos) => SphereHeal(hitPos, Property.damageShot);

    public void SphereHeal(Vector3 hitPos, float healAmount)
    {
        var places = WeaponPrefabMng.Instance.PoolOf(qz_bundlemanager.GetSafePrefab(Heal.Path)!);
        var place = places.PopObject()!.Require<Heal>();
        place.SetTimer(Property.duration, BattleRules.HealInterval);
        place.Init(hitPos, Property.damageRange, healAmount, null);
    }
}
