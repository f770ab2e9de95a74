using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Foothold.Trials;

/// <summary>
/// Fights real battles with the game itself, which runs without a window and as fast as it can, in several processes.
/// </summary>
public sealed partial class Battles(string game)
{
    const int BattlesPerProcess = 24;
    static readonly TimeSpan timeout = TimeSpan.FromMinutes(10);

    /// <summary>One battle to fight.</summary>
    /// <param name="Skills">The levels of the ships' skills.</param>
    /// <param name="Army">The squads. Without any, the best possible fleet fights alone.</param>
    /// <param name="Field">The journey step that loads the base.</param>
    /// <param name="Beach">The place where all squads land together, or "anywhere".</param>
    /// <param name="Leads">Whether the player gives orders and the ships fire.</param>
    /// <param name="Dice">The seed for random numbers. With the same seeds, the same list of battles has the same results.</param>
    public sealed record Order(
        string Nation,
        int Centre,
        IReadOnlyDictionary<int, int> Skills,
        IReadOnlyList<Army.Squad> Army,
        string Field,
        string Beach,
        bool Leads,
        int Dice
    )
    {
        public bool IsFleetAlone => Army.Count == 0;
    }

    /// <summary>An opponent that the search found for a player with a full army.</summary>
    /// <param name="Centre">The player's command centre.</param>
    /// <param name="Level">The opponent's command centre.</param>
    /// <param name="Which">The opponent's number among the six neighbours on that level, counted from 1.</param>
    public readonly record struct Opponent(int Centre, int Level, int Which);

    public ConcurrentBag<Opponent> FoundOpponents { get; } = [];

    /// <param name="Destroyed">The fraction of the base that was destroyed.</param>
    /// <param name="Lost">The fraction of the army that was lost.</param>
    public readonly record struct Outcome(double Destroyed, int Stars, double Seconds, double Lost);

    /// <summary>The median of all outcomes, value by value.</summary>
    public static Outcome Median(Outcome[] all)
    {
        double Of(Func<Outcome, double> value)
        {
            double[] sorted = [.. all.Select(value).Order()];
            return (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2;
        }
        return new(Of(one => one.Destroyed), (int)Math.Round(Of(one => one.Stars)), Of(one => one.Seconds), Of(one => one.Lost));
    }

    /// <summary>The fraction of the battles that brought all three stars.</summary>
    public static double ShareWithAllStars(IEnumerable<Outcome> all) => all.Average(one => one.Stars == 3 ? 1 : 0);

    /// <summary>Fights the battles and returns the results in the same order. Throws if a battle can't be fought.</summary>
    public Outcome[] Fight(IReadOnlyList<Order> orders)
    {
        if (!File.Exists(game))
            throw new FileNotFoundException(
                $"{game} is missing, and the battles are fought by the game: build src/Foothold in the same configuration as this program."
            );
        var outcomes = new Outcome?[orders.Count];
        var games = orders
            .Select((order, at) => (Order: order, At: at))
            .GroupBy(one => (one.Order.Nation, one.Order.Centre, one.Order.Skills, one.Order.IsFleetAlone))
            .SelectMany(player => player.Chunk(BattlesPerProcess));
        games
            .AsParallel()
            .WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount / 2))
            .ForAll(some =>
            {
                foreach (var (at, outcome) in Play(some))
                    outcomes[at] = outcome;
            });
        return
        [
            .. outcomes.Select(
                (outcome, at) => outcome ?? throw new InvalidDataException($"This battle returned no result: {orders[at].Field}")
            ),
        ];
    }

    IEnumerable<(int, Outcome)> Play((Order Order, int At)[] battles)
    {
        var folder = Directory.CreateTempSubdirectory("foothold-battles-").FullName;
        try
        {
            var journey = Path.Combine(folder, "battles.txt");
            File.WriteAllLines(journey, JourneySteps(battles));
            var output = Run(journey, folder);
            foreach (var opponent in OpponentPattern().Matches(output).ToArray())
                FoundOpponents.Add(new(battles[0].Order.Centre, Number(opponent, "level"), Number(opponent, "which")));
            return
            [
                .. ResultPattern()
                    .Matches(output)
                    .Select(row =>
                        (
                            Number(row, "at"),
                            new Outcome(
                                Number(row, "destroyed") / 100.0,
                                Number(row, "stars"),
                                Number(row, "seconds"),
                                Number(row, "lost") / (double)Math.Max(1, Number(row, "sent"))
                            )
                        )
                    ),
            ];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static int Number(Match row, string name) => int.Parse(row.Groups[name].Value, CultureInfo.InvariantCulture);

    IEnumerable<string> JourneySteps((Order Order, int At)[] battles)
    {
        var (first, _) = battles[0];
        yield return $"player {first.Nation} {first.Centre}";
        if (first.IsFleetAlone)
            yield return "fleet";
        foreach (var (skill, level) in first.Skills)
            yield return $"server set ship_v2_skill.s{skill} {level}";
        yield return "until visible \"Press anywhere to start\" within 20";
        yield return "tap screen 960 300";
        yield return "until field home within 30";
        foreach (var (order, at) in battles)
        {
            if (!order.IsFleetAlone)
                yield return $"army \"{string.Join(", ", order.Army)}\"";
            // Asked before the last battle, because by then the player has won medals and no longer counts as a beginner
            if (at == battles[^1].At)
                yield return "opponents";
            yield return $"dice {order.Dice}";
            yield return order.Field;
            yield return $"fight battle-{at} {(order.IsFleetAlone ? "fleet" : order.Beach)}{(order.Leads ? " led" : "")}";
        }
    }

    string Run(string journey, string folder)
    {
        using var program = Process.Start(
            new ProcessStartInfo(game, ["--journey", journey, "--shots", folder])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        var output = program.StandardOutput.ReadToEndAsync();
        var errors = program.StandardError.ReadToEndAsync();
        if (!program.WaitForExit(timeout))
        {
            program.Kill(entireProcessTree: true);
            throw new TimeoutException("The game has stopped responding during a battle.");
        }
        if (program.ExitCode == 0)
            return output.Result;
        var causes = errors.Result.Split('\n').Where(line => !line.StartsWith("warning", StringComparison.Ordinal));
        throw new InvalidDataException($"The game couldn't fight: {string.Join('\n', causes).Trim()}");
    }

    [GeneratedRegex(@"(?<=^opponents:.*) (?<level>\d+)/(?<which>\d+)", RegexOptions.Multiline)]
    private static partial Regex OpponentPattern();

    [GeneratedRegex(
        @"^battle-(?<at>\d+): destroyed (?<destroyed>\d+) stars (?<stars>\d) seconds (?<seconds>\d+) sent (?<sent>\d+) lost (?<lost>\d+)",
        RegexOptions.Multiline
    )]
    private static partial Regex ResultPattern();
}
