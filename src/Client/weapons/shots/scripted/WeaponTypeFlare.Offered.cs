namespace Foothold.Client;

/// <summary>A flare that shows troops where to go: to the building on which it lands, or else to the place itself.</summary>
public sealed class WeaponTypeFlare : SkillShot
{
    public override void OnHit(Vector3 hitPos) => ReportHits(hitPos, Near(hitPos, 1, Layers.Building).Take(1));
}
