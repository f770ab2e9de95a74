using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What raiders and guards do.</summary>
sealed partial class Fight
{
    const double ShortestLook = 0.2;
    const double LongestLook = 0.5;

    void Act(Fighter fighter)
    {
        if (!fighter.Lives || clock < fighter.AshoreAt)
            return;
        if (fighter.Number < 0)
            WriteBirth(fighter);
        if (clock < fighter.StunnedUntil)
        {
            Stand(fighter);
            return;
        }
        if (isWithdrawing && !fighter.IsGuard)
        {
            Withdraw(fighter);
            return;
        }
        if (clock >= fighter.NextLook)
            ChooseTarget(fighter);
        if (fighter.Foe is null && fighter.Aim is null)
        {
            if (fighter.IsGuard && fighter.To(fighter.Post) > BattleRules.PostRadius)
                Go(fighter, fighter.Post, fighter.Post);
            else
                Stand(fighter);
            return;
        }
        var goal = fighter.Foe is { } foe
            ? foe.Position + (fighter.Heals ? fighter.Offset : default)
            : fighter.Aim!.Position + fighter.Offset;
        if (fighter.Foe is null && fighter.Aim!.HasFallen ? fighter.To(goal) <= PickUpDistance : CanFireFrom(fighter, goal))
        {
            Stand(fighter);
            if (clock < fighter.SettledAt)
                MakeRoom(fighter);
            if (clock >= fighter.Ready)
                Fire(fighter, goal);
        }
        // Everyone takes the same path to a building
        else if (clock >= fighter.FreeAt)
            Go(fighter, goal, fighter.Foe is null && !fighter.Aim!.HasFallen ? fighter.Aim.Position : goal);
    }

    List<Fighter> FriendsOf(Fighter fighter) => fighter.IsGuard ? guards : raiders;

    List<Fighter> FoesOf(Fighter fighter) => fighter.IsGuard ? raiders : guards;

    /// <summary>
    /// Chooses the fighter's next target. People nearby take priority over any building, and buildings within range over loot.
    /// </summary>
    void ChooseTarget(Fighter fighter)
    {
        fighter.NextLook = clock + ShortestLook + (LongestLook - ShortestLook) * dice.NextDouble();
        var weapon = fighter.Weapon;
        var before = (object?)fighter.Foe ?? fighter.Aim;
        fighter.Foe = fighter.Heals
            ? Patient(fighter)
            : Nearest(
                FoesOf(fighter),
                fighter.Position,
                weapon.MaxRange * (fighter.IsGuard && fighter.Foe is null ? BattleRules.GuardRange : BattleRules.BusyRange),
                weapon.MinRange
            ) ?? (fighter.Foe is { IsThere: true } ? fighter.Foe : null);
        if (fighter.Heals)
        {
            // A dozen medics shouldn't stand in one place
            if (fighter.Foe != before)
                fighter.Offset = RandomOffset(BattleRules.FollowDistance * weapon.MaxRange);
        }
        else if (!fighter.IsGuard && fighter.Row.findsMines && MineNear(fighter) is { } mine)
        {
            fighter.Foe = null;
            fighter.Aim = mine;
        }
        else if (!fighter.IsGuard && (fighter.Aim is not { IsTarget: true } || fighter.Aim.HasFallen))
        {
            fighter.Aim =
                Nearest(fighter, inReach: true) ?? (fighter.Aim is { IsTarget: true } loot ? loot : Nearest(fighter, inReach: false));
            if (fighter.Aim is { } building && building != before)
                fighter.Offset = RandomOffset(BattleRules.AimSpread * Math.Min(building.Row.cells.Width, building.Row.cells.Depth));
        }
        if (((object?)fighter.Foe ?? fighter.Aim) == before)
            return;
        fighter.Corner = null;
        fighter.Stands = false;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Fighter? Nearest(List<Fighter> others, Vector3 position, float max, float min = 0)
    {
        Fighter? best = null;
        foreach (var other in others)
        {
            if (!other.IsThere)
                continue;
            var far = other.To(position);
            if (far >= max || far < min)
                continue;
            best = other;
            max = far;
        }
        return best;
    }

    TargetBuilding? MineNear(Fighter fighter)
    {
        foreach (var building in busy)
            if (building is { IsMine: true, HasFallen: false, Level: > 0 } && fighter.To(building.Position) < fighter.Weapon.MaxRange)
                return building;
        return null;
    }

    TargetBuilding? Nearest(Fighter fighter, bool inReach)
    {
        TargetBuilding? best = null;
        var max = inReach ? fighter.Weapon.MaxRange : float.MaxValue;
        foreach (var building in buildings)
        {
            // Stunning only helps against guns
            if (!building.IsTarget || inReach && building.HasFallen || fighter.Stuns && !building.HasGun)
                continue;
            // Nor does it need more than one attacker
            if (fighter.Stuns && !inReach && IsUnderAttack(building))
                continue;
            var far = fighter.To(building.Position);
            if (far >= max || far < fighter.Weapon.MinRange)
                continue;
            best = building;
            max = far;
        }
        return best;
    }

    bool IsUnderAttack(TargetBuilding building)
    {
        foreach (var raider in raiders)
            if (raider is { IsThere: true, Foe: null } && raider.Aim == building)
                return true;
        return false;
    }

    /// <summary>
    /// Returns the nearest wounded fighter. If there are none, each fighter gets a medic, as long as there are enough.
    /// </summary>
    Fighter? Patient(Fighter medic)
    {
        Fighter? best = null;
        var max = float.MaxValue;
        foreach (var other in FriendsOf(medic))
        {
            if (!other.IsThere || other.Heals)
                continue;
            // Sorts the unhurt behind all the wounded
            var far = medic.To(other.Position);
            if (other.Health >= other.MaxHealth)
                far +=
                    other == medic.Foe ? 100
                    : IsFollowed(other) ? 300
                    : 200;
            if (far >= max)
                continue;
            best = other;
            max = far;
        }
        if (best is not null)
            best.Medic = medic;
        return best;

        static bool IsFollowed(Fighter fighter) => fighter.Medic is { IsThere: true } other && other.Foe == fighter;
    }

    void Fire(Fighter fighter, Vector3 at)
    {
        var weapon = fighter.Weapon;
        if (fighter.Foe is null && fighter.Aim!.HasFallen || fighter.Heals && fighter.Foe is { } whole && whole.Health >= whole.MaxHealth)
            return;
        fighter.Ready = fighter.FreeAt = Due(fighter.Ready) + weapon.Pause;
        if (--fighter.Magazine <= 0)
        {
            fighter.Magazine = weapon.Salvo;
            fighter.Ready = fighter.Ready + weapon.Reload;
        }
        Write(fighter, UnitDeed.Attacking, at);
        if (fighter.Heals)
            helps.Add(new(FriendsOf(fighter), fighter.Foe!.Position, weapon.Blast, weapon.Damage, clock, clock + BattleRules.HealSeconds));
        else if (fighter.Stuns)
            Stun(fighter.Foe?.Position ?? fighter.Aim!.Position, weapon);
        else
            Shoot(weapon, fighter.Position, FoesOf(fighter), fighter.Foe, fighter.Aim, fighter);
    }
}
