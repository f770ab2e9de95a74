namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>Three seasons end in this time.</summary>
    const int DaysOfMonths = 93;

    /// <summary>The players with a holiday go on for longer. By then, they have built nearly everything.</summary>
    const int DaysWithHoliday = 160;

    /// <summary>The raids of the first week, which are easy, and how many are judged together afterwards.</summary>
    const int RaidsOfBeginners = 50;
    const int RaidsPerLine = 100;

    /// <summary>The last raids, by which a player judges whether there is still something new to see.</summary>
    const int LastRaids = 30;

    /// <summary>The holiday begins in the first season and ends in the third.</summary>
    const int DaysBeforeHoliday = 24;
    const int DaysOfHoliday = 41;

    /// <summary>How many days each line of the table covers.</summary>
    const int DaysPerLine = 10;

    /// <summary>
    /// Simulates months of evenings on a server that is closed in between: two players of each nation, one of whom is on holiday for
    /// a whole season.
    /// </summary>
    void WriteMonths()
    {
        var lives = from nation in nations from isAway in (bool[])[false, true] select (nation, isAway);
        foreach (var (title, player) in lives.AsParallel().AsOrdered().Select(life => PlayMonths(life.nation, life.isAway)).ToArray())
            using (player)
                WriteMonths(title, player);
    }

    (string, SimulatedPlayer) PlayMonths(string nation, bool isAway)
    {
        var player = new SimulatedPlayer(balance, content, nation, habit: Habit.Evenings);
        if (!isAway)
        {
            player.PlayDays(DaysOfMonths);
            return (nation, player);
        }
        player.PlayDays(DaysBeforeHoliday);
        player.StayAway(DaysOfHoliday);
        player.PlayDays(DaysWithHoliday - DaysOfHoliday);
        return ($"{nation} with a holiday", player);
    }

    void WriteMonths(string title, SimulatedPlayer player)
    {
        Write(
            $"""
            MONTHS OF EVENINGS, nation {title}: what happens to a player who fights for an hour a day, while the game is closed otherwise
              evenings   centre   raids on the player held
            """
        );
        foreach (var (line, evenings) in player.Evenings.Zip(player.Defences).Chunk(DaysPerLine).Index())
        {
            SimulatedPlayer.Defence[] raids = [.. evenings.SelectMany(one => one.Second)];
            Write(
                $"  {line * DaysPerLine + evenings.Length, 8}   {evenings[^1].First.Centre, 6}   {raids.Count(raid => raid.Stars == 0), 2} of {raids.Length}"
            );
        }
        Write($"");
        JudgeDefences(title, player);
        JudgeRaids(title, player);
        JudgeLastRaids(title, player);
        void Ask(string what, SimulatedPlayer.Complaint about)
        {
            string[] faults = [.. player.Complaints.Where(one => one.About == about).Select(one => one.What)];
            Judge($"{title}: {what}{(faults.Length > 0 ? $": {faults.Length} times not, {FirstFew(faults, 5)}" : "")}", faults.Length == 0);
        }
        Ask("every neighbour moves in the league, and keeps all victories", SimulatedPlayer.Complaint.Standstill);
        Ask("somebody in the league is nearly always ahead of the player", SimulatedPlayer.Complaint.Lead);
        Ask("friends and the clan don't fight the player", SimulatedPlayer.Complaint.Betrayal);
        Ask("no sentence comes twice in one evening", SimulatedPlayer.Complaint.Repetition);
        Ask($"each season pays its prize once, {player.Prizes} in all", SimulatedPlayer.Complaint.Prize);
        Ask("stores and mail hold no more than they should", SimulatedPlayer.Complaint.Hoard);
    }

    /// <summary>Raiders must neither become hopeless nor irresistible, whatever the player has built.</summary>
    void JudgeDefences(string title, SimulatedPlayer player)
    {
        static double HeldPart(IEnumerable<SimulatedPlayer.Defence[]> evenings) =>
            evenings.SelectMany(raids => raids).Select(raid => raid.Stars == 0 ? 1.0 : 0).DefaultIfEmpty().Average();
        var all = HeldPart(player.Defences);
        Judge($"{title}: the player holds about half of the raids ({Percent(all)} %)", all is > 0.35 and < 0.65);
        Judge(
            $"{title}: in no {DaysPerLine} evenings all of them, or none",
            player.Defences.Chunk(DaysPerLine).Index().Where(part => part.Item.Length == DaysPerLine),
            part => HeldPart(part.Item) is 0 or 1,
            part => $"{Percent(HeldPart(part.Item))} % until evening {(part.Index + 1) * DaysPerLine}"
        );
    }

    /// <summary>Whoever lands and watches wins often, but not always: raids have to be worth a thought.</summary>
    void JudgeRaids(string title, SimulatedPlayer player)
    {
        static double PartWith(SimulatedPlayer.Attack[] raids, Func<int, bool> stars) => raids.Average(raid => stars(raid.Stars) ? 1.0 : 0);
        Judge(
            $"{title}: after the first week, 30 to 80 of 100 raids without orders bring every star, and at most 20 none",
            player.Raids.Skip(RaidsOfBeginners).Chunk(RaidsPerLine).Index().Where(part => part.Item.Length == RaidsPerLine),
            part => PartWith(part.Item, stars => stars == 3) is < 0.3 or > 0.8 || PartWith(part.Item, stars => stars == 0) > 0.2,
            part =>
                $"{Percent(PartWith(part.Item, stars => stars == 3))} and {Percent(PartWith(part.Item, stars => stars == 0))} % until raid {RaidsOfBeginners + (part.Index + 1) * RaidsPerLine}"
        );
    }

    /// <summary>After months, raids must still be worth it.</summary>
    void JudgeLastRaids(string title, SimulatedPlayer player)
    {
        var attacks = player.Raids.TakeLast(LastRaids).ToArray();
        var bases = attacks.Select(raid => raid.Base).Distinct().Count();
        Judge(
            $"{title}, with {player.Friends} friends: the last {LastRaids} raids led to at least 12 different bases ({bases})",
            bases >= 12
        );
        var armies = player.Defences.SelectMany(raids => raids).TakeLast(LastRaids).Select(raid => raid.Army).Distinct().Count();
        Judge($"{title}: the last {LastRaids} raiders had at least 4 different armies ({armies})", armies >= 4);
        Judge(
            $"{title}: all parts won in these raids are still of use",
            attacks.SelectMany(raid => raid.Useless).Distinct(),
            _ => true,
            part => part
        );
        Judge(
            $"{title}: a victory was always worth more medals than a defeat would have cost ({attacks.Average(raid => raid.Win):0} to {attacks.Average(raid => raid.Lose):0})",
            Array.TrueForAll(attacks, raid => raid.Win > raid.Lose)
        );
        Judge($"{title}: somebody is ahead of the player ({player.Rivals})", player.Rivals > 0);
    }
}
