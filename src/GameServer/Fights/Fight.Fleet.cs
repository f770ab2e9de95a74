using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The ships before the coast: their naval gun fires at the guns that hurt most.</summary>
sealed partial class Fight
{
    const int NavalGun = 0;
    const double BetweenCasts = 4;

    static readonly Vector3 berth = new(-24, 0, 46);
    static readonly Vector3 muzzle = Vector3.UnitY;

    readonly Arms navalGun;

    /// <summary>Those that still wait in the gun.</summary>
    readonly Queue<(double Time, Vector3 Goal)> shells = [];
    readonly Queue<(double Time, Vector3 Goal)> flying = [];
    (int Number, Vector3 Place)? gunboat;
    int energy;
    int casts;
    int shellLevel;
    double nextCast;

    void Anchor(Player attacker)
    {
        shellLevel = (attacker.User["hq_lv"].Int + 1) / 2;
        for (var slot = 0; slot < ShipTable.dockCount; slot++)
        {
            if (tables.Ship(attacker.Tree["ship_arrange"][$"slot{slot}"].Int) is not { } ship)
                continue;
            var place = berth with { Z = berth.Z - 13 * slot };
            if (ship.usableSkills?.Contains(NavalGun) == true)
                gunboat ??= (number, place);
            energy += ship.Energy(attacker.Ship(ship.id)?["lv"].Int ?? 1);
            WriteShip(ship, place);
        }
    }

    void Bombard()
    {
        if (gunboat is not { } ship)
            return;
        while (shells.TryPeek(out var shell) && shell.Time <= clock)
        {
            var far = Vector3.Distance(ship.Place, shells.Dequeue().Goal);
            flying.Enqueue((clock + Fighting.Flight(far), shell.Goal));
            WriteShell(ship.Number, ship.Place + muzzle, shell.Goal);
        }
        while (flying.TryPeek(out var shell) && shell.Time <= clock)
            Burst(flying.Dequeue().Goal);
        if (clock < nextCast || isWithdrawing)
            return;
        nextCast = clock + BetweenCasts;
        var row = tables.Skills[NavalGun];
        var goal = default(House);
        if (energy < row.costPenalty[Math.Min(casts, row.costPenalty.Length - 1)])
            return;
        foreach (var house in houses)
            if (
                house is { HasGun: true, HasFallen: false, Aim.IsThere: true }
                && (goal is null || house.Arms.Damage(house.Level, "Man") > goal.Arms.Damage(goal.Level, "Man"))
            )
                goal = house;
        if (goal is null)
            return;
        energy -= row.costPenalty[Math.Min(casts++, row.costPenalty.Length - 1)];
        for (var i = 0; i < navalGun.Salvo; i++)
            shells.Enqueue((clock + Fighting.BetweenShells * i, goal.Place));
    }

    void Burst(Vector3 place)
    {
        foreach (var house in houses)
            if (
                house is { IsMine: false, HasFallen: false, Level: > 0, Row.atk_bld: 1 }
                && Vector3.Distance(house.Place, place) < navalGun.Blast
            )
                Hurt(house, navalGun.Damage(shellLevel, null));
        foreach (var guard in guards)
            if (guard.To(place) < navalGun.Blast)
                Hurt(guard, navalGun.Damage(shellLevel, guard.Row.attribute));
    }
}
