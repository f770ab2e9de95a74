namespace Foothold.Client;

/// <summary>What hurts, and what helps.</summary>
public sealed partial class Health
{
    /// <summary>Damage by somebody: his own multipliers count, as long as he is there.</summary>
    public void AddDamage(float damage, SceneObject? attacker)
    {
        var source = attacker is { IsDestroyed: false, ActiveInTree: true } ? attacker.GetInParents<Health>() : null;
        Suffer(damage * (source is null ? 1 : Pick(source.toMan, source.toAc, source.toTank, source.toSteel)), attacker);
    }

    /// <summary>Damage by a building that may be gone itself, such as a mine.</summary>
    public void AddDamage(float damage, SpecBuilding.Info source) =>
        Suffer(damage * Pick(source.toMan, source.toAC, source.toTank, source.toSteel));

    /// <summary>Damage by what was fired, whoever fired it.</summary>
    public void AddDamage(float damage, Weapon.Property source) =>
        Suffer(damage * Pick(source.toMan, source.toAC, source.toTank, source.toSteel));

    /// <summary>Damage by nobody, such as gas. It ends with the battle.</summary>
    public void AddDamage(float damage)
    {
        if (!BattleCourse.Now.battleGameOver)
            Suffer(damage);
    }

    void Suffer(float damage, SceneObject? attacker = null)
    {
        // What still flies or burns behind a battle's result has no part in it
        if (hasDestroyed || BattleCourse.Now.isShowPopUp)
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

    float Pick(float man, float car, float tank, float steel) => Pick(attribute, man, car, tank, steel);

    /// <summary>All buildings, whatever they are made of, share one multiplier.</summary>
    internal static float Pick(Attribute target, float man, float car, float tank, float steel) =>
        target switch
        {
            Attribute.Man => man,
            Attribute.Ac => car,
            Attribute.Tank => tank,
            Attribute.Wood or Attribute.Concrete or Attribute.steel => steel,
            _ => 1,
        };
}
