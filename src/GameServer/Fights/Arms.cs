using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>The weapon of a unit, a building or a ship as its row has it, until somebody wears equipment.</summary>
sealed class Arms(ArmedRow row)
{
    readonly float[] damage = row.damageShot;
    float strength = 1;
    float toMan = row.toMan;
    float toCar = row.toAC;
    float toTank = row.toTank;
    float toHouse = row.toSteel;

    /// <summary>What burns hurts several times.</summary>
    readonly int ticks = row.weaponName == "Flame" ? 5 : 1;

    public readonly bool Heals = row.weaponName == "Heal";
    public readonly bool Stuns = row.weaponName == "Stun";

    /// <summary>A mine that lets people pass.</summary>
    public readonly bool SparesMen = row.targetWall == 2;
    public readonly float Near = row.atkMinRange;
    public readonly float Blast = row.damageRange;
    public readonly float Between = row.atkSpeed;
    public float Far { get; private set; } = row.atkMaxRange;

    /// <summary>Seconds after a salvo.</summary>
    public readonly float Reload = row.atkDelay;
    public readonly int Salvo = Math.Max(1, row.shootNum);

    /// <summary>How long a shock or a cloud of gas lasts.</summary>
    public readonly float Lasts = row.addDamageTime.FirstOrDefault();

    public double Pause => Between + Fighting.Shot;

    /// <param name="target">What it is made of.</param>
    public float Damage(int level, string? target) =>
        ticks
        * strength
        * damage.At(level - 1)
        * target switch
        {
            "Man" => toMan,
            "Ac" => toCar,
            "Tank" => toTank,
            _ => toHouse,
        };

    /// <summary>The same weapon in the hands of somebody with equipment.</summary>
    public Arms Wearing(Func<Status, float> worn)
    {
        var better = (Arms)MemberwiseClone();
        better.Far += worn(Status.atkMaxRange);
        better.strength *= 1 + worn(Status.damageShot);
        better.toMan *= 1 + worn(Status.toMan);
        better.toCar *= 1 + worn(Status.toAC);
        better.toTank *= 1 + worn(Status.toTank);
        better.toHouse *= 1 + worn(Status.tosteel);
        return better;
    }

    public bool Reaches(float distance) => distance >= Near && distance <= Far;
}
