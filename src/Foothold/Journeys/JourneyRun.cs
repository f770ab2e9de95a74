using System.Diagnostics;
using System.Globalization;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// Plays one journey from start to finish, beginning with an empty data folder and restarting the game as often as necessary.
/// </summary>
static class JourneyRun
{
    const int Failed = 1;

    /// <summary>The device identifier for all journeys, so that they don't depend on the machine.</summary>
    static readonly string deviceId = new('7', 32);

    public static int Play(Options options, string file)
    {
        if (!File.Exists(file))
            throw new StartupException($"There is no journey {file}.");
        var lines = File.ReadLines(file);
        if (options.Meanwhile is { } events)
            lines = lines.Select(line => line.StartsWith("meanwhile ", StringComparison.Ordinal) ? $"meanwhile {events}" : line);
        return Play(options, Path.GetFileName(file), lines);
    }

    /// <summary>Plays the journey of a random player.</summary>
    public static int Wander(Options options, int seed) =>
        Play(options, string.Create(CultureInfo.InvariantCulture, $"wander-{seed}"), RandomJourney.Lines(seed));

    /// <summary>Plays the journey of a new player for whom something goes wrong in the tutorial.</summary>
    public static int Learn(Options options, int number) =>
        Play(options, string.Create(CultureInfo.InvariantCulture, $"newcomer-{number}"), TutorialJourney.Lines(number));

    static int Play(Options options, string name, IEnumerable<string> lines)
    {
        // Parsed before anything is written: a mistake in the script leaves no folder behind that the next attempt would refuse
        if (Read(name, lines) is not { } journey)
            return Failed;
        var temporary = options.Data is null ? Directory.CreateTempSubdirectory("foothold-journey-") : null;
        try
        {
            var data = Folders.Data(temporary?.FullName ?? options.Data);
            if (options.Resume is null)
            {
                if (Directory.EnumerateFileSystemEntries(data.Path).Any())
                    throw new StartupException($"A journey needs an empty data folder, but {data.Path} isn't empty.");
                data.Write(data.PathTo(Settings.DeviceFile), deviceId);
            }
            return Play(options, journey, data);
        }
        finally
        {
            temporary?.Delete(recursive: true);
        }
    }

    static Journey? Read(string name, IEnumerable<string> lines)
    {
        try
        {
            return new(name, lines, Language());
        }
        catch (JourneyException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return null;
        }
    }

    static int Play(Options options, Journey journey, DataFolder data)
    {
        var name = Path.GetFileNameWithoutExtension(journey.Name);
        try
        {
            if (Begin(options, journey, data, options.Shots ?? Folders.Shots(options.Content, name)) is { } place)
                return Restart(data.Path, place);
        }
        catch (JourneyException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return Failed;
        }
        Console.WriteLine($"{name} has arrived");
        return 0;
    }

    /// <summary>
    /// Plays until the journey ends or quits the game, and returns where to continue, or null. By then, the game has saved
    /// everything and is closed.
    /// </summary>
    static string? Begin(Options options, Journey journey, DataFolder data, string shots)
    {
        using var log = new LogCapture(journey.ExpectedErrors);
        using var play = new Play(new(options, data, options.Resume?.Seconds ?? 0), shots, log);
        using var ending = new ShutdownSignals(play.World);
        using var server = play.Backend = new(data, play.Clock);
        if (options.Language is { } spoken)
            GameSteps.Speak(play.World, spoken);
        Game.Begin(play.World, server.Address, server.News);
        return Go(journey, play, options.Resume?.Line ?? 0) is { } quitAt
            ? string.Create(CultureInfo.InvariantCulture, $"{quitAt}@{(options.Resume?.Seconds ?? 0) + play.Clock.SinceStart.TotalSeconds}")
            : null;
    }

    static int? Go(Journey journey, Play play, int after)
    {
        try
        {
            return journey.Go(play, after);
        }
        catch (JourneyException failure)
        {
            throw new JourneyException($"{failure.Message}\n  A screenshot is in {play.Shoot("failed")}");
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

    /// <summary>Restarts the game as another process, so that nothing but its data remains.</summary>
    static int Restart(string data, string place)
    {
        var words = Environment.GetCommandLineArgs();
        var start = new ProcessStartInfo(Environment.ProcessPath!);
        // If started with "dotnet foothold.dll", the program is the first argument
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
            start.ArgumentList.Add(words[0]);
        foreach (var word in words[1..].Concat(["--data", data, "--resume", place]))
            start.ArgumentList.Add(word);
        using var next = Process.Start(start)!;
        next.WaitForExit();
        return next.ExitCode;
    }
}
