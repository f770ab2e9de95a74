namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>Compares how many raids players hold while they are away, depending on how they care for their defences.</summary>
    void WriteDefences(SimulatedPlayer[] ordinary)
    {
        SimulatedPlayer[] Others(Habit habit, int perNation) =>
            Simulate(nations.SelectMany(nation => Enumerable.Range(1, perNation).Select(luck => (nation, luck))), Days, habit: habit);
        SimulatedPlayer[][] all = [ordinary, Others(Habit.Hasty, 3), Others(Habit.Careless, 1)];
        Write(
            $"""
            DEFENCES: how many of the raids that may come at night the base would hold, in %. Ordinary players keep their defences up, hasty
            ones build them a level later and never upgrade them, and careless ones only have those of the tutorial. "raiding" in
            content/tables/balance.txt sets how many soldiers come at first
              day   centre   ordinary   hasty   careless
            """
        );
        for (var day = 0; day < Days; day++)
        {
            var held = Array.ConvertAll(all, players => HeldPart(players, day, 1));
            Write(
                $"  {day + 1, 3}   {ordinary.Average(one => one.Evenings[day].Centre), 6:0.0}   {Percent(held[0]), 8}   {Percent(held[1]), 5}   {Percent(held[2]), 8}"
            );
        }
        Write($"");
        // In the first week, few neighbours are strong enough to tell good defences from bad ones
        var parts = Array.ConvertAll(all, players => HeldPart(players, Days / 2, Days / 2));
        Judge(
            $"in the second week, players who keep their defences up hold a third to two thirds of the raids on them ({Percent(parts[0])} %)",
            parts[0] is > 0.33 and < 0.67
        );
        Judge(
            $"the better the defences, the more raids they hold ({string.Join(", ", parts.Select(Percent))} %)",
            parts[0] > parts[1] && parts[1] > parts[2]
        );
    }

    /// <summary>The part of the raids that bring no star, over some days.</summary>
    static double HeldPart(SimulatedPlayer[] players, int from, int days) =>
        players
            .SelectMany(one => one.Evenings.Skip(from).Take(days))
            .SelectMany(one => one.Raided)
            .Select(stars => stars == 0 ? 1.0 : 0)
            .DefaultIfEmpty(1)
            .Average();
}
