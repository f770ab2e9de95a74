namespace Foothold.Client;

/// <summary>A light that leads troops: to the house that it comes down on, or else to the place itself.</summary>
public sealed class WeaponTypeFlare : SkillShot
{
    public override void OnHit(Vector3 hitPos) => Tell(Near(hitPos, 1, Layers.Building).Take(1));
}
