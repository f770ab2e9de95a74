namespace Foothold.Workshop.Tables;

/// <summary>What ships can do to buildings of their own level on their own.</summary>
static class Bombardment
{
    /// <summary>More energy than a fleet has, because a few buildings fall beside the command centre. Measured in battles.</summary>
    const double Energy = 1.15;

    /// <summary>More casts of one skill than any fleet can pay for.</summary>
    const int MaxCasts = 20;

    /// <summary>
    /// The part of a building's hit points that the best fleet of its level can take, if "toCentre" applies to it. All skills count with
    /// their last level, because rich players can buy it early.
    /// </summary>
    public static double Damage(BalanceModel balance, BuildingKind target, int centre)
    {
        var yard = balance.HighestLevel(balance.Buildings[BuildingId.Shipyard], centre);
        var harbour = balance.Buildings[BuildingId.NavalBase];
        var berths = (int)harbour.UnitCapacity[balance.HighestLevel(harbour, centre) - 1];
        // Agents also learn how to build the other nation's ships
        var ships = balance.Ships.Where(ship => ship.Numbers("maxLv")[0] <= yard).ToArray();
        var bestFirst = balance
            .Rows("SpecSkill")
            .SelectMany(skill => Casts(skill, target))
            .OrderByDescending(cast => cast.Damage / cast.Price)
            .ToArray();
        return Fleets(ships, Math.Min(berths, ships.Length)).Max(fleet => Damage(fleet, yard, bestFirst)) / target.Health[centre - 1];
    }

    /// <summary>Every choice of some of these ships.</summary>
    static IEnumerable<Row[]> Fleets(Row[] ships, int count) =>
        count == 1
            ? ships.Select(ship => new[] { ship })
            : ships.SelectMany((ship, at) => Fleets(ships[(at + 1)..], count - 1).Select(others => (Row[])[ship, .. others]));

    /// <summary>Spends a fleet's energy on the casts that do most for their price.</summary>
    static double Damage(Row[] fleet, int yard, (int Skill, double Damage, double Price)[] bestFirst)
    {
        var energy = Energy * fleet.Sum(ship => ship.Numbers("engergy")[ship.Numbers("maxLv").Count(needed => needed <= yard) - 1]);
        var damage = 0.0;
        var skills = fleet.SelectMany(ship => ship.Ids("enskills")).ToHashSet();
        foreach (var cast in bestFirst.Where(cast => skills.Contains(cast.Skill)))
        {
            if (energy <= 0)
                break;
            var part = Math.Min(1, energy / cast.Price);
            damage += part * cast.Damage;
            energy -= part * cast.Price;
        }
        return damage;
    }

    /// <summary>What each cast of a skill does to a target on which it is centred, and its price.</summary>
    static IEnumerable<(int Skill, double Damage, double Price)> Casts(Row skill, BuildingKind target)
    {
        if (skill.Numbers("damageShot") is not [.., var shot] || skill.Text("skillType") != "Attack")
            yield break;
        var shots = skill.Number("shootNum");
        // Planes drop theirs in a row, which is longer than the target
        var row = target.Cells[1] + 2 * skill.Number("damageRange");
        if (skill.Text("weaponType") == nameof(WeaponType.AirStrike))
            shots = Math.Min(shots, Math.Floor(row / Math.Max(1, skill.Number("targetRange"))));
        var damage = shots * shot * skill.Number("toCentre");
        var prices = Array.ConvertAll(Value.List(skill.Get("costPenalty")).ToArray(), Value.Number);
        for (var cast = 0; cast < MaxCasts; cast++)
            yield return (skill.Whole("id"), damage, prices[Math.Min(cast, prices.Length - 1)]);
    }
}
