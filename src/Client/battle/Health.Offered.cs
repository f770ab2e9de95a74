namespace Foothold.Client;

public sealed partial class Health
{
    const float dotHealInterval = 0.3f;
    double lastHealTime = double.NegativeInfinity;

    public float GetHealth() => unit?.hp ?? bld!.hp;

    /// <summary>Heals the unit or building, but no faster if several sources do so at once.</summary>
    public void Heal(float healAmount, int healUID)
    {
        if (Clock.Time < lastHealTime + dotHealInterval)
            return;
        lastHealTime = Clock.Time;
        Heal(healAmount);
    }

    /// <summary>Plants an explosive charge on the unit or building. It goes off after the weapon's delay.</summary>
    public void InstallBomb(SceneObject unit, Weapon weapon) =>
        CallAfter(weapon.GetProperty().atkDelay, () => weapon.AttackTarget(this, unit, Vector3.Zero));
}
