using System.Numerics;
using Foothold.Rules;
using static Foothold.Rules.SkillId;

namespace Foothold.GameServer;

/// <summary>The ships off the coast: their naval gun fires at the most dangerous guns.</summary>
sealed partial class Fight
{
    const double CastInterval = 4;

    static readonly Vector3 muzzle = Vector3.UnitY;

    WeaponStats navalGun = null!;

    /// <summary>The shells of the current salvo that haven't been fired yet.</summary>
    readonly Queue<(double Time, Vector3 Goal)> salvo = [];
    (int Number, Vector3 Position)? gunboat;
    int energy;
    int casts;
    int shellLevel;
    double nextCast;

    void Anchor(Player attacker)
    {
        shellLevel = (attacker.User.CentreLevel + 1) / 2;
        navalGun = new(tables.Skills[NavalGun], shellLevel);
        for (var slot = 0; slot < ShipTable.dockCount; slot++)
        {
            if (tables.Ship(attacker.Tree.Berths[$"slot{slot}"].Int) is not { } ship)
                continue;
            var position = BattleRules.FirstShip + slot * BattleRules.NextShip;
            if (ship.usableSkills?.Contains(NavalGun) == true)
                gunboat ??= (number, position);
            energy += ship.Energy(attacker.Ship(ship.id)?.Level ?? 1);
            WriteShip(ship, position);
        }
    }

    void Bombard()
    {
        if (gunboat is not { } ship)
            return;
        while (salvo.TryPeek(out var shell) && shell.Time <= clock)
        {
            var far = Vector3.Distance(ship.Position, salvo.Dequeue().Goal);
            Launch(guards, shell.Goal, far, BattleRules.ShellSpeed, navalGun);
            WriteShell(ship.Number, ship.Position + muzzle, shell.Goal);
        }
        if (clock < nextCast || isWithdrawing)
            return;
        nextCast = clock + CastInterval;
        var row = tables.Skills[NavalGun];
        var goal = default(TargetBuilding);
        if (energy < row.costPenalty[Math.Min(casts, row.costPenalty.Length - 1)])
            return;
        foreach (var building in buildings)
            if (
                building is { HasGun: true, HasFallen: false, Aim.IsThere: true, Row.isCommandCenter: false }
                && (goal is null || building.Weapon.DamageTo(Armour.Man) > goal.Weapon.DamageTo(Armour.Man))
            )
                goal = building;
        if (goal is null)
            return;
        energy -= row.costPenalty[Math.Min(casts++, row.costPenalty.Length - 1)];
        for (var i = 0; i < navalGun.Salvo; i++)
            salvo.Enqueue((clock + BattleRules.ShellInterval * i, goal.Position));
    }
}
