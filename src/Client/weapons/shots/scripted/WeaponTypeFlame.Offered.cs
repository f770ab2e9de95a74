namespace Foothold.Client;

/// <summary>A ball of fire: the ground shakes where it comes down.</summary>
public sealed class WeaponTypeFlame : WeaponTypeHowitzer
{
    public override void OnHit(Vector3 hitPos)
    {
        VillageMain.cameraShake.OrNull()?.Shake(0.2f);
        if (Property.damageRange > 0)
            base.OnHit(hitPos);
        else
            ReportHits(hitPos);
    }
}
