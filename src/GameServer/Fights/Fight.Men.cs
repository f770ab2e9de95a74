using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What raiders and guards do.</summary>
sealed partial class Fight
{
    const double ShortestLook = 0.2;
    const double LongestLook = 0.5;

    /// <summary>Somebody on his way comes a little nearer than he must.</summary>
    const float Nearer = 0.85f;

    /// <summary>Of what is lobbed at somebody on his way, so much comes down behind him.</summary>
    const float Missed = 0.6f;

    /// <summary>Who picks up loot must stand beside it.</summary>
    const float Touch = 1;

    /// <summary>Where the boats wait for those who go home.</summary>
    const float AwayTo = -14;

    void Act(Fighter man)
    {
        if (!man.Lives || clock < man.Ashore)
            return;
        if (man.Number < 0)
            WriteBirth(man);
        if (isWithdrawing && !man.IsGuard)
        {
            Withdraw(man);
            return;
        }
        if (clock >= man.Look)
            Look(man);
        if (man.Foe is null && man.Aim is null)
        {
            Stand(man);
            return;
        }
        var goal = man.Foe is { } foe ? foe.Place + (man.Arms.Heals ? man.Aside : default) : man.Aim!.Place + man.Aside;
        var reach = man.Foe is null && man.Aim!.HasFallen ? Touch : man.Arms.Far;
        if (man.To(goal) <= reach * (man.Corner is null ? 1 : Nearer))
        {
            Stand(man);
            if (clock >= man.Ready)
                Fire(man, goal);
        }
        // To a house everybody takes the same way
        else if (clock >= man.Free)
            Go(man, goal, man.Foe is null && !man.Aim!.HasFallen ? man.Aim.Place : goal);
    }

