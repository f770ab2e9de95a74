namespace Foothold.Client;

/// <summary>A shell that tells of everybody near to where it comes down.</summary>
public sealed class WeaponTypeHowitzer : LobbedShot
{
    const float LeastRadius = 0.01f;

    float damageRadius;

    public override void Init(Weapon.Property _wp)
    {
        base.Init(_wp);
        damageRadius = MathF.Max(LeastRadius, _wp.damageRange);
    }

    public override void OnHit(Vector3 hitPos)
    {
        Land();
        if (onHitCB is null)
        {
            Log.Warning("발사체 히트 콜백이 없습니다. 다시 한 번 확인해 주십시오.");
            return;
        }
        var any = false;
        foreach (var collider in World.Space.InSphere(hitPos, damageRadius, targetMask, near))
            if (collider.Object.Get<Health>() is { } one)
            {
                onHitCB(one, startPos, hitPos, null);
                any = true;
            }
        if (!any)
            onHitCB(null, startPos, hitPos, null);
    }
}
