using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Mines explode, release gas, or stun, a moment after a raider has come too close.</summary>
sealed partial class Fight
{
    /// <summary>A cloud of gas.</summary>
    /// <param name="Dose">The damage of each dose.</param>
    readonly record struct Cloud(Vector3 Position, float Reach, float Dose, double Next, double End);

    readonly List<Cloud> clouds = [];

    void WaitForRaiders(TargetBuilding mine)
    {
        if (mine.IsTriggered)
        {
            Explode(mine);
            return;
        }
        mine.IsTriggered = IsRaiderNear(mine);
        mine.Ready = clock + (mine.IsTriggered ? BattleRules.FuseSeconds : BattleRules.MineCheckInterval);
        if (mine.IsTriggered)
            WriteMine(mine);
    }

    bool IsRaiderNear(TargetBuilding mine)
    {
        foreach (var raider in raiders)
            if (
                raider.IsThere
                && !(mine.Row.SparesMen && raider.Row.armour == Armour.Man)
                && IsNear(raider, mine.Position, BattleRules.MineReach)
            )
                return true;
        return false;
    }

    void Explode(TargetBuilding mine)
    {
        var weapon = mine.Weapon;
        var damage = weapon.Damage;
        if (mine.Row.mineKind == MineKind.Gas)
        {
            // As in the game, no gas is wasted on an empty place
            var dose = BattleRules.GasDose(damage, weapon.Seconds);
            if (raiders.Concat(guards).Any(fighter => fighter.IsThere && IsNear(fighter, mine.Position, weapon.Blast)))
                clouds.Add(new(mine.Position, weapon.Blast, dose, clock, clock + weapon.Seconds));
        }
        else
            foreach (var raider in raiders)
            {
                if (!raider.IsThere || !IsNear(raider, mine.Position, weapon.Blast))
                    continue;
                if (mine.Row.mineKind == MineKind.Shock)
                    raider.StunnedUntil = clock + weapon.Seconds;
                else
                {
                    damage = BattleRules.AbsorbTrap(damage, raider.Stats.MineAbsorption);
                    Hurt(raider, damage * weapon.Factors.Against(raider.Row.armour));
                }
            }
        Fall(mine);
    }

    /// <summary>Whether any part of the fighter is in the square around a place.</summary>
    /// <param name="half">Half the size of the square.</param>
    static bool IsNear(Fighter fighter, Vector3 place, float half)
    {
        var offset = Vector3.Abs(fighter.Position - place);
        return MathF.Max(offset.X, offset.Z) < half + fighter.Radius;
    }

    /// <summary>Poisons everyone who stands in gas, on both sides.</summary>
    void SpreadGas()
    {
        for (var i = clouds.Count - 1; i >= 0; i--)
        {
            var cloud = clouds[i];
            if (clock < cloud.Next)
                continue;
            var dose = Poison(raiders, cloud, cloud.Dose);
            clouds[i] = cloud with { Dose = Poison(guards, cloud, dose), Next = cloud.Next + BattleRules.GasInterval };
            if (clouds[i].Next >= cloud.End)
                clouds.RemoveAt(i);
        }
    }

    /// <summary>Poisons everyone on one side, and returns what is left of the dose for the others.</summary>
    float Poison(List<Fighter> side, in Cloud cloud, float dose)
    {
        foreach (var fighter in side)
            if (fighter.IsThere && fighter.To(cloud.Position) < cloud.Reach + fighter.Radius)
            {
                dose = BattleRules.AbsorbTrap(dose, fighter.Stats.GasAbsorption);
                Hurt(fighter, dose);
            }
        return dose;
    }
}
