using System.Diagnostics;

namespace Foothold.Tests;

/// <summary>Starts the program as a player would, and waits for it to exit.</summary>
static class GameProcess
{
    /// <summary>Limits how many games are played at once. More would only make them wait for each other.</summary>
    static readonly SemaphoreSlim slots = new(Environment.ProcessorCount);

    static readonly TimeSpan maxDuration = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Lets players of a kind play, such as "wander" or "haste", each with the next number. The first test starts all of them: if each
    /// test started its own, it would wait in the queue behind all other games. The pictures go to the test results.
    /// </summary>
    public static Lazy<Task<(int Code, string Said)>[]> Players(string kind, int count) =>
        new(() =>
            [
                .. Enumerable
                    .Range(0, count)
                    .Select(number =>
                        Play($"--{kind}", $"{number}", "--shots", Path.Combine(SourceCode.Root, "TestResults", $"{kind}-{number}"))
                    ),
            ]
        );

    /// <summary>Plays a game that takes a while, as soon as there is a free core.</summary>
    public static async Task<(int Code, string Said)> Play(params IEnumerable<string> words)
    {
        await slots.WaitAsync();
        try
        {
            return await Start(words);
        }
        finally
        {
            slots.Release();
        }
    }

    /// <summary>Starts at once, however many games are being played. This is for short runs, and for a long one that would come last.</summary>
    public static Task<(int Code, string Said)> Start(params IEnumerable<string> words) => StartIn(AppContext.BaseDirectory, words);

    /// <param name="folder">The folder with the program.</param>
    public static async Task<(int Code, string Said)> StartIn(string folder, params IEnumerable<string> words)
    {
        var start = new ProcessStartInfo(Path.Combine(folder, "foothold"), words)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // A game ends within seconds, and would spend a sixth of them on optimising methods that are called a few dozen times.
            // Only those with 0x2000 calls are worth it
            Environment = { ["DOTNET_TC_CallCountThreshold"] = "2000" },
        };
        using var program = Process.Start(start)!;
        using var limit = new CancellationTokenSource(maxDuration);
        // Unlike a timer's, this callback never comes after the end of its scope
        using var timeout = limit.Token.Register(() => program.Kill(entireProcessTree: true));
        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, string.Concat(said).Trim());
    }
}
