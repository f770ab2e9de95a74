using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>How fighters move, and where they stop. Everybody needs room, so the last of a squad fire from farther away.</summary>
sealed partial class Fight
{
    /// <summary>At this distance, in addition to the room that both need, somebody follows close behind.</summary>
    const float FollowingGap = 0.4f;

    /// <summary>How fast fighters who stand too close move apart: the fraction of what is missing, with each step.</summary>
    const float PushRate = 0.2f;

    // The seconds from a fighter's arrival to the first shot. Around a building, they get in each other's way
    const double TakeAim = 0.3;
    const double TakeAimInCrowd = 1;

    /// <summary>How close a raider has to be to pick up loot.</summary>
    const float PickUpDistance = 1;

    /// <summary>
    /// Whether the fighter can stop here and fire. If others follow close behind, everyone walks on a little, until somebody stands
    /// in front.
    /// </summary>
    bool CanFireFrom(Fighter fighter, Vector3 goal)
    {
        var weapon = fighter.Weapon;
        var left = fighter.To(goal);
        return left <= weapon.MaxRange
            && (
                fighter.Stands
                || left <= MathF.Max(weapon.MaxRange * BattleRules.ClosestPart, weapon.MinRange)
                || !fighter.IsInWire && HasRoom(fighter, goal, left)
            );
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool HasRoom(Fighter fighter, Vector3 goal, float left)
    {
        var isFollowed = false;
        foreach (var other in FriendsOf(fighter))
        {
            if (other == fighter || !other.IsThere)
                continue;
            var room = fighter.Spacing + other.Spacing;
            var far = other.To(fighter.Position);
            if (far >= room + FollowingGap)
                continue;
            var isAhead = other.To(goal) < left;
            if (isAhead && far < room && clock >= other.SettledAt)
                return true;
            isFollowed |= !isAhead && !other.Stands;
        }
        return !isFollowed;
    }

    /// <summary>Pushes a fighter who has just stopped away from those who are too close.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void MakeRoom(Fighter fighter)
    {
        var push = Vector3.Zero;
        foreach (var other in FriendsOf(fighter))
        {
            var offset = fighter.Position - other.Position;
            var far = offset.Length();
            var room = fighter.Spacing + other.Spacing;
            if (far > 0 && far < room && other.IsThere)
                push += offset / far * (room - far) * PushRate;
        }
        if (ground.IsFree(fighter.Position + push))
            fighter.Position += push;
    }

    /// <param name="goal">The target.</param>
    /// <param name="to">The destination.</param>
    void Go(Fighter fighter, Vector3 goal, Vector3 to)
    {
        fighter.Stands = false;
        fighter.SettledAt = clock + BattleRules.SettleSeconds;
        fighter.Ready = Math.Max(fighter.Ready, clock + (fighter.Foe is null ? TakeAimInCrowd : TakeAim));
        if (fighter.Corner is null)
        {
            fighter.Corner = NextCorner(fighter, to);
            Write(fighter, UnitDeed.Moving, goal);
        }
        var direction = fighter.Corner.Value - fighter.Position;
        var step = SpeedOf(fighter) * (float)Step;
        if (direction.Length() > step)
            fighter.Position += direction / direction.Length() * step;
        else
        {
            fighter.Position = fighter.Corner.Value;
            fighter.Corner = null;
        }
    }

    float SpeedOf(Fighter fighter) =>
        fighter.Stats.Speed
        * (fighter.IsInWire ? BattleRules.WireSpeed : 1)
        * (isWithdrawing && !fighter.IsGuard ? BattleRules.FleeSpeed : 1);

    /// <summary>Returns the next corner on the way to a place, in the fighter's own lane if there is room for it.</summary>
    Vector3 NextCorner(Fighter fighter, Vector3 to)
    {
        var corner = ground.Next(fighter.Position, to);
        var way = corner - fighter.Position;
        if (way == Vector3.Zero)
            return corner;
        var inLane = corner + fighter.Lane * Vector3.Normalize(new(-way.Z, 0, way.X));
        return ground.IsFree(inLane) ? inLane : corner;
    }

    void Stand(Fighter fighter)
    {
        if (fighter.Stands)
            return;
        fighter.Stands = true;
        fighter.Corner = null;
        Write(fighter, UnitDeed.Idle, default);
    }

    void Withdraw(Fighter fighter)
    {
        var sea = fighter.Position with { X = BattleRules.FleeX };
        if (fighter.To(sea) > BattleRules.FleeMargin)
            Go(fighter, sea, sea);
        else
        {
            // Otherwise replays wouldn't know how far the fighter ran
            Stand(fighter);
            fighter.IsGone = true;
            Write(new() { recordType = RecordType.BANISH_UNIT, recordId = fighter.Number });
        }
    }
}
