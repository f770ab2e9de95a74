using System.Globalization;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>A journey in progress: steps advance the game frame by frame and look at what is there.</summary>
sealed partial class Play : IDisposable
{
    /// <summary>The seconds between two checks whether something has happened.</summary>
    const double CheckInterval = 0.1;

    readonly HeadlessGame game;
    readonly string shots;
    readonly LogCapture log;
    int faults;

    /// <summary>How many clicks the game has taken for the second one of a double click.</summary>
    int ignoredClicks;

    public Play(HeadlessGame game, string shots, LogCapture log)
    {
        this.game = game;
        this.shots = shots;
        this.log = log;
        World.Interface.ClickIgnored += place =>
        {
            if (World.Interface.At(place)?.Object.GetInParents<Control>() is null or Button)
                ignoredClicks++;
        };
    }

    /// <summary>For what the journey says on its way.</summary>
    public TextWriter Output { get; init; } = Console.Out;

    /// <summary>Ends the journey early.</summary>
    public CancellationToken Stop { get; init; }
    public World World => game.World;
    public ManualClock Clock => game.Clock;

    /// <summary>Where the game's server runs, if it has one.</summary>
    public JourneyServer Backend
    {
        get => field ?? throw new JourneyException("This game has no server.");
        set
        {
            field = value;
            game.IsConnectionQuiet = value.IsChatInSync;
        }
    }

    /// <summary>The results of the last whole battle, under the names that journeys use for them.</summary>
    public List<(string Name, int Value)> Fought { get; set; } = [];

    /// <summary>What the field looked like at the end of the battle being replayed.</summary>
    public List<string> RecordedBattle { get; set; } = [];

    /// <summary>Whether a step has closed the game. The next one finds it restarted.</summary>
    public bool HasQuit { get; private set; }

    public void Frame()
    {
        if (Stop.IsCancellationRequested)
            throw new JourneyException("The journey was stopped.");
        if (World.IsOver)
            throw new JourneyException("The game has ended.");
        if (neighboursLive && Backend.Runs && Clock.Passed - lived >= TimeSpan.FromSeconds(1))
        {
            lived = Clock.Passed;
            Backend.Server.Live();
        }
        try
        {
            game.Frame();
        }
        catch (TimeoutException hang)
        {
            throw new JourneyException(hang.Message);
        }
        CheckLog();
        FramePassed?.Invoke();
    }

    /// <summary>Raised after each frame of the game.</summary>
    public event Action? FramePassed;

    bool neighboursLive;
    TimeSpan lived;

    /// <param name="seconds">How much time to skip: time of day, not game time.</param>
    public void LetNeighboursLive(double seconds)
    {
        neighboursLive = true;
        for (var second = 0; second < seconds; second++)
        {
            Skip(TimeSpan.FromSeconds(1));
            Backend.Server.Live();
        }
    }

    public void PauseNeighbours() => neighboursLive = false;

    /// <summary>Skips the time of day, not game time: nobody has been idle. Game and server know at once.</summary>
    public void Skip(TimeSpan time)
    {
        Clock.Skip(time);
        Client.UserData.clientTime += time.TotalSeconds;
    }

    /// <summary>Minimises the window for this long.</summary>
    public void Minimise(TimeSpan time)
    {
        World.Input.ReleaseAll();
        World.Pause(true);
        for (var end = Clock.Passed + time; Clock.Passed < end; )
            if (World.IsAsleep)
                Clock.Advance(end - Clock.Passed);
            else
                Frame();
        World.Pause(false);
        Frame();
    }

    /// <summary>Fails on the first error that the journey doesn't expect.</summary>
    public void CheckLog()
    {
        if (log.Error is { } error)
            throw new JourneyException($"The game logged an error: {error.Split('\n')[0].TrimEnd()}");
    }

    /// <summary>Reports a fault after which the journey can go on. In the end, it fails all the same.</summary>
    public void Report(string fault)
    {
        Output.WriteLine(fault);
        faults++;
    }

    /// <summary>Fails if there were faults on the way.</summary>
    public void CheckFaults()
    {
        if (faults > 0)
            throw new JourneyException($"Faults on the way: {faults.ToString(CultureInfo.InvariantCulture)}. They are above.");
    }

    public void Wait(double seconds)
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(seconds); Clock.Passed < end; )
            Frame();
    }

    /// <summary>Plays on until the condition holds.</summary>
    public void Until(Condition condition, double seconds)
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(seconds); !condition.Holds(this); Wait(CheckInterval))
            if (Clock.Passed >= end)
                throw new JourneyException(condition.Instead(this));
    }

    /// <summary>How many times the game has written this into its log.</summary>
    public int Logged(string text) => log.Count(text);

    /// <summary>Saves a picture of what a player sees now, and returns its path.</summary>
    public string Shoot(string name) => game.Save(Path.Combine(shots, $"{name}.png"));

    public void Quit()
    {
        World.Quit();
        HasQuit = true;
    }

    /// <summary>Closes the window like a player. The game may have something to finish first.</summary>
    /// <param name="answer">What the player presses if the game has a question.</param>
    public void Close(Target? answer = null)
    {
        World.Close();
        if (answer is not null)
            PressSoon(answer);
        WaitForEnd();
    }

    /// <summary>Ends the game like a system that shuts down.</summary>
    public void ShutDown()
    {
        World.ShutDown();
        WaitForEnd();
    }

    void WaitForEnd()
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(MaxPatience); !World.IsOver; Frame())
            if (Clock.Passed >= end)
                throw new JourneyException("The game doesn't end.");
        HasQuit = true;
    }

    /// <summary>Closes the window like a player who can't wait: first with a double click, which counts once.</summary>
    public void CloseTwice()
    {
        World.Close();
        Frame();
        World.Close();
        if (World.IsOver)
            throw new JourneyException("A double click ends the game at once.");
        Wait(1);
        World.Close();
        if (!World.IsOver)
            throw new JourneyException("The game doesn't end.");
        HasQuit = true;
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }
}
