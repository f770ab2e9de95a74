namespace Foothold.Client;

/// <summary>Taking damage and healing.</summary>
public sealed partial class Health
{
    /// <summary>Does damage by a unit or building, whose multipliers count as long as it still exists.</summary>
    public void AddDamage(float damage, SceneObject? attacker)
    {
        var source = attacker is { IsDestroyed: false, ActiveInTree: true } ? attacker.GetInParents<Health>() : null;
        if (source is null)
            ApplyDamage(damage, attacker);
        else if (source.CanHarm(this))
            ApplyDamage(damage * source.Factors.Against((Armour)attribute), attacker);
    }

    /// <summary>Does damage by a building that may be gone by now, such as a mine.</summary>
    public void AddDamage(float damage, SpecBuilding.Info source) =>
        ApplyDamage(damage * new DamageFactors(source.toMan, source.toAC, source.toTank, source.toSteel).Against((Armour)attribute));

    /// <summary>Does the damage of a shot, no matter who fired it.</summary>
    public void AddDamage(float damage, Weapon.Property source)
    {
        if (source is { isFromShip: false, shooter: not Weapon.ShooterType.Building } || !qz_battleresource.EarnsStar(this))
            ApplyDamage(damage * source.Against(attribute));
    }

    /// <summary>Does damage without an attacker, such as that of gas. It stops when the battle ends.</summary>
    public void AddDamage(float damage)
    {
        if (!BattleState.Now.battleGameOver)
            ApplyDamage(damage);
    }

    /// <summary>
    /// Whether the unit or building can hurt this one. Only the army harms what earns a star: neither ships nor defenders that changed
    /// sides because of them do.
    /// </summary>
    internal bool CanHarm(Health target) => !IsDefender || !qz_battleresource.EarnsStar(target);

    void ApplyDamage(float damage, SceneObject? attacker = null)
    {
        // Shells and fires that are still visible behind the battle result no longer do damage
        if (hasDestroyed || BattleState.Now.isShowPopUp)
            return;
        damage = BattleRules.Absorb(damage, equip_def);
        unit?.AddDamage(damage, attacker);
        bld?.AddDamage(damage, attacker);
    }

    public void Heal(float healAmount)
    {
        if (hasDestroyed)
            return;
        unit?.Heal(healAmount);
        bld?.Heal(healAmount);
    }
}
