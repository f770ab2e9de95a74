using System.Diagnostics;

namespace Foothold.Tests;

/// <summary>Starts the program as a player would, and waits for it to exit.</summary>
static class GameProcess
{
    /// <summary>Running more at once would only make them wait for each other.</summary>
    static readonly SemaphoreSlim seats = new(Environment.ProcessorCount);

    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    public static string Root { get; } = FindRoot();

    public static async Task<(int Code, string Said)> Start(params IEnumerable<string> words)
    {
        await seats.WaitAsync();
        try
        {
            var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "foothold"), words)
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            using var program = Process.Start(start)!;
            using var limit = new CancellationTokenSource(patience);
            // Unlike a timer's, this callback never comes after the end of its scope
            using var bell = limit.Token.Register(() => program.Kill(entireProcessTree: true));
            var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
            await program.WaitForExitAsync();
            return (program.ExitCode, string.Concat(said).Trim());
        }
        finally
        {
            seats.Release();
        }
    }

    static string FindRoot()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Foothold.slnx")))
                return at.FullName;
        throw new DirectoryNotFoundException("These tests belong into the project's folder.");
    }
}
