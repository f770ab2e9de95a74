using System.Diagnostics;
using System.Globalization;

namespace Foothold.Journeys;

/// <summary>
/// Plays a hasty player's journey twice, on a quick and on a slow connection. The army in battle, and what the player has in the end,
/// must not depend on how long the answers take. Both scripts are kept beside their screenshots, and can be played again one by one.
/// </summary>
static class HasteRun
{
    const string ReportMark = "report: ";

    public static int Play(Options options, int seed)
    {
        var folder = options.Shots ?? Folders.Shots(options.Content, string.Create(CultureInfo.InvariantCulture, $"haste-{seed}"));
        Directory.CreateDirectory(folder);
        try
        {
            var reports = Task.WhenAll(Play(options, seed, false, folder), Play(options, seed, true, folder)).GetAwaiter().GetResult();
            if (reports[0].SequenceEqual(reports[1]))
            {
                Console.WriteLine($"haste-{seed.ToString(CultureInfo.InvariantCulture)} makes no difference");
                return 0;
            }
            foreach (var line in reports[0].Except(reports[1]))
                Console.Error.WriteLine($"quick {line}");
            foreach (var line in reports[1].Except(reports[0]))
                Console.Error.WriteLine($"slow {line}");
        }
        catch (JourneyException failure)
        {
            Console.Error.WriteLine(failure.Message);
        }
        return 1;
    }

    /// <summary>Returns what the journey has reported.</summary>
    static async Task<string[]> Play(Options options, int seed, bool isSlow, string folder)
    {
        var file = Path.Combine(folder, isSlow ? "slow.txt" : "quick.txt");
        await File.WriteAllLinesAsync(file, HastyJourney.Lines(Folders.HastyPlayers, seed, isSlow));
        var start = new ProcessStartInfo(
            Environment.ProcessPath!,
            ["--journey", file, "--content", options.Content, "--shots", Path.ChangeExtension(file, null)]
        )
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var game = Process.Start(start)!;
        var said = await Task.WhenAll(game.StandardOutput.ReadToEndAsync(), game.StandardError.ReadToEndAsync());
        await game.WaitForExitAsync();
        var reports = string.Concat(said).Split('\n').ToLookup(line => line.StartsWith(ReportMark, StringComparison.Ordinal));
        return game.ExitCode == 0 ? [.. reports[true]] : throw new JourneyException(string.Join('\n', reports[false]).Trim());
    }
}
