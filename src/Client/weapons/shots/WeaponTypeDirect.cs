namespace Foothold.Client;

/// <summary>Flies straight, and only tells that it has come.</summary>
public sealed class WeaponTypeDirect : SkillShot
{
    public override void OnHit(Vector3 hitPos)
    {
        var told = onHitCB;
        onHitCB = null;
        fired = false;
        told?.Invoke(null, startPos, hitPos, null);
        Object.Active = false;
    }
}
