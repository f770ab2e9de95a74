namespace Foothold.Journeys;

/// <summary>
/// Plays a hasty player's journey twice, on a quick and on a slow connection. The army in battle, and what the player has in the end,
/// must not depend on how long the answers take. Both scripts are kept beside their screenshots, and can be played again one by one.
/// </summary>
static class HasteRun
{
    const string ReportMark = "report: ";

    public static void Play(Options options, string name, int seed, TextWriter output, CancellationToken stop)
    {
        var folder = options.Shots ?? Folders.Shots(options.Content, name);
        Directory.CreateDirectory(folder);
        var quick = Play(options, seed, isSlow: false, folder, stop);
        var slow = Play(options, seed, isSlow: true, folder, stop);
        var reports = Task.WhenAll(quick, slow).GetAwaiter().GetResult();
        if (!reports[0].SequenceEqual(reports[1]))
            throw new JourneyException(
                string.Join(
                    '\n',
                    [
                        .. reports[0].Except(reports[1]).Select(line => $"quick {line}"),
                        .. reports[1].Except(reports[0]).Select(line => $"slow {line}"),
                    ]
                )
            );
        output.WriteLine($"{name} makes no difference");
    }

    /// <summary>Returns what the journey has reported.</summary>
    static async Task<string[]> Play(Options options, int seed, bool isSlow, string folder, CancellationToken stop)
    {
        var file = Path.Combine(folder, isSlow ? "slow.txt" : "quick.txt");
        File.WriteAllLines(file, HastyJourney.Lines(Folders.HastyPlayers, seed, isSlow));
        // Each of the two games has its own data
        var journey = options with
        {
            Journey = file,
            Data = null,
            Shots = Path.ChangeExtension(file, null),
        };
        var said = await JourneyRun.Start(journey, stop);
        return [.. said.Split('\n').Where(line => line.StartsWith(ReportMark, StringComparison.Ordinal))];
    }
}
