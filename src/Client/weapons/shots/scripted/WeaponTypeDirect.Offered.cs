namespace Foothold.Client;

/// <summary>Only reports that it has landed.</summary>
public sealed class WeaponTypeDirect : SkillShot
{
    public override void OnHit(Vector3 hitPos) => ReportHits();
}
