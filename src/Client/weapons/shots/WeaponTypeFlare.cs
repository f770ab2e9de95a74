namespace Foothold.Client;

/// <summary>A light that leads troops: to the house that it comes down on, or else to the place itself.</summary>
public sealed class WeaponTypeFlare : SkillShot
{
    const float HouseRange = 1;

    static readonly List<Collider> near = [];

    /// <summary>Its way through the air, which fades.</summary>
    public SpriteView? line;
    Weapon.Property? wp;

    public override void Init(Weapon.Property _wp)
    {
        base.Init(_wp);
        wp = _wp;
        destroyDelay = _wp.duration;
    }

    public override void OnHit(Vector3 hitPos)
    {
        Land();
        if (line is not null)
        {
            line.Object.Active = true;
            World.Tweens.Colour(line).To(line.Colour.WithAlpha(0), 1);
        }
        if (onHitCB is null)
        {
            Log.Warning("발사체 히트 콜백이 없습니다. 다시 한 번 확인해 주십시오.");
            return;
        }
        Health? house = null;
        foreach (var collider in World.Space.InSphere(hitPos, HouseRange, 1u << Layers.Building, near))
            if (collider.Object.Tag == "Building")
            {
                house = collider.Object.Get<Health>();
                break;
            }
        onHitCB(house, startPos, hitPos, wp);
    }
}
