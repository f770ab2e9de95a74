using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>The weapon of a unit, a building or a ship according to its row, before any equipment.</summary>
sealed class WeaponStats(ArmedRow row)
{
    readonly float[] damage = row.damageShot;
    readonly float[] lasts = row.addDamageTime;
    float strength = 1;
    float toMan = row.toMan;
    float toCar = row.toAC;
    float toTank = row.toTank;
    float toBuilding = row.toSteel;

    public readonly bool Heals = row.weaponType == WeaponType.Heal;

    /// <summary>Whether everyone hit keeps burning. Here they take all of that damage at once.</summary>
    public readonly bool Burns = row.weaponType == WeaponType.Flame;
    public readonly bool Stuns = row.weaponType == WeaponType.Stun;

    public readonly float MinRange = row.atkMinRange;
    public readonly float Blast = row.damageRange;

    /// <summary>How far from its target a shot may land.</summary>
    public readonly float Scatter = row.targetRange / 2;
    public readonly bool IsFromShip = row is SkillRow;
    public readonly float Between = row.atkSpeed;
    public float MaxRange { get; private set; } = row.atkMaxRange;

    /// <summary>The seconds between two salvos.</summary>
    public readonly float Reload = row.atkDelay;
    public readonly int Salvo = Math.Max(1, row.shootNum);

    public double Pause => Between + BattleRules.ShotSeconds;

    /// <param name="target">The target's armour.</param>
    public float Damage(int level, string? target) =>
        (Burns ? BattleRules.Burns : 1)
        * strength
        * damage.At(level - 1)
        * BattleRules.MultiplierFor(target, toMan, toCar, toTank, toBuilding);

    /// <summary>Returns the values of this weapon when used by somebody with equipment.</summary>
    public WeaponStats Wearing(Func<Status, float> worn)
    {
        var better = (WeaponStats)MemberwiseClone();
        better.MaxRange += worn(Status.atkMaxRange);
        better.strength *= 1 + worn(Status.damageShot);
        better.toMan *= 1 + worn(Status.toMan);
        better.toCar *= 1 + worn(Status.toAC);
        better.toTank *= 1 + worn(Status.toTank);
        better.toBuilding *= 1 + worn(Status.tosteel);
        return better;
    }

    /// <summary>How many seconds a stun or a gas cloud lasts.</summary>
    public float Lasts(int level) => lasts.At(level - 1);

    public bool Reaches(float distance) => distance >= MinRange && distance <= MaxRange;
}
