using System.Diagnostics;

namespace Foothold.Tests;

/// <summary>Starts the program as a player would, and waits for it to exit.</summary>
static class GameProcess
{
    /// <summary>Limits how many games run at once. More would only make them wait for each other.</summary>
    static readonly SemaphoreSlim slots = new(Environment.ProcessorCount);

    static readonly TimeSpan maxDuration = TimeSpan.FromMinutes(5);

    /// <summary>Lets a player of a kind play, such as "wander" or "haste". The pictures go to the test results.</summary>
    public static Task<(int Code, string Said)> Play(string kind, int number) =>
        Start($"--{kind}", $"{number}", "--shots", Path.Combine(SourceCode.Root, "TestResults", $"{kind}-{number}"));

    public static async Task<(int Code, string Said)> Start(params IEnumerable<string> words)
    {
        await slots.WaitAsync();
        try
        {
            var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "foothold"), words)
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            using var program = Process.Start(start)!;
            using var limit = new CancellationTokenSource(maxDuration);
            // Unlike a timer's, this callback never comes after the end of its scope
            using var timeout = limit.Token.Register(() => program.Kill(entireProcessTree: true));
            var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
            await program.WaitForExitAsync();
            return (program.ExitCode, string.Concat(said).Trim());
        }
        finally
        {
            slots.Release();
        }
    }
}
