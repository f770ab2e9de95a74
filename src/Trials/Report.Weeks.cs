using System.Globalization;

namespace Foothold.Trials;

public sealed partial class Report
{
    /// <summary>The days of a player that are described one by one. Some players live much longer.</summary>
    internal const int Days = 14;

    /// <summary>
    /// How many players are simulated. A result has to hold for most of them, so that it doesn't depend on one player's luck.
    /// </summary>
    const int PlayersPerNation = 5;

    void WriteFirstHour()
    {
        foreach (var nation in nations)
        {
            using var newcomer = new SimulatedPlayer(balance, content, nation);
            Write($"THE FIRST HOUR, nation {nation}: what a new player is told to pay, in gold/iron/gas/titanium");
            foreach (var line in newcomer.Expenses.Concat(newcomer.Stuck))
                Write($"{line}");
            Write($"");
            Judge($"{nation}: the first hour can be paid without waiting", newcomer.Stuck.Count == 0);
        }
    }

    /// <summary>
    /// Simulates some ordinary players of each nation, who differ only in their luck, one who saves gems, and others who neglect their
    /// defences. Only the first player is described in detail.
    /// </summary>
    void WriteWeeks()
    {
        var players = Simulate(nations.SelectMany(nation => Enumerable.Range(1, PlayersPerNation).Select(luck => (nation, luck))), Days);
        var savers = Simulate(nations.Select(nation => (nation, 1)), Days, habit: Habit.Saving);
        foreach (var (nation, ordinary, saver) in nations.Zip(players.Chunk(PlayersPerNation), savers))
        {
            WriteEvenings(nation, ordinary[0]);
            var rifleman = balance.Unit(UnitId.Rifleman, nation).Size;
            Judge(
                $"{nation}: more room for squads always fits another rifleman",
                Enumerable.Range(2, BalanceModel.MaxLevel - 1),
                level => balance.SquadRoom(level) / rifleman <= balance.SquadRoom(level - 1) / rifleman,
                level => $"{level}"
            );
            JudgeWeeks(nation, ordinary);
            var day = saver.DayOf(SimulatedPlayer.FourthBuilder);
            Judge($"{nation}: a player who saves gems has the fourth builder in the second week (day {day})", day is > 7 and <= 14);
        }
        WriteDefences(players);
    }

    void WriteEvenings(string nation, SimulatedPlayer player)
    {
        Write(
            $"""
            TWO WEEKS, nation {nation}: the evenings of an ordinary player. Six times a day they fight for the next stage of the campaign, raid
            a neighbour, and spend what they have. "army" is the command centre level that the best units belong to, "stars" the stars won
            out of all possible ones, and the resources are shown as how full the stores are. content/tables/balance.txt sets prices and times
            The questions at the end are answered with yes if that is true for most of {PlayersPerNation} such players
              day   centre   army   stars    gold    iron     gas   titanium   gems   new (bought)
            """
        );
        foreach (var (day, one) in player.Evenings.Index())
        {
            var full = one.Full.Select(share => $"{Percent(share)} %").ToArray();
            Write(
                $"  {day + 1, 3}   {one.Centre, 6}   {one.Rank, 4:0.0}   {one.Stars.Sum(), 2}/{3 * one.Stars.Length, 2}   {full[0], 5}   {full[1], 5}   {full[2], 5}   {full[3], 8}   {one.Gems, 4}   {FirstFew(one.News, 6)} ({FirstFew(one.Bought, 3)})"
            );
        }
        Write($"");
    }

    /// <summary>Lists the first few items, and says how many more there are.</summary>
    static string FirstFew(IEnumerable<string> all, int count)
    {
        string[] each = [.. all.Distinct()];
        return string.Join(", ", each.Take(count)) + (each.Length > count ? $" and {each.Length - count} more" : "");
    }

    void JudgeWeeks(string nation, SimulatedPlayer[] players)
    {
        void Ask(string what, Func<SimulatedPlayer, bool> holds, Func<SimulatedPlayer, FormattableString>? tell = null)
        {
            var told = tell is null
                ? ""
                : $": {string.Join("; ", players.Select(one => tell(one).ToString(CultureInfo.InvariantCulture)))}";
            Judge($"{nation}: {what}{told}", players.Count(holds) > players.Length / 2);
        }
        // The sessions of the first week without anything new, for example because both battles were lost
        static int SessionsWithoutNews(SimulatedPlayer player) => player.News.Take(player.News.Count / 2).Count(news => news.Length == 0);
        Ask(
            "no more than three of 42 sessions in the first week bring nothing new",
            player => SessionsWithoutNews(player) <= 3,
            player => $"{SessionsWithoutNews(player)}"
        );
        Ask("every day of the second week brings something new", player => player.Evenings.TrueForAll(one => one.News.Length > 0));
        Ask("never more than two sessions in a row without an order that can be paid", player => player.LongestIdleRun <= 2);
        int[] Equipped(SimulatedPlayer player) =>
            [player.DayOf(SimulatedPlayer.FirstPiece), player.DayOf(SimulatedPlayer.FirstKit), player.DayOf(SimulatedPlayer.FirstMerge)];
        Ask(
            "the first equipment comes by day 3, a squad wears a whole kit by day 7, and pieces are merged by day 12",
            player => Equipped(player) is [> 0 and <= 3, > 0 and <= 7, > 0 and <= 12],
            player => $"{string.Join(", ", Equipped(player))}"
        );
        Ask(
            "the supplies for equipment and the materials for parts neither pile up nor run out",
            player => player.SuppliesUsed / (double)(player.SuppliesUsed + player.SuppliesLeft) is > 0.5 and < 0.97,
            player => $"{player.SuppliesUsed} of {player.SuppliesUsed + player.SuppliesLeft} used"
        );
        Ask(
            "a raid that is won brings 5 to 20 % of the command centre's value",
            player => player.Loot.Average() is >= 0.05 and <= 0.2,
            player => $"{Percent(player.Loot.Average())} %"
        );
        Ask(
            "the army keeps pace with the command centre",
            player => Math.Abs(player.Evenings[^1].Rank - player.Evenings[^1].Centre) <= 2,
            player => $"{player.Evenings[^1].Rank:0.0} at level {player.Evenings[^1].Centre}"
        );
        Ask(
            "lessons and parts are both worth their price: each brings at least a fifth of the levels",
            player => player.Lessons / (double)(player.Lessons + player.Upgrades) is >= 0.2 and <= 0.8,
            player => $"{player.Lessons} lessons, {player.Upgrades} upgrades"
        );
        Ask(
            "players who don't save buy something at least every other day",
            player => player.Evenings.Zip(player.Evenings.Skip(1)).All(days => days.First.Bought.Length + days.Second.Bought.Length > 0)
        );
        Ask("the player always lacks something", player => player.Evenings.TrueForAll(one => one.IsWanting));
    }
}
