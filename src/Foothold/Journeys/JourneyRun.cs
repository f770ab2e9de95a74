using System.Globalization;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Plays one journey from start to finish, beginning with an empty data folder and restarting the game as often as necessary. A process
/// can play several at once, each on its own thread.
/// </summary>
/// <param name="output">For what the journey says on its way.</param>
/// <param name="stop">Ends the journey early.</param>
sealed class JourneyRun(Options options, TextWriter output, CancellationToken stop)
{
    /// <summary>The device identifier for all journeys, so that they don't depend on the machine.</summary>
    static readonly string deviceId = new('7', 32);

    /// <summary>Plays the journey or simulated player that the options name. Throws a JourneyException if that fails.</summary>
    public static void Play(Options options, TextWriter output, CancellationToken stop)
    {
        var run = new JourneyRun(options, output, stop);
        if (options.Journey is { } file)
            run.Play(Path.GetFileName(file), Read(file, options.Meanwhile));
        else if (options.Wander is { } seed)
            run.Play(Name("wander", seed), RandomJourney.Lines(seed));
        else if (options.Newcomer is { } number)
            run.Play(Name("newcomer", number), TutorialJourney.Lines(number));
        else if (options.Haste is { } player)
            HasteRun.Play(options, Name("haste", player), player, output, stop);
    }

    /// <summary>
    /// Plays on a thread of its own, beside other games. Returns everything that the journey and its game have said, or throws it
    /// together with the reason for the failure.
    /// </summary>
    public static Task<string> Start(Options options, CancellationToken stop) =>
        Task.Factory.StartNew(
            () =>
            {
                var said = new StringWriter();
                var output = TextWriter.Synchronized(said);
                Log.Output = output;
                try
                {
                    Play(options, output, stop);
                    return said.ToString();
                }
                catch (Exception failure)
                {
                    throw new JourneyException($"{said}{(failure is JourneyException ? failure.Message : failure)}");
                }
            },
            CancellationToken.None,
            TaskCreationOptions.LongRunning,
            TaskScheduler.Default
        );

    static string Name(string kind, int number) => string.Create(CultureInfo.InvariantCulture, $"{kind}-{number}");

    static IEnumerable<string> Read(string file, string? events)
    {
        if (!File.Exists(file))
            throw new StartupException($"There is no journey {file}.");
        var lines = File.ReadLines(file);
        return events is null
            ? lines
            : lines.Select(line => line.StartsWith("meanwhile ", StringComparison.Ordinal) ? $"meanwhile {events}" : line);
    }

    void Play(string name, IEnumerable<string> lines)
    {
        // Parsed before anything is written: a mistake in the script leaves no folder behind that the next attempt would refuse
        var journey = new Journey(name, lines, Language());
        var temporary = options.Data is null ? Directory.CreateTempSubdirectory("foothold-journey-") : null;
        try
        {
            var data = Folders.Data(temporary?.FullName ?? options.Data);
            if (Directory.EnumerateFileSystemEntries(data.Path).Any())
                throw new StartupException($"A journey needs an empty data folder, but {data.Path} isn't empty.");
            data.Write(data.PathTo(Settings.DeviceFile), deviceId);
            Play(journey, data);
        }
        finally
        {
            temporary?.Delete(recursive: true);
        }
    }

    void Play(Journey journey, DataFolder data)
    {
        var name = Path.GetFileNameWithoutExtension(journey.Name);
        var shots = options.Shots ?? Folders.Shots(options.Content, name);
        var passed = TimeSpan.Zero;
        for (int? line = 0; line is { } last; )
            line = Begin(journey, data, shots, last, ref passed);
        output.WriteLine($"{name} has arrived");
    }

    /// <summary>
    /// Plays until the journey ends or quits the game, and returns the line after which to continue, or null. By then, the game has
    /// saved everything and is closed: nothing but its data remains.
    /// </summary>
    /// <param name="passed">The duration of all earlier runs on the same data.</param>
    int? Begin(Journey journey, DataFolder data, string shots, int after, ref TimeSpan passed)
    {
        using var log = new LogCapture(journey.ExpectedErrors);
        using var play = new Play(new(options, data, passed), shots, log) { Output = output, Stop = stop };
        using var server = play.Backend = new(data, play.Clock);
        Game.Begin(play.World, server.Link, server.News);
        try
        {
            return journey.Go(play, after);
        }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{failure.Message}\n  A screenshot is in {play.Shoot("failed")}");
        }
        finally
        {
            passed += play.Clock.SinceStart;
        }
    }

    /// <summary>Creates the vocabulary of the journeys. Parts of the game with words of their own add them here.</summary>
    public static Vocabulary Language()
    {
        var words = new Vocabulary();
        PlayerSteps.Add(words);
        PlayerConditions.Add(words);
        SoundConditions.Add(words);
        GameSteps.Add(words);
        ServerSteps.Add(words);
        RecordSteps.Add(words);
        NeighbourSteps.Add(words);
        FieldSteps.Add(words);
        BattleSteps.Add(words);
        FightSteps.Add(words);
        ArmySteps.Add(words);
        ReplaySteps.Add(words);
        TutorialSteps.Add(words);
        WanderSteps.Add(words);
        WindowSteps.Add(words);
        HasteSteps.Add(words);
        return words;
    }
}
