using static Foothold.Rules.EquipmentTable;

namespace Foothold.Rules;

/// <summary>What the weapon of a unit, a building, a mine or a skill does at one level, with its owner's equipment.</summary>
public sealed class WeaponStats
{
    /// <summary>How many seconds a mine's effect lasts if its row doesn't say so.</summary>
    const float MineSeconds = 2;

    public WeaponStats(ArmedRow row, int level, EquipmentBonus? worn = null)
    {
        worn ??= EquipmentBonus.None;
        Type = row.weaponType;
        Level = level;
        Damage = row.damageShot.At(level - 1) * worn.Factor(Status.damageShot);
        Factors = new(
            row.toMan * worn.Factor(Status.toMan),
            row.toAC * worn.Factor(Status.toAC),
            row.toTank * worn.Factor(Status.toTank),
            row.toSteel * worn.Factor(Status.tosteel)
        );
        MinRange = row.atkMinRange + worn.Added(Status.atkMinRange);
        MaxRange = row.atkMaxRange + worn.Added(Status.atkMaxRange);
        // Buildings' equipment counts this in cells, like their range
        Blast = row is BuildingRow ? row.damageRange + worn.Added(Status.damageRange) : row.damageRange * worn.Factor(Status.damageRange);
        IsFromShip = row is SkillRow;
        Scatter = row.targetRange;
        Seconds = row.addDamageTime.At(level - 1);
        if (Seconds <= 0 && row is BuildingRow { ex_type: exType.MIN })
            Seconds = MineSeconds;
        Salvo = row.shootNum;
        Pause = row.atkSpeed + BattleRules.ShotSeconds;
        Reload = row.atkDelay;
    }

    public WeaponType Type { get; }
    public int Level { get; }

    /// <summary>The damage of one shot before the target's armour counts; for medics, what each dose heals.</summary>
    public float Damage { get; }

    public DamageFactors Factors { get; }

    public bool IsFromShip { get; }
    public float MinRange { get; }
    public float MaxRange { get; }

    /// <summary>The radius of a hit; 0 if only the target is hurt.</summary>
    public float Blast { get; }

    /// <summary>The size of the square around its target in which a shot may land.</summary>
    public float Scatter { get; }

    /// <summary>How many seconds a stun or a cloud of gas lasts.</summary>
    public float Seconds { get; }

    /// <summary>The number of shots before the weapon is reloaded.</summary>
    public int Salvo { get; }

    /// <summary>The seconds from one shot to the next.</summary>
    public double Pause { get; }

    /// <summary>The additional seconds between two salvos.</summary>
    public float Reload { get; }

    /// <summary>The damage of one shot to a target with this armour.</summary>
    public float DamageTo(Armour target) => Damage * Factors.Against(target);

    public bool Reaches(float distance) => distance >= MinRange && distance <= MaxRange;
}