    /// <summary>People nearby come before any house, and houses in reach before loot.</summary>
    void Look(Fighter man)
    {
        man.Look = clock + ShortestLook + (LongestLook - ShortestLook) * dice.NextDouble();
        var arms = man.Arms;
        var before = (object?)man.Foe ?? man.Aim;
        man.Foe = arms.Heals
            ? Patient(man)
            : Nearest(man.IsGuard ? men : guards, man.Place, arms.Far * (man.IsGuard && man.Foe is null ? 3 : 1.5f));
        if (arms.Heals)
        {
            // A dozen medics don't stand in one place
            if (man.Foe != before)
                man.Aside = Aside(0.6f * arms.Far);
        }
        else if (!man.IsGuard && (man.Aim is not { IsTarget: true } || man.Aim.HasFallen))
        {
            man.Aim = Nearest(man, inReach: true) ?? (man.Aim is { IsTarget: true } loot ? loot : Nearest(man, inReach: false));
            if (man.Aim is { } house && house != before)
                man.Aside = Aside(0.25f * Math.Min(house.Row.cells.Wide, house.Row.cells.Deep));
        }
        if (((object?)man.Foe ?? man.Aim) != before)
            man.Corner = null;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Fighter? Nearest(List<Fighter> others, Vector3 place, float most)
    {
        Fighter? best = null;
        foreach (var other in others)
        {
            if (!other.IsThere)
                continue;
            var far = other.To(place);
            if (far >= most)
                continue;
            best = other;
            most = far;
        }
        return best;
    }

    House? Nearest(Fighter man, bool inReach)
    {
        House? best = null;
        var most = inReach ? man.Arms.Far : float.MaxValue;
        foreach (var house in houses)
        {
            if (!house.IsTarget || inReach && house.HasFallen)
                continue;
            var far = man.To(house.Place);
            if (far >= most || far < man.Arms.Near)
                continue;
            best = house;
            most = far;
        }
        return best;
    }

    /// <summary>The nearest one who is wounded; without one, everybody has a medic behind him, as long as there are enough.</summary>
    Fighter? Patient(Fighter medic)
    {
        Fighter? best = null;
        var most = float.MaxValue;
        foreach (var other in men)
        {
            if (!other.IsThere || other.Arms.Heals)
                continue;
            // Everybody who is whole is farther away than anybody who isn't
            var far = medic.To(other.Place);
            if (other.Health >= other.Full)
                far +=
                    other == medic.Foe ? 100
                    : IsFollowed(other) ? 300
                    : 200;
            if (far >= most)
                continue;
            best = other;
            most = far;
        }
        if (best is not null)
            best.Medic = medic;
        return best;

        static bool IsFollowed(Fighter man) => man.Medic is { IsThere: true } other && other.Foe == man;
    }

    /// <param name="goal">What he looks at.</param>
    /// <param name="to">Where his way leads.</param>
    void Go(Fighter man, Vector3 goal, Vector3 to)
    {
        if (man.Corner is null)
        {
            var corner = ground.Next(man.Place, to);
            var aside = Aside(0.4f);
            man.Corner = ground.IsFree(corner + aside) ? corner + aside : corner;
            Write(man, UnitDeed.Moving, goal, man.Corner.Value);
        }
        var way = man.Corner.Value - man.Place;
        var step = man.Speed * (float)Step;
        if (way.Length() > step)
            man.Place += way / way.Length() * step;
        else
        {
            man.Place = man.Corner.Value;
            man.Corner = null;
        }
    }

    void Stand(Fighter man)
    {
        if (man.Corner is null)
            return;
        man.Corner = null;
        Write(man, UnitDeed.Idle, default, man.Place);
    }

    void Withdraw(Fighter man)
    {
        if (man.Place.X > AwayTo + Touch)
            Go(man, man.Place with { X = AwayTo }, man.Place with { X = AwayTo });
        else
        {
            man.IsGone = true;
            Write(new() { recordType = RecordType.BANISH_UNIT, recordId = man.Number });
        }
    }

    void Fire(Fighter man, Vector3 at)
    {
        var arms = man.Arms;
        if (man.Foe is null && man.Aim!.HasFallen || arms.Heals && man.Foe is { } whole && whole.Health >= whole.Full)
            return;
        man.Ready = man.Free = clock + arms.Pause;
        if (--man.Magazine <= 0)
        {
            man.Magazine = arms.Salvo;
            man.Ready = man.Ready + arms.Reload;
        }
        Write(man, UnitDeed.Attacking, at, man.Place);
        if (arms.Heals)
            helps.Add(new(man.Foe!.Place, arms.Blast, arms.Damage(man.Level, "Man"), clock, clock + Fighting.HealSeconds));
        else if (man.Foe is { } foe)
            Hurt(man.IsGuard ? men : guards, foe, arms, man.Level);
        else if (arms.Stuns)
            man.Aim!.Ready = clock + arms.Lasts;
        else
            Hurt(man.Aim!, arms.Damage(man.Level, null));
    }

    /// <summary>Everybody who stands where a medic has helped gets better for a while, also whoever comes or is hit only then.</summary>
    void Heal()
    {
        for (var i = helps.Count - 1; i >= 0; i--)
        {
            var help = helps[i];
            if (clock < help.Next)
                continue;
            foreach (var man in men)
                if (man.IsThere && man.To(help.Place) < help.Reach)
                    man.Health = Math.Min(man.Full, man.Health + help.Amount);
            helps[i] = help with { Next = help.Next + Fighting.HealEvery };
            if (helps[i].Next >= help.End)
                helps.RemoveAt(i);
        }
    }

    /// <summary>One who is hit, and who stands where it bursts.</summary>
    void Hurt(List<Fighter> side, Fighter aim, Arms arms, int level)
    {
        var place = aim.Place;
        // Shells fly for a while, and who walks isn't there any more
        if (arms.Blast > 0 && aim.Corner is not null && dice.NextDouble() < Missed)
            return;
        Hurt(aim, arms.Damage(level, aim.Row.attribute));
        if (arms.Blast <= 0)
            return;
        foreach (var other in side)
            if (other != aim && other.IsThere && other.To(place) < arms.Blast)
                Hurt(other, arms.Damage(level, other.Row.attribute));
    }

    void Hurt(Fighter man, float damage)
    {
        if (!man.Lives)
            return;
        man.Health -= damage * (1 - man.Cover);
        if (man.Health <= 0)
            Write(man, UnitDeed.Dead, default, man.Place);
        else if (IsWorthTelling(man.Health / man.Full, ref man.Told))
            Write(
                new()
                {
                    recordType = RecordType.HP_UNIT,
                    recordId = man.Number,
                    health = man.Told,
                }
            );
    }
}
