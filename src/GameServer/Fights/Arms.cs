using Foothold.Rules;
using Status = Foothold.Rules.SpecEquipParts.Status;

namespace Foothold.GameServer;

/// <summary>What a row of the tables says about a weapon, of a unit or of a building.</summary>
public sealed class Arms(Json row, int levels)
{
    readonly float[] damage = row.Floats("damageShot", levels);
    float strength = 1;
    float toMan = row["toMan"].Float;
    float toCar = row["toAC"].Float;
    float toTank = row["toTank"].Float;
    float toHouse = row["tosteel"].Float;

    /// <summary>What burns hurts several times.</summary>
    readonly int ticks = row["weaponType"].Text == "Flame" ? 5 : 1;

    public readonly bool Heals = row["weaponType"].Text == "Heal";
    public readonly bool Stuns = row["weaponType"].Text == "Stun";

    /// <summary>A mine that lets people pass.</summary>
    public readonly bool SparesMen = row["targetWall"].Int == 2;
    public readonly float Near = row["atkMinRange"].Float;
    public readonly float Blast = row["damageRange"].Float;
    public readonly float Between = row["atkSpeed"].Float;
    public float Far { get; private set; } = row["atkMaxRange"].Float;

    /// <summary>Seconds after a salvo. Units and buildings call it by different names.</summary>
    public readonly float Reload = row["attackDelay"].Float + row["atkDelay"].Float;
    public readonly int Salvo = Math.Max(1, row["shootNum"].Int);

    /// <summary>How long a shock or a cloud of gas lasts.</summary>
    public readonly float Lasts = row.Floats("addDamageTime", levels).FirstOrDefault();

    public double Pause => Between + Fighting.Shot;

    /// <param name="target">What it is made of.</param>
    public float Damage(int level, string? target) =>
        ticks
        * strength
        * SpecBuilding.Info.At(damage, level - 1)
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
