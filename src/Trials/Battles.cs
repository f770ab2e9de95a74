using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Foothold.Trials;

/// <summary>Real battles: the game itself fights them, without a window and as fast as it can, several games beside each other.</summary>
public sealed partial class Battles(string game)
{
    const int InOneGame = 24;
    static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    /// <summary>Who fights where.</summary>
    /// <param name="Skills">How far those of his ships have come.</param>
    /// <param name="Field">The words of a journey that load the base.</param>
    /// <param name="Beach">Where everybody lands together, or "anywhere".</param>
    /// <param name="Leads">His ships fire, and he gives orders.</param>
    /// <param name="Dice">Another number, another battle. With the same ones the same list of battles goes the same way again.</param>
    public sealed record Order(
        string Nation,
        int Centre,
        IReadOnlyDictionary<int, int> Skills,
        IReadOnlyList<Army.Squad> Army,
        string Field,
        string Beach,
        bool Leads,
        int Dice
    );

    /// <summary>Whom the search showed to somebody with a whole army.</summary>
    /// <param name="Centre">His own command centre.</param>
    /// <param name="Level">That of his opponent.</param>
    /// <param name="Which">Which of the six who live there, from 1 on.</param>
    public readonly record struct Opponent(int Centre, int Level, int Which);

    public ConcurrentBag<Opponent> Offered { get; } = [];

    /// <param name="Destroyed">The part of the base that fell.</param>
    /// <param name="Lost">The part of the army that didn't come home.</param>
    public readonly record struct Outcome(double Destroyed, int Stars, double Seconds, double Lost);

    /// <summary>What is usual: the middle of all, value by value.</summary>
    public static Outcome Middle(Outcome[] all)
    {
        double Of(Func<Outcome, double> value)
        {
            double[] sorted = [.. all.Select(value).Order()];
            return (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2;
        }
        return new(Of(one => one.Destroyed), (int)Math.Round(Of(one => one.Stars)), Of(one => one.Seconds), Of(one => one.Lost));
    }

    /// <summary>In the order in which they were asked for. A battle that can't be fought is an error.</summary>
    public Outcome[] Fight(IReadOnlyList<Order> orders)
    {
        if (!File.Exists(game))
            throw new FileNotFoundException(
                $"The game fights the battles, and {game} isn't there: build src/Foothold in the same way as the workshop."
            );
        var outcomes = new Outcome?[orders.Count];
        var games = orders
            .Select((order, at) => (Order: order, At: at))
            .GroupBy(one => (one.Order.Nation, one.Order.Centre, one.Order.Skills))
            .SelectMany(player => player.Chunk(InOneGame));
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
                (outcome, at) => outcome ?? throw new InvalidDataException($"Nobody told how this battle went: {orders[at].Field}")
            ),
        ];
    }

    IEnumerable<(int, Outcome)> Play((Order Order, int At)[] battles)
    {
        var folder = Directory.CreateTempSubdirectory("foothold-battles-").FullName;
        try
        {
            var journey = Path.Combine(folder, "battles.txt");
            File.WriteAllLines(journey, Lines(battles));
            var said = Run(journey, folder);
            foreach (var shown in Shown().Matches(said).ToArray())
                Offered.Add(new(battles[0].Order.Centre, Number(shown, "level"), Number(shown, "which")));
            return
            [
                .. Result()
                    .Matches(said)
                    .Select(row =>
                        (
                            Number(row, "at"),
                            new Outcome(
                                Number(row, "destroyed") / 100.0,
                                Number(row, "stars"),
                                Number(row, "seconds"),
                                Number(row, "lost") / (double)Number(row, "sent")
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

    IEnumerable<string> Lines((Order Order, int At)[] battles)
    {
        var (first, _) = battles[0];
        yield return $"player {first.Nation} {first.Centre}";
        foreach (var (skill, level) in first.Skills)
            yield return $"server set ship_v2_skill.s{skill} {level}";
        yield return "until visible \"Press anywhere to start\" within 20";
        yield return "tap screen 960 300";
        yield return "until field home within 30";
        foreach (var (order, at) in battles)
        {
            yield return $"army \"{string.Join(", ", order.Army)}\"";
            // By now he has won medals, and isn't taken for a beginner
            if (at == battles[^1].At)
                yield return "opponents";
            yield return $"dice {order.Dice}";
            yield return order.Field;
            yield return $"fight battle-{at} {order.Beach}{(order.Leads ? " led" : "")}";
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
        var said = program.StandardOutput.ReadToEndAsync();
        var complained = program.StandardError.ReadToEndAsync();
        if (!program.WaitForExit(patience))
        {
            program.Kill(entireProcessTree: true);
            throw new TimeoutException("The game hangs in a battle.");
        }
        if (program.ExitCode == 0)
            return said.Result;
        var causes = complained.Result.Split('\n').Where(line => !line.StartsWith("warning", StringComparison.Ordinal));
        throw new InvalidDataException($"The game couldn't fight: {string.Join('\n', causes).Trim()}");
    }

    [GeneratedRegex(@"(?<=^opponents:.*) (?<level>\d+)/(?<which>\d+)", RegexOptions.Multiline)]
    private static partial Regex Shown();

    [GeneratedRegex(
        @"^battle-(?<at>\d+): destroyed (?<destroyed>\d+) stars (?<stars>\d) seconds (?<seconds>\d+) sent (?<sent>\d+) lost (?<lost>\d+)",
        RegexOptions.Multiline
    )]
    private static partial Regex Result();
}
