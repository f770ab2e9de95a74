using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What shots, flames, stuns and medics do to those they reach.</summary>
sealed partial class Fight
{
    /// <summary>A fire on a fighter or a building.</summary>
    /// <param name="Left">How often it still does damage.</param>
    readonly record struct Blaze(Fighter? Fighter, TargetBuilding? Building, float Damage, Fighter? Shooter, double Next, int Left);

    /// <summary>A shell or a rocket in the air.</summary>
    /// <param name="Side">Those whom it can hurt.</param>
    readonly record struct Shell(List<Fighter> Side, Vector3 Goal, WeaponStats Weapon, double Lands);

    readonly List<Blaze> fires = [];
    readonly List<Shell> shells = [];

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
    void Stun(Vector3 position, WeaponStats weapon)
    {
        var end = clock + weapon.Seconds;
        foreach (var fighter in raiders.Concat(guards))
            if (fighter.IsThere && fighter.To(position) < weapon.Blast + fighter.Radius)
                fighter.StunnedUntil = end;
        foreach (var building in buildings)
            if (building is { HasGun: true, HasFallen: false } && building.To(position) < weapon.Blast)
            {
                building.Ready = Math.Max(building.Ready, end);
                building.Aim = null;
            }
    }

    /// <summary>Fires one shot at a fighter or a building. Shells follow a target that moves, but rockets don't.</summary>
    /// <param name="side">Those who can be hurt.</param>
    /// <param name="shooter">The fighter who fires; null for a building.</param>
    void Shoot(
        WeaponStats weapon,
        Vector3 from,
        List<Fighter> side,
        Fighter? fighter,
        TargetBuilding? building = null,
        Fighter? shooter = null
    )
    {
        var at = fighter?.Position ?? building!.Position;
        if (weapon.Type == WeaponType.Flame)
            Burn(from, at, side, weapon, shooter);
        else if (weapon.Scatter > 0)
            Launch(side, at + RandomOffset(weapon.Scatter / 2), Vector3.Distance(from, at), BattleRules.RocketSpeed, weapon);
        else if (weapon.Blast > 0)
            Burst(side, at, weapon, shooter);
        else if (fighter is not null)
            Hurt(fighter, weapon.DamageTo(fighter.Row.armour), shooter);
        else
            Hurt(building!, weapon.DamageTo(building!.Row.armour));
    }

    /// <summary>Hurts everyone of this side near a place and, if those are the guards, the buildings there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Burst(List<Fighter> side, Vector3 position, WeaponStats weapon, Fighter? shooter = null)
    {
        foreach (var fighter in side)
            if (fighter.IsThere && fighter.To(position) < weapon.Blast + fighter.Radius)
                Hurt(fighter, weapon.DamageTo(fighter.Row.armour), shooter);
        if (side != guards)
            return;
        foreach (var building in buildings)
            // Ships can't harm what earns a star of its own
            if (building.CanBeHurt && building.To(position) < weapon.Blast && !(weapon.IsFromShip && building.Row.isCommandCenter))
                Hurt(building, weapon.DamageTo(building.Row.armour));
    }

    /// <summary>
    /// Sets fire to everyone of this side who stands in the flames, and to the enemy's buildings. Flames are always as long as the
    /// weapon's range.
    /// </summary>
    void Burn(Vector3 from, Vector3 to, List<Fighter> side, WeaponStats weapon, Fighter? shooter = null)
    {
        var ahead = Vector3.Normalize(to - from);
        var aside = new Vector3(-ahead.Z, 0, ahead.X);
        var next = clock + BattleRules.BurnInterval;
        foreach (var fighter in side)
            if (fighter.IsThere && fighter.To(NearestFlame(fighter.Position)) < fighter.Radius)
                fires.Add(new(fighter, null, weapon.DamageTo(fighter.Row.armour), shooter, next, BattleRules.Burns));
        if (side != guards)
            return;
        foreach (var building in buildings)
            if (building.CanBeHurt && building.To(NearestFlame(building.Position)) <= 0)
                fires.Add(new(null, building, weapon.DamageTo(building.Row.armour), shooter, next, BattleRules.Burns));

        Vector3 NearestFlame(Vector3 place) =>
            from
            + ahead * Math.Clamp(Vector3.Dot(place - from, ahead), 0, weapon.MaxRange)
            + aside * Math.Clamp(Vector3.Dot(place - from, aside), -weapon.Blast / 2, weapon.Blast / 2);
    }

    /// <param name="far">The distance to the goal.</param>
    /// <param name="speed">The speed at the muzzle.</param>
    void Launch(List<Fighter> side, Vector3 goal, float far, float speed, WeaponStats weapon) =>
        shells.Add(new(side, goal, weapon, clock + BattleRules.FlightSeconds(far, speed)));

    void LandShells()
    {
        for (var i = shells.Count - 1; i >= 0; i--)
        {
            var shell = shells[i];
            if (clock < shell.Lands)
                continue;
            shells.RemoveAt(i);
            Burst(shell.Side, shell.Goal, shell.Weapon);
        }
    }

    void FeedFires()
    {
        for (var i = fires.Count - 1; i >= 0; i--)
        {
            var fire = fires[i];
            if (clock < fire.Next)
                continue;
            if (fire.Fighter is { } victim)
                Hurt(victim, fire.Damage, fire.Shooter);
            else
                Hurt(fire.Building!, fire.Damage);
            if (fire.Left > 1)
                fires[i] = fire with { Next = fire.Next + BattleRules.BurnInterval, Left = fire.Left - 1 };
            else
                fires.RemoveAt(i);
        }
    }

    void Hurt(Fighter fighter, float damage, Fighter? shooter = null)
    {
        if (!fighter.Lives)
            return;
        // Guards who are shot at while idle shoot back
        if (fighter is { IsGuard: true, Heals: false, Foe: null })
            fighter.Foe = shooter;
        Wound(fighter, BattleRules.Absorb(damage, fighter.Stats.Absorption));
    }

    /// <summary>Takes health from a fighter, whatever they wear.</summary>
    void Wound(Fighter fighter, float loss)
    {
        fighter.Health -= loss;
        if (fighter.Health <= 0)
            Write(fighter, UnitDeed.Dead, default);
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
