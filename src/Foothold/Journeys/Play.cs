using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>One journey's way through the game: steps move it on frame by frame and look at what there is.</summary>
sealed partial class Play : IDisposable
{
    /// <summary>How often a player looks whether something has happened.</summary>
    const double Glance = 0.1;

    readonly HeadlessGame game;
    readonly string shots;
    readonly Diary diary;

    public Play(HeadlessGame game, string shots, Diary diary)
    {
        this.game = game;
        this.shots = shots;
        this.diary = diary;
    }

    public World World => game.World;
    public GameClock Clock => game.Clock;

    /// <summary>Where the game's server runs, if it has one.</summary>
    public ServerRoom ServerRoom
    {
        get => field ?? throw new JourneyFailure("This game has no server.");
        set
        {
            field = value;
            game.LineIsQuiet = value.Agrees;
        }
    }

    /// <summary>How the last whole battle went, under the names that journeys have for it.</summary>
    public List<(string Name, int Value)> Fought { get; set; } = [];

    /// <summary>How the field looked at the end of the battle that is shown again.</summary>
    public List<string> Filmed { get; set; } = [];

    /// <summary>A step has closed the game; the next one finds it started anew.</summary>
    public bool HasQuit { get; private set; }

    public void Frame()
    {
        if (World.IsOver)
            throw new JourneyFailure("The game has ended.");
        if (neighboursLive && ServerRoom.Runs && Clock.Passed - lived >= TimeSpan.FromSeconds(1))
        {
            lived = Clock.Passed;
            ServerRoom.Server.Live();
        }
        try
        {
            game.Frame();
        }
        catch (TimeoutException hang)
        {
            throw new JourneyFailure(hang.Message);
        }
        CheckLog();
    }

    bool neighboursLive;
    TimeSpan lived;

    /// <param name="seconds">What passes at once: of the day, not of the game.</param>
    public void LetNeighboursLive(double seconds)
    {
        neighboursLive = true;
        for (var second = 0; second < seconds; second++)
        {
            Clock.Skip(TimeSpan.FromSeconds(1));
            Client.UserData.clientTime++;
            ServerRoom.Server.Live();
        }
    }

    /// <summary>Fails with the first error that the journey doesn't name.</summary>
    public void CheckLog()
    {
        if (diary.Error is { } error)
            throw new JourneyFailure($"The game logged an error: {error.Split('\n')[0].TrimEnd()}");
    }

    public void Wait(double seconds)
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(seconds); Clock.Passed < end; )
            Frame();
    }

    /// <summary>Plays on until the condition holds.</summary>
    public void Until(Condition condition, double seconds)
    {
        for (var end = Clock.Passed + TimeSpan.FromSeconds(seconds); !condition.Holds(this); Wait(Glance))
            if (Clock.Passed >= end)
                throw new JourneyFailure(condition.Instead(this));
    }

    /// <summary>Whether the game has written this into its log.</summary>
    public bool Logged(string text) => diary.Has(text);

    /// <summary>Keeps what a player sees now, and says where.</summary>
    public string Shoot(string name) => game.Save(Path.Combine(shots, $"{name}.png"));

    public void Quit()
    {
        World.Quit();
        HasQuit = true;
    }

    public void Dispose()
    {
        diary.Dispose();
        game.Dispose();
    }
}
