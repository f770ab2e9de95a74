namespace Foothold.Client;

/// <summary>A shot that hits nothing, and only reports that it has landed.</summary>
public sealed class WeaponTypeDirect : SkillShot
{
    private protected override void Land(Vector3 hitPos)
    {
        // The callback may fire the shot again
        var report = onHitCB;
        onHitCB = null;
        Object.Active = false;
        report?.Invoke(null, startPos, hitPos, null);
    }
}
