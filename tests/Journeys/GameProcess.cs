using System.Diagnostics;

namespace Foothold.Tests;

/// <summary>Starts the program as a player would, and waits for it to exit.</summary>
static class GameProcess
{
    static readonly TimeSpan maxDuration = TimeSpan.FromMinutes(5);

    public static Task<(int Code, string Said)> Start(params IEnumerable<string> words) => StartIn(AppContext.BaseDirectory, words);

    /// <param name="folder">The folder with the program.</param>
    public static async Task<(int Code, string Said)> StartIn(string folder, params IEnumerable<string> words)
    {
        var start = new ProcessStartInfo(Path.Combine(folder, "foothold"), words)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // On a desktop, a message would otherwise wait for somebody to close it
        start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var program = Process.Start(start)!;
        using var limit = new CancellationTokenSource(maxDuration);
        // Unlike a timer's, this callback never comes after the end of its scope
        using var timeout = limit.Token.Register(() => program.Kill(entireProcessTree: true));
        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, string.Concat(said).Trim());
    }
}
