using System.Collections.Concurrent;
using System.Globalization;

namespace Foothold.Trials;

/// <summary>How the numbers play: tables to look at, and questions that are answered with yes or no.</summary>
/// <param name="content">The finished content, for the server.</param>
public sealed partial class Report(Realm realm, string content, TextWriter to, Battles battles) : IDisposable
{
    static readonly string[] nations = ["U", "G"];

    /// <summary>By then an ordinary player has the highest command centre, and has seen the whole campaign.</summary>
    const int Longest = 200;

    readonly List<(string What, bool Holds)> verdict = [];
    readonly ConcurrentDictionary<(string Nation, int Luck, bool Saves), Commander> known = [];

    /// <summary>Whether everything is as it should be.</summary>
    /// <param name="part">Only this one: "hour", "weeks", "raids", "campaign"; null for all.</param>
    /// <param name="only">Of the raids these levels, of the campaign these campaigns or stages; none for all.</param>
    public bool Write(string? part, string[] only)
    {
        if (part is null or "hour")
            WriteFirstHour();
        if (part is null or "weeks")
            WriteWeeks();
        if (part is null or "raids")
            WriteRaids([.. only.Select(ReadLevel)]);
        if (part is null or "campaign")
            WriteCampaign(only);
        Say($"VERDICT");
        foreach (var (what, holds) in verdict)
            Say($"  {(holds ? "yes" : "NO"), -5} {what}");
        return verdict.TrueForAll(line => line.Holds);
    }

    static int ReadLevel(string word) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out var level) && level is > 0 and <= Realm.Highest
            ? level
            : throw new InvalidDataException($"There is no command centre of level {word}.");

    void Say(FormattableString line) => to.WriteLine(line.ToString(CultureInfo.InvariantCulture));

    static string Percent(double share) => (100 * share).ToString("0", CultureInfo.InvariantCulture);

    /// <summary>One number for each battle.</summary>
    static string Stars(IEnumerable<Battles.Outcome> all) => string.Join(' ', all.Select(one => one.Stars));

    void Judge(FormattableString what, bool holds) => verdict.Add((what.ToString(CultureInfo.InvariantCulture), holds));

    /// <summary>Holds when there is no fault; otherwise all that are faulty are named.</summary>
    void Judge<T>(string what, IEnumerable<T> all, Func<T, bool> isFault, Func<T, string> name)
    {
        var faults = all.Where(isFault).Select(name).ToArray();
        verdict.Add((faults.Length == 0 ? what : $"{what}; not so: {string.Join(", ", faults)}", faults.Length == 0));
    }

    /// <summary>Clearly more: every second battle brings a star more, or nearly so, and somebody more comes home.</summary>
    void JudgeLeading(string where, IEnumerable<Battles.Outcome> watched, IEnumerable<Battles.Outcome> led)
    {
        var few = watched.Average(one => one.Stars);
        var many = led.Average(one => one.Stars);
        var dear = watched.Average(one => one.Lost);
        var cheap = led.Average(one => one.Lost);
        Judge(
            $"in {where} who leads wins clearly more than who only lands: {many:0.0} to {few:0.0} stars, {Percent(cheap)} to {Percent(dear)} % of the army lost",
            many > few + 0.4 && cheap < dear
        );
    }

    /// <summary>Lets ordinary players play, all at once. Whoever has played before goes on where he was.</summary>
    Commander[] Live(IEnumerable<(string Nation, int Luck)> lives, int days, Func<Commander, bool>? isEnough = null, bool saves = false) =>
        [
            .. lives
                .AsParallel()
                .AsOrdered()
                .Select(one =>
                {
                    var player = known.GetOrAdd(
                        (one.Nation, one.Luck, saves),
                        _ => new Commander(realm, content, one.Nation, one.Luck, saves)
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
