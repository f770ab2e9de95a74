using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Who is there: the guards at their posts, and the raiders in their boats.</summary>
sealed partial class Fight
{
    const double BetweenBoats = 1.5;
    const float Beach = -12.5f;

    /// <summary>A gun that only just doesn't reach the beach is a danger, too.</summary>
    const float Margin = 4;

    /// <summary>How many places a raider looks at before he lands.</summary>
    const int Scouts = 4;

    /// <summary>Guards wait around their post.</summary>
    void Post(Player defender, Json post)
    {
        if (post["lv"].Int < 1 || tables.Unit(post["holding_unit_id"].Int) is not { } row)
            return;
        var outfit = new Outfit(row, status => defender.Tech(row.id) is { } tech ? defender.Worn(tech, "equip_idx", status) : 0);
        var place = new Vector3(post["pos_x"].Int, 0, post["pos_z"].Int);
        for (var i = 0; i < outfit.Squad(post["holding_units"].Int); i++)
            guards.Add(new(row, defender.TechLevel(row.id), outfit, 0, true, place + Aside(2), 0));
        foreach (var guard in guards)
            if (guard.Number < 0)
                WriteBirth(guard);
    }

    /// <summary>A boat for each squad, side by side. Armour comes first, and guns last.</summary>
    void Embark(Player attacker, Json squads)
    {
        var middle = Enumerable.Range(0, Scouts).Select(_ => 12 + 28 * dice.NextSingle()).MinBy(DangerAt);
        var turn = 0;
        foreach (var squad in squads.OrderBy(squad => OrderOf(tables.Unit(squad["id"].Int)!)))
        {
            var row = tables.Unit(squad["id"].Int)!;
            var level = LevelOf(attacker, row);
            var time = 1 + BetweenBoats * turn;
            var place = new Vector3(Beach, 0, Math.Clamp(middle + (turn % 2 == 0 ? 2 : -2) * turn, 4, 48));
            boats.Enqueue((time, place));
            var outfit = new Outfit(row, status => attacker.Tech(row.id) is { } tech ? attacker.Worn(tech, "equip_idx", status) : 0);
            for (var i = 0; i < squad["ori"].Int; i++)
                men.Add(new(row, level, outfit, squad["slot"].Int, false, place, time + Boat + Fighting.Jump * i));
            turn++;
        }
    }

    /// <summary>What guns can do to those who come up from there.</summary>
    float DangerAt(float z)
    {
        var sum = 0f;
        var place = new Vector3(0, 0, z);
        foreach (var house in houses)
        {
            var arms = house.Arms;
            if (house.HasGun && Vector3.Distance(house.Place, place) < arms.Far + Margin)
                sum += arms.Damage(house.Level, "Man") * arms.Salvo / (float)(arms.Salvo * arms.Pause + arms.Reload);
        }
        return sum;
    }

    /// <summary>Neighbours know their units better than anybody could who plays. In a fair fight that doesn't count.</summary>
    static int LevelOf(Player attacker, UnitRow row) =>
        !attacker.IsSimulated
            ? attacker.TechLevel(row.id)
            : Math.Clamp(
                row.techBuildingLv.Count(needed => needed <= attacker.User["hq_lv"].Int),
                1,
                Math.Max(1, attacker.TechLevel(row.id))
            );

    static int OrderOf(UnitRow row) =>
        new Arms(row) is { Near: > 0 } or { Heals: true } ? 2
        : row.attribute == "Tank" ? 0
        : 1;
}
