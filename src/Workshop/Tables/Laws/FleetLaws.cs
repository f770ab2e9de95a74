namespace Foothold.Workshop.Tables;

static class FleetLaws
{
    public static readonly Law[] All =
    [
        new(
            "every skill of the code has its row and can be cast",
            balance =>
                [
                    .. from skill in balance.Rows("SpecSkill")
                    where !Enum.TryParse<SkillTable.SkillType>(skill.Text("uniqueId"), out _)
                    select skill.Fault(
                        "the code knows no such skill: Rules/Tables/SkillTable.cs lists them, and Client/battle/fleet/FleetSkills.cs says how they look"
                    ),
                    .. from skill in balance.Rows("SpecSkill")
                    where Value.List(skill.Get("costPenalty")).Count == 0 || skill.Whole("shootNum") < 1
                    select skill.Fault("it has no price or no shot"),
                    .. from name in Enum.GetNames<SkillTable.SkillType>().Skip(1)
                    where balance.Rows("SpecSkill").Count(skill => skill.Text("uniqueId") == name) != 1
                    select balance.Rows("SpecSkill")[^1].Fault($"there must be one row for {name}"),
                    .. from skill in balance.Rows("SpecSkill")
                    where skill.Get("showList") is not false && !balance.Ships.Any(ship => ship.Ids("enskills").Contains(skill.Whole("id")))
                    select skill.Fault("no ship can carry it: enskills in SpecShip says who does"),
                ]
        ),
        new(
            "ships carry skills that fit, and each one once",
            balance => from ship in balance.Ships from fault in Faults(balance, ship) select ship.Fault(fault)
        ),
    ];

    static IEnumerable<string> Faults(BalanceModel balance, Row ship)
    {
        var numbers = balance.Rows("SpecSkill").ToDictionary(skill => skill.Text("uniqueId"), skill => skill.Whole("id"));
        string[] own = [.. ((string[])["skillA", "skillB", "skillC", "skillD"]).Select(ship.Text).Where(skill => skill.Length > 0)];
        var fitting = ship.Ids("enskills");
        var levels = ship.Whole("levelLimit");
        var berths = ship.Numbers("maxLv");
        if (own.Distinct().Count() < own.Length || own.Any(skill => !numbers.TryGetValue(skill, out var id) || !fitting.Contains(id)))
            yield return "its own skills must be among enskills, each once";
        if (balance.Rows("SpecSkill").Any(skill => skill.Get("showList") is false && fitting.Contains(skill.Whole("id"))))
            yield return "enskills has a skill that isn't in use";
        if (Math.Min(Value.List(ship.Get("1st")).Count, Value.List(ship.Get("2nd")).Count) < levels + 1)
            yield return "1st and 2nd need a price for each level and one more";
        if (((string[])["skillLvA", "skillLvB", "skillLvC", "skillLvD"]).Any(place => ship.Numbers(place)[0] == 3))
            yield return "a place for gems can't be open from the start";
        if (ship.Numbers("engergy").Min() < 1 || berths[0] < 1 || berths.Max() > 7)
            yield return "its energy or its level of the naval base is impossible";
        // The tutorial casts both from the first ship
        var isFirst = ship == balance.Ships.First(other => other.Text("nation") == ship.Text("nation"));
        if (isFirst && (!own.Contains("GFS") || !own.Contains("FLR") || berths[0] != 1))
            yield return "the first ship must have naval gun and flare and need level 1 only";
    }
}
