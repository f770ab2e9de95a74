namespace Foothold.Client;

/// <summary>A shot that hits nothing, and only reports that it has landed.</summary>
public sealed class WeaponTypeDirect : SkillShot
{
    public override void OnHit(Vector3 hitPos) => ReportHits(hitPos);
}
