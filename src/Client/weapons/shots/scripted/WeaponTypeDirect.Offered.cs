namespace Foothold.Client;

/// <summary>Only tells that it has come.</summary>
public sealed class WeaponTypeDirect : SkillShot
{
    public override void OnHit(Vector3 hitPos) => Tell();
}
