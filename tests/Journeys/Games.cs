using Foothold.Journeys;

namespace Foothold.Tests;

/// <summary>Plays journeys in this process, each on its own thread. A process for each would spend most of its time on starting.</summary>
static class Games
{
    /// <summary>Limits how many games are played at once. More would only make them wait for each other.</summary>
    static readonly SemaphoreSlim slots = new(Environment.ProcessorCount);

    static readonly TimeSpan maxDuration = TimeSpan.FromMinutes(5);

    /// <summary>The options of the game for which a thread works.</summary>
    static readonly AsyncLocal<string?> playing = new();

    // A crash on another thread than the game's own ends the tests of all games
    static Games() =>
        AppDomain.CurrentDomain.UnhandledException += (_, _) => Console.Error.WriteLine($"This game has crashed: {playing.Value}");

    /// <summary>
    /// Lets players of a kind play, such as "wander" or "haste", each with the next number. The first test starts all of them: if each
    /// test started its own, it would wait in the queue behind all other games. The pictures go to the test results.
    /// </summary>
    public static Lazy<Task[]> Players(string kind, int count) =>
        new(() =>
            [
                .. Enumerable
                    .Range(0, count)
                    .Select(number =>
                        Play($"--{kind}", $"{number}", "--shots", Path.Combine(SourceCode.Root, "TestResults", $"{kind}-{number}"))
                    ),
            ]
        );

    /// <summary>Plays a journey as soon as there is a free core. Fails with all that it has said.</summary>
    /// <param name="words">The options of the command line.</param>
    public static async Task Play(params IEnumerable<string> words)
    {
        await slots.WaitAsync(Xunit.TestContext.Current.CancellationToken);
        try
        {
            await Start(words);
        }
        finally
        {
            slots.Release();
        }
    }

    /// <summary>Starts at once, however many games are being played. This is for short runs, and for a long one that would come last.</summary>
    public static async Task Start(params IEnumerable<string> words)
    {
        playing.Value = string.Join(' ', words);
        var options = Options.Read([.. words]);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(Xunit.TestContext.Current.CancellationToken);
        limit.CancelAfter(maxDuration);
        // A journey that takes too long says where it is. One that hangs can't
        await JourneyRun.Start(options with { Content = Folders.Content(options.Content) }, limit.Token).WaitAsync(2 * maxDuration);
    }
}
