namespace Foothold.Client;

/// <summary>Taking damage and healing.</summary>
public sealed partial class Health
{
    /// <summary>Does damage by a unit or building, whose multipliers count as long as it still exists.</summary>
    public void AddDamage(float damage, SceneObject? attacker)
    {
        var source = attacker is { IsDestroyed: false, ActiveInTree: true } ? attacker.GetInParents<Health>() : null;
        if (CanBeHarmed(byArmy: source is not { IsDefender: true }))
            ApplyDamage(damage * (source is null ? 1 : MultiplierFor(source.toMan, source.toAc, source.toTank, source.toSteel)), attacker);
    }

    /// <summary>Does damage by a building that may be gone by now, such as a mine.</summary>
    public void AddDamage(float damage, SpecBuilding.Info source) =>
        ApplyDamage(damage * MultiplierFor(source.toMan, source.toAC, source.toTank, source.toSteel));

    /// <summary>Does the damage of a shot, no matter who fired it.</summary>
    public void AddDamage(float damage, Weapon.Property source)
    {
        if (CanBeHarmed(byArmy: source is { isFromShip: false, shooter: not Weapon.ShooterType.Building }))
            ApplyDamage(damage * MultiplierFor(source.toMan, source.toAC, source.toTank, source.toSteel));
    }

    /// <summary>Does damage without an attacker, such as that of gas. It stops when the battle ends.</summary>
    public void AddDamage(float damage)
    {
        if (!BattleState.Now.battleGameOver)
            ApplyDamage(damage);
    }

    /// <summary>Only the army can harm what earns a star: neither ships nor defenders that changed sides because of them.</summary>
    bool CanBeHarmed(bool byArmy) => byArmy || !qz_battleresource.EarnsStar(this);

    void ApplyDamage(float damage, SceneObject? attacker = null)
    {
        // Shells and fires that are still visible behind the battle result no longer do damage
        if (hasDestroyed || BattleState.Now.isShowPopUp)
            return;
        damage *= 1 - equip_def;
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

    float MultiplierFor(float man, float car, float tank, float steel) => MultiplierFor(attribute, man, car, tank, steel);

    /// <summary>Chooses the damage multiplier for this armour. All buildings, whatever they are made of, share one.</summary>
    internal static float MultiplierFor(Attribute target, float man, float car, float tank, float steel) =>
        BattleRules.MultiplierFor(target.ToString(), man, car, tank, steel);
}
