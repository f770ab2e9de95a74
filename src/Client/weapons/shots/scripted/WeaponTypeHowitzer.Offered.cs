namespace Foothold.Client;

/// <summary>
/// A shell that reports everyone near its point of impact. Buildings fire it at people, everyone else at buildings.
/// </summary>
public class WeaponTypeHowitzer : SkillShot
{
    private protected override void Launch(Flight way, Vector3 from, Vector3 to) =>
        way.Begin(Object, null, from, to, speed: 1, acceleration: 10, height: 1.8f);

    public override void OnHit(Vector3 hitPos) =>
        ReportHits(
            hitPos,
            Near(hitPos, Property.damageRange, Property.shooter == Weapon.ShooterType.Building ? Layers.Unit : Layers.Building)
        );
}
