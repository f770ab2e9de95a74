using System.Collections.Concurrent;
using System.Globalization;

namespace Foothold.Trials;

/// <summary>Evaluates the balance: prints tables, and answers questions with yes or no.</summary>
/// <param name="content">The finished content, for the server.</param>
public sealed partial class Report(BalanceModel balance, string content, TextWriter to, Battles battles) : IDisposable
{
    static readonly string[] nations = ["U", "G"];

    /// <summary>The days in which an ordinary player reaches the highest command centre and sees the whole campaign.</summary>
    const int MaxDays = 200;

    readonly List<(string What, bool Holds)> verdict = [];
    readonly ConcurrentDictionary<(string Nation, int Luck, Habit Habit), SimulatedPlayer> known = [];

    /// <summary>Writes the report, and returns whether everything is as it should be.</summary>
    /// <param name="part">Only this part: "hour", "weeks", "months", "raids", "campaign", "early" or "fleet"; null for all.</param>
    /// <param name="only">Only these levels of the raids, or these campaigns or stages; empty for all.</param>
    public bool Write(string? part, string[] only)
    {
        if (part is null or "hour")
            WriteFirstHour();
        if (part is null or "weeks")
            WriteWeeks();
        if (part is null or "months")
            WriteMonths();
        if (part is null or "raids")
            WriteRaids([.. only.Select(ReadLevel)]);
        if (part is null or "campaign")
            WriteCampaign(only);
        if (part is null or "early")
            WriteEarly(only);
        if (part is null or "fleet")
            WriteFleet(only);
        Write($"VERDICT");
        foreach (var (what, holds) in verdict)
            Write($"  {(holds ? "yes" : "NO"), -5} {what}");
        return verdict.TrueForAll(line => line.Holds);
    }

    static int ReadLevel(string word) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out var level) && level is > 0 and <= BalanceModel.MaxLevel
            ? level
            : throw new InvalidDataException($"There is no command centre of level {word}.");

    void Write(FormattableString line) => to.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    static string Percent(double share) => (100 * share).ToString("0", CultureInfo.InvariantCulture);

    /// <summary>The stars of each battle, in a row.</summary>
    static string Stars(IEnumerable<Battles.Outcome> all) => string.Join(' ', all.Select(one => one.Stars));

    void Judge(FormattableString what, bool holds) => verdict.Add((what.ToString(CultureInfo.InvariantCulture), holds));

    /// <summary>Answers a question about many items: yes if none is faulty, otherwise no, with a list of the faulty ones.</summary>
    void Judge<T>(string what, IEnumerable<T> all, Func<T, bool> isFault, Func<T, string> name)
    {
        var faults = all.Where(isFault).Select(name).ToArray();
        verdict.Add((faults.Length == 0 ? what : $"{what}; exceptions: {string.Join(", ", faults)}", faults.Length == 0));
    }

    /// <summary>
    /// Tests whether giving orders is worth it: nearly every second battle should bring an extra star, and more troops come home.
    /// </summary>
    void JudgeLeading(string where, IEnumerable<Battles.Outcome> watched, IEnumerable<Battles.Outcome> led)
    {
        var watchedStars = watched.Average(one => one.Stars);
        var ledStars = led.Average(one => one.Stars);
        var watchedLosses = watched.Average(one => one.Lost);
        var ledLosses = led.Average(one => one.Lost);
        Judge(
            $"in {where}, giving orders wins clearly more than just landing: {ledStars:0.0} to {watchedStars:0.0} stars, {Percent(ledLosses)} to {Percent(watchedLosses)} % of the army lost",
            ledStars > watchedStars + 0.4 && ledLosses < watchedLosses
        );
    }

    /// <summary>Simulates ordinary players, all in parallel. Players from an earlier call continue where they were.</summary>
    SimulatedPlayer[] Simulate(
        IEnumerable<(string Nation, int Luck)> lives,
        int days,
        Func<SimulatedPlayer, bool>? isEnough = null,
        Habit habit = Habit.None
    ) =>
        [
            .. lives
                .AsParallel()
                .AsOrdered()
                .Select(one =>
                {
                    var player = known.GetOrAdd(
                        (one.Nation, one.Luck, habit),
                        _ => new SimulatedPlayer(balance, content, one.Nation, one.Luck, habit)
                    );
                    player.PlayDays(days, isEnough);
                    return player;
                }),
        ];

    public void Dispose()
    {
        foreach (var player in known.Values)
            player.Dispose();
    }
}
