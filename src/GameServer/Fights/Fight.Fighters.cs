using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What raiders and guards do.</summary>
sealed partial class Fight
{
    const double ShortestLook = 0.2;
    const double LongestLook = 0.5;

    /// <summary>How many cells closer than necessary a unit may come to its target, as in the game, where others need room.</summary>
    const float Advance = 2;

    /// <summary>
    /// The fraction of a blast's area that people and vehicles can cover. In the game they keep apart, but here a squad stands in one
    /// place, and every shell would hurt all of it.
    /// </summary>
    const float Crowding = 1 / 3f;

    /// <summary>How close a raider has to be to pick up loot.</summary>
    const float PickUpDistance = 1;

    /// <summary>Where the boats wait for those going home.</summary>
    const float BoatLine = -14;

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
            Stand(fighter);
            return;
        }
        var goal = fighter.Foe is { } foe
            ? foe.Position + (fighter.Weapon.Heals ? fighter.Offset : default)
            : fighter.Aim!.Position + fighter.Offset;
        var reach = fighter.Foe is null && fighter.Aim!.HasFallen ? PickUpDistance : ReachOf(fighter);
        if (fighter.To(goal) <= reach)
        {
            Stand(fighter);
            if (clock >= fighter.Ready)
                Fire(fighter, goal);
        }
        // Everyone takes the same path to a building
        else if (clock >= fighter.FreeAt)
            Go(fighter, goal, fighter.Foe is null && !fighter.Aim!.HasFallen ? fighter.Aim.Position : goal);
    }

    List<Fighter> FriendsOf(Fighter fighter) => fighter.IsGuard ? guards : raiders;

    List<Fighter> FoesOf(Fighter fighter) => fighter.IsGuard ? raiders : guards;

    /// <summary>How close the fighter comes to the target before firing.</summary>
    static float ReachOf(Fighter fighter) =>
        fighter.IsInWire ? fighter.Weapon.MaxRange * BattleRules.ClosestPart
        : fighter.Corner is null ? fighter.Weapon.MaxRange
        : fighter.Weapon.MaxRange - fighter.Advance;

    /// <summary>
    /// Chooses the fighter's next target. People nearby take priority over any building, and buildings within range over loot.
    /// </summary>
    void ChooseTarget(Fighter fighter)
    {
        fighter.NextLook = clock + ShortestLook + (LongestLook - ShortestLook) * dice.NextDouble();
        var weapon = fighter.Weapon;
        var before = (object?)fighter.Foe ?? fighter.Aim;
        fighter.Foe = weapon.Heals
            ? Patient(fighter)
            : Nearest(
                FoesOf(fighter),
                fighter.Position,
                weapon.MaxRange * (fighter.IsGuard && fighter.Foe is null ? BattleRules.GuardRange : BattleRules.BusyRange),
                weapon.MinRange
            ) ?? (fighter.Foe is { IsThere: true } ? fighter.Foe : null);
        if (weapon.Heals)
        {
            // A dozen medics shouldn't stand in one place
            if (fighter.Foe != before)
                fighter.Offset = RandomOffset(BattleRules.FollowDistance * weapon.MaxRange);
        }
        else if (!fighter.IsGuard && fighter.Row.FindsMines && MineNear(fighter) is { } mine)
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
        fighter.Advance = Advance * dice.NextSingle();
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

    TargetBuilding? MineNear(Fighter fighter) =>
        busy.Find(one => one is { IsMine: true, HasFallen: false, Level: > 0 } && fighter.To(one.Position) < fighter.Weapon.MaxRange);

    TargetBuilding? Nearest(Fighter fighter, bool inReach)
    {
        TargetBuilding? best = null;
        var max = inReach ? fighter.Weapon.MaxRange : float.MaxValue;
        foreach (var building in buildings)
        {
            // Stunning only helps against guns
            if (!building.IsTarget || inReach && building.HasFallen || fighter.Weapon.Stuns && !building.HasGun)
                continue;
            var far = fighter.To(building.Position);
            if (far >= max || far < fighter.Weapon.MinRange)
                continue;
            best = building;
            max = far;
        }
        return best;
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
            if (!other.IsThere || other.Weapon.Heals)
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

    /// <param name="goal">The target.</param>
    /// <param name="to">The destination.</param>
    void Go(Fighter fighter, Vector3 goal, Vector3 to)
    {
        if (fighter.Corner is null)
        {
            var corner = ground.Next(fighter.Position, to);
            var aside = RandomOffset(0.4f);
            fighter.Corner = ground.IsFree(corner + aside) ? corner + aside : corner;
            Write(fighter, UnitDeed.Moving, goal, fighter.Corner.Value);
        }
        var direction = fighter.Corner.Value - fighter.Position;
        var step = fighter.Speed * (float)Step * (fighter.IsInWire ? BattleRules.WireSpeed : 1);
        if (direction.Length() > step)
            fighter.Position += direction / direction.Length() * step;
        else
        {
            fighter.Position = fighter.Corner.Value;
            fighter.Corner = null;
        }
    }

    void Stand(Fighter fighter)
    {
        if (fighter.Corner is null)
            return;
        fighter.Corner = null;
        Write(fighter, UnitDeed.Idle, default, fighter.Position);
    }

    void Withdraw(Fighter fighter)
    {
        if (fighter.Position.X > BoatLine + PickUpDistance)
            Go(fighter, fighter.Position with { X = BoatLine }, fighter.Position with { X = BoatLine });
        else
        {
            fighter.IsGone = true;
            Write(new() { recordType = RecordType.BANISH_UNIT, recordId = fighter.Number });
        }
    }

    void Fire(Fighter fighter, Vector3 at)
    {
        var weapon = fighter.Weapon;
        if (fighter.Foe is null && fighter.Aim!.HasFallen || weapon.Heals && fighter.Foe is { } whole && whole.Health >= whole.MaxHealth)
            return;
        fighter.Ready = fighter.FreeAt = Due(fighter.Ready) + weapon.Pause;
        if (--fighter.Magazine <= 0)
        {
            fighter.Magazine = weapon.Salvo;
            fighter.Ready = fighter.Ready + weapon.Reload;
        }
        Write(fighter, UnitDeed.Attacking, at, fighter.Position);
        if (weapon.Heals)
            helps.Add(
                new(
                    FriendsOf(fighter),
                    fighter.Foe!.Position,
                    weapon.Blast,
                    weapon.Damage(fighter.Level, "Man"),
                    clock,
                    clock + BattleRules.HealSeconds
                )
            );
        else if (weapon.Stuns)
            Stun(fighter.Foe?.Position ?? fighter.Aim!.Position, weapon, fighter.Level);
        else if (fighter.Foe is { } foe)
            Hit(fighter.Position, FoesOf(fighter), foe, weapon, fighter.Level);
        else if (weapon.Blast > 0 && !fighter.Aim!.IsMine)
            Burst(guards, fighter.Aim.Position, weapon, fighter.Level);
        else
            Hurt(fighter.Aim!, weapon.Damage(fighter.Level, fighter.Aim!.Row.attribute));
    }

    /// <summary>
    /// Heals everyone standing where a medic has helped, for a while, including those who arrive or are hit later.
    /// </summary>
    void Heal()
    {
        for (var i = helps.Count - 1; i >= 0; i--)
        {
            var help = helps[i];
            if (clock < help.Next)
                continue;
            foreach (var fighter in help.Side)
                if (fighter.IsThere && fighter.To(help.Position) < help.Reach)
                    fighter.Health = Math.Min(fighter.MaxHealth, fighter.Health + help.Amount);
            helps[i] = help with { Next = help.Next + BattleRules.HealInterval };
            if (helps[i].Next >= help.End)
                helps.RemoveAt(i);
        }
    }

    /// <summary>Stuns everyone near this place who can move or fire, on either side.</summary>
    void Stun(Vector3 position, WeaponStats weapon, int level)
    {
        var end = clock + weapon.Lasts(level);
        foreach (var fighter in raiders.Concat(guards))
            if (fighter.IsThere && fighter.To(position) < weapon.Blast + fighter.Radius)
                fighter.StunnedUntil = end;
        foreach (var building in buildings)
            if (building is { HasGun: true, HasFallen: false } && building.To(position) < weapon.Blast)
                building.Ready = Math.Max(building.Ready, end);
    }

    /// <summary>Deals a shot's damage to its target, or to everyone within the blast. Shells follow a target that moves.</summary>
    void Hit(Vector3 from, List<Fighter> side, Fighter aim, WeaponStats weapon, int level)
    {
        if (weapon.Blast > 0)
        {
            // Flames reach no further than their target
            var place = weapon.Burns
                ? Vector3.Lerp(aim.Position, from, MathF.Min(1, weapon.Blast / aim.To(from)))
                : aim.Position + RandomOffset(weapon.Scatter);
            Burst(side, place, weapon, level);
        }
        else
            Hurt(aim, weapon.Damage(level, aim.Row.attribute));
    }

    /// <summary>Hurts everyone of this side near a place and, if those are the guards, the buildings there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Burst(List<Fighter> side, Vector3 position, WeaponStats weapon, int level)
    {
        var hurt = 0;
        foreach (var fighter in side)
        {
            var reach = weapon.Blast + fighter.Radius;
            if (!fighter.IsThere || fighter.To(position) >= reach)
                continue;
            if (++hurt > Math.Max(1, Crowding * reach * reach / (fighter.Radius * fighter.Radius)))
                break;
            Hurt(fighter, weapon.Damage(level, fighter.Row.attribute));
        }
        if (side != guards)
            return;
        foreach (var building in buildings)
            // Ships can't harm what earns a star of its own
            if (
                building is { HasFallen: false, Level: > 0, Row.atk_bld: 1 }
                && building.To(position) < weapon.Blast
                && !(weapon.IsFromShip && building.Row.isCommandCenter)
            )
                Hurt(building, weapon.Damage(level, building.Row.attribute));
    }

    void Hurt(Fighter fighter, float damage)
    {
        if (!fighter.Lives)
            return;
        Wound(fighter, damage * (1 - fighter.Absorption));
    }

    /// <summary>Takes health from a fighter, whatever they wear.</summary>
    void Wound(Fighter fighter, float loss)
    {
        fighter.Health -= loss;
        if (fighter.Health <= 0)
            Write(fighter, UnitDeed.Dead, default, fighter.Position);
        else if (IsWorthReporting(fighter.Health / fighter.MaxHealth, ref fighter.ReportedHealth))
            Write(
                new()
                {
                    recordType = RecordType.HP_UNIT,
                    recordId = fighter.Number,
                    health = fighter.ReportedHealth,
                }
            );
    }
}
