namespace Foothold.Client;

/// <summary>What hurts, and what helps.</summary>
public sealed partial class Health
{
    /// <summary>Damage by somebody: his own multipliers count, as long as he is there.</summary>
    public void AddDamage(float damage, Vector3 fromPos, Vector3 hitPos, SceneObject? attacker)
    {
        if (hasDestroyed)
            return;
        var source = attacker is { IsDestroyed: false, ActiveInTree: true } ? attacker.GetInParents<Health>() : null;
        Suffer(damage * (source?.Against(attribute) ?? 1), fromPos, hitPos, attacker);
    }

    /// <summary>Damage by nobody, such as gas. It ends with the battle.</summary>
    public void AddDamage(float damage, Vector3 fromPos, Vector3 hitPos)
    {
        if (!BattleCourse.Now.battleGameOver && !hasDestroyed)
            Suffer(damage, fromPos, hitPos, null);
    }

    /// <summary>Damage by a building that may be gone itself, such as a mine.</summary>
    public void AddDamage(float damage, Vector3 fromPos, Vector3 hitPos, SpecBuilding.Info? source)
    {
        if (!hasDestroyed)
            Suffer(
                damage * (source is null ? 1 : Pick(attribute, source.toMan, source.toAC, source.toTank, source.toSteel)),
                fromPos,
                hitPos,
                null
            );
    }

    /// <summary>Damage by what was fired, whoever fired it.</summary>
    public void AddDamage(float damage, Vector3 fromPos, Vector3 hitPos, Weapon.Property? source)
    {
        if (!hasDestroyed)
            Suffer(damage * (source?.Against(attribute) ?? 1), fromPos, hitPos, null);
    }

    void Suffer(float damage, Vector3 fromPos, Vector3 hitPos, SceneObject? attacker)
    {
        // What still flies or burns behind a battle's result has no part in it
        if (BattleCourse.Now.isShowPopUp)
            return;
        damage *= 1 - equip_def;
        if (hitTargetType == HitTargetType.Unit)
            unit!.AddDamage(damage, fromPos, hitPos, attacker);
        else
            bld!.AddDamage(damage, fromPos, hitPos, attacker);
    }

    float Against(Attribute target) => Pick(target, toMan, toAc, toTank, toSteel);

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

    public void Heal(float healAmount)
    {
        if (hasDestroyed)
            return;
        if (hitTargetType == HitTargetType.Unit)
            unit!.Heal(healAmount);
        else
            bld!.Heal(healAmount);
    }
}
