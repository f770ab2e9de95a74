using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What a row of the tables says about a weapon, of a unit or of a building.</summary>
public sealed class Arms(Json row, int levels)
{
    /// <summary>What one shot takes, besides the pause behind it.</summary>
    const double ShotSeconds = 0.28;

    readonly float[] damage = row.Floats("damageShot", levels);
    readonly float toMan = row["toMan"].Float, toCar = row["toAC"].Float, toTank = row["toTank"].Float, toHouse = row["tosteel"].Float;
    /// <summary>What burns hurts several times, and what heals helps several times.</summary>
    readonly int ticks = row["weaponType"].Text switch { "Flame" => 5, "Heal" => 4, _ => 1 };

    public readonly bool Heals = row["weaponType"].Text == "Heal", Stuns = row["weaponType"].Text == "Stun";
    /// <summary>A mine that lets people pass.</summary>
    public readonly bool SparesMen = row["targetWall"].Int == 2;
    public readonly float Near = row["atkMinRange"].Float, Far = row["atkMaxRange"].Float, Blast = row["damageRange"].Float, Between = row["atkSpeed"].Float;
    /// <summary>Seconds after a salvo. Units and buildings call it by different names.</summary>
    public readonly float Reload = row["attackDelay"].Float + row["atkDelay"].Float;
    public readonly int Salvo = Math.Max(1, row["shootNum"].Int);

    public double Pause => Between + ShotSeconds;

    /// <param name="target">What it is made of.</param>
    public float Damage(int level, string? target) => ticks * SpecBuilding.Info.At(damage, level - 1) * target switch { "Man" => toMan, "Ac" => toCar, "Tank" => toTank, _ => toHouse };

    public bool Reaches(float distance) => distance >= Near && distance <= Far;
}
