namespace Foothold.Client;

/// <summary>A shell that tells of everybody near to where it comes down. Houses fire it at people, all others at houses.</summary>
public class WeaponTypeHowitzer : SkillShot
{
    private protected override void Launch(Flight way, Vector3 from, Vector3 to) =>
        way.Begin(Object, null, from, to, speed: 1, gain: 10, height: 1.8f);

    public override void OnHit(Vector3 hitPos) =>
        Tell(Near(hitPos, How.damageRange, How.shooter == Weapon.ShooterType.Building ? Layers.Unit : Layers.Building));
}
