using System.Diagnostics;
using System.Globalization;
using Foothold.Client;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Plays one journey from an empty data folder to its end, over as many starts of the game as it wants.</summary>
static class JourneyRun
{
    const int Failed = 1;

    /// <summary>All journeys are made on one machine, as far as the game can tell.</summary>
    static readonly string SameDevice = new('7', 32);

    public static int Play(Options asked, string file)
    {
        if (!File.Exists(file))
            throw new Trouble($"There is no journey {file}.");
        // Read before anything is written: a slip in the text leaves no folder behind that the next attempt would refuse
        if (Read(file) is not { } journey)
            return Failed;
        var passing = asked.Data is null ? Directory.CreateTempSubdirectory("foothold-journey-") : null;
        try
        {
            var data = Folders.Data(passing?.FullName ?? asked.Data);
            if (asked.Resume is null)
            {
                if (Directory.EnumerateFileSystemEntries(data.Path).Any())
                    throw new Trouble($"A journey begins with an empty data folder, and {data.Path} isn't.");
                data.Write(data.Place(Settings.DeviceFile), SameDevice);
            }
            return Play(asked, journey, data);
        }
        finally
        {
            passing?.Delete(recursive: true);
        }
    }

    static Journey? Read(string file)
    {
        try
        {
            return new(Path.GetFileName(file), File.ReadLines(file), Language());
        }
        catch (JourneyFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            return null;
        }
    }

    static int Play(Options asked, Journey journey, DataFolder data)
    {
        var name = Path.GetFileNameWithoutExtension(journey.Name);
        try
        {
            if (Begin(asked, journey, data, asked.Shots ?? Path.Combine("out", "shots", name)) is { } place)
                return GoOn(data.Path, place);
        }
        catch (JourneyFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            return Failed;
        }
        Console.WriteLine($"{name} has arrived");
        return 0;
    }

    /// <summary>Says where the journey goes on when it has quit the game. By then that game has kept everything and is gone.</summary>
    static string? Begin(Options asked, Journey journey, DataFolder data, string shots)
    {
        using var diary = new Diary(journey.ExpectedErrors);
        using var play = new Play(new(asked, data, asked.Resume?.Seconds ?? 0), shots, diary);
        using var ending = new Ending(play.World);
        using var room = play.ServerRoom = new(data, play.Clock);
        if (asked.Language is { } spoken)
            GameSteps.Speak(play.World, spoken);
        Game.Begin(play.World, room.Address, room.News);
        return Go(journey, play, asked.Resume?.Line ?? 0) is { } quitAt
            ? string.Create(CultureInfo.InvariantCulture, $"{quitAt}@{(asked.Resume?.Seconds ?? 0) + play.Clock.SinceStart.TotalSeconds}")
            : null;
    }

    static int? Go(Journey journey, Play play, int after)
    {
        try
        {
            return journey.Go(play, after);
        }
        catch (JourneyFailure failure)
        {
            throw new JourneyFailure($"{failure.Message}\n  What was seen then is in {play.Shoot("failed")}");
        }
    }

    /// <summary>All that journeys can say. A part of the game that has words of its own adds them here.</summary>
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
        TourSteps.Add(words);
        return words;
    }

    /// <summary>A game that starts anew is another process: nothing but its data is left of the last one.</summary>
    static int GoOn(string data, string place)
    {
        var words = Environment.GetCommandLineArgs();
        var start = new ProcessStartInfo(Environment.ProcessPath!);
        // Started by way of "dotnet foothold.dll", the program is the first argument
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
            start.ArgumentList.Add(words[0]);
        foreach (var word in words[1..].Concat(["--data", data, "--resume", place]))
            start.ArgumentList.Add(word);
        using var next = Process.Start(start)!;
        next.WaitForExit();
        return next.ExitCode;
    }
}
