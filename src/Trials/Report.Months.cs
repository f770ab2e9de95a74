namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>Three seasons end in this time.</summary>
    const int DaysOfMonths = 93;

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
        player.PlayDays(DaysOfMonths - DaysOfHoliday);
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
            int[] raids = [.. evenings.SelectMany(one => one.Second)];
            Write(
                $"  {line * DaysPerLine + evenings.Length, 8}   {evenings[^1].First.Centre, 6}   {raids.Count(stars => stars == 0), 2} of {raids.Length}"
            );
        }
        Write($"");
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
}
