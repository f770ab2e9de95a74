namespace Foothold.Client;

/// <summary>A light that leads troops: to the building it lands on, or else to the place itself.</summary>
public sealed class WeaponTypeFlare : SkillShot
{
    public override void OnHit(Vector3 hitPos) => ReportHits(Near(hitPos, 1, Layers.Building).Take(1));
}
