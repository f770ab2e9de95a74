namespace Foothold.Stage;

/// <summary>
/// Everything of one running game: the scene tree, its clock and whatever works on the tree. It lives on one thread; the
/// world made last on a thread is the current one there.
/// </summary>
public sealed partial class World : IDisposable
{
    [ThreadStatic]
    static World? current;

    readonly Round physicsSteps;
    readonly Round frames;
    readonly Round lateFrames;
    readonly Round pauses;
    readonly Round resumptions;
    readonly Routines routines;
    readonly Routines steadyRoutines;
    readonly Queue<Component> newcomers = [];

    /// <summary>A data folder that goes with this world.</summary>
    readonly DirectoryInfo? passing;
    readonly List<Thing> dead = [];
    List<Component>? unborn;

    /// <param name="data">Where the game keeps its things; without one a folder that nobody else uses.</param>
    public World(Clock? clock = null, DataFolder? data = null)
    {
        current = this;
        passing = data is null ? Directory.CreateTempSubdirectory("world-") : null;
        Data = data ?? new(passing!.FullName);
        Settings = new(Data);
        Clock = clock ?? new(TimeProvider.System);
        routines = new(this, areSteady: false);
        steadyRoutines = new(this, areSteady: true);
        Scenes = new(this);
        Tweens = new(this);
        Space = new();
        Walkers = new();
        Interface = new(this);
        Sounds = new(this);
        Transfers = new(this);
        Line = new(this);
        Gallery = new(this);
        Scenes.Changed += _ =>
        {
            Sprites.Turn();
            // Whoever was building a field is gone
            Clock.HoldsSteps = false;
        };
        physicsSteps = new(this, Moments.PhysicsStep);
        frames = new(this, Moments.Frame);
        lateFrames = new(this, Moments.LateFrame);
        pauses = new(this, Moments.Paused);
        resumptions = new(this, Moments.Resumed);
    }

    /// <summary>The world that this thread plays; a thread that only works for one has none.</summary>
    public static World? Here => current;

    public static World Current => current ?? throw new InvalidOperationException("No world on this thread: make one before its objects.");

    public Clock Clock { get; }
    public Scenes Scenes { get; }
    public Tweens Tweens { get; }
    public Space Space { get; }
    public Walkers Walkers { get; }
    public Interface Interface { get; }
    public Sounds Sounds { get; }
    public Transfers Transfers { get; }

    /// <summary>The way to other players.</summary>
    public SocketLine Line { get; }

    public Chores Chores { get; } = new();
    public DataFolder Data { get; }
    public Settings Settings { get; }

    /// <summary>The pictures of things. The program opens the book; without one, everything looks like a question mark.</summary>
    public SpriteBook Sprites { get; set; } = new();

    public Templates Templates { get; } = new();
    public Input Input { get; } = new();

    /// <summary>The player's language. Labels follow it at once.</summary>
    public Language Language { get; set; } = Language.Of("en");

    /// <summary>Width and height of the picture in pixels.</summary>
    public Vector2 ScreenSize { get; set; } = new(1920, 1080);

    internal Gallery Gallery { get; }
    internal Register Names { get; } = new();
    internal Register Tags { get; } = new();

    /// <summary>
    /// Chance that decides something. What begins with the same seed and sees the same input goes the same way, on any machine.
    /// </summary>
    public Dice Dice { get; private set; } = new(1);

    /// <summary>Chance that is only seen or heard. Drawing more of it never changes what happens.</summary>
    public Dice Effects { get; } = new(2);

    /// <summary>
    /// Where new seeds come from. Each start of the game sets its own; without one the first, second and third are always the same.
    /// </summary>
    public Dice Seeds { get; set; } = new(3);

    /// <summary>What Dice began with.</summary>
    public int Seed { get; private set; } = 1;

    /// <summary>What Dice will begin with the next time, if somebody wants to see again what he has seen.</summary>
    public int? NextSeed { get; set; }

    /// <summary>Begins chance anew, so that nothing before has a say in what comes.</summary>
    public void Shuffle()
    {
        Seed = NextSeed ?? Seeds.Between(0, int.MaxValue);
        NextSeed = null;
        Dice = new(Seed);
        Walkers.Forget();
    }

    /// <summary>One frame, with as many physics steps as game time asks for.</summary>
    public void Advance(double seconds)
    {
        current = this;
        Clock.BeginFrame(seconds);
        Input.BeginFrame();
        Transfers.HandOver();
        Line.HandOver();
        Scenes.Step();
        StartNewcomers();
        while (Clock.TakeStep())
            Step();
        Interface.Listen();
        frames.Call();
        routines.Step();
        Tweens.Step();
        lateFrames.Call();
        Interface.Arrange();
        routines.End();
        BuryDead();
        Interface.Finish();
        Sounds.Step();
        Settings.Keep();
        Chores.Forget();
    }

    /// <summary>All that decides something happens here: the same steps give the same battle, however many of them a frame has.</summary>
    void Step()
    {
        Walkers.Step((float)Clock.Step);
        physicsSteps.Call();
        StartNewcomers();
        steadyRoutines.Step();
        Tweens.Step(steady: true);
        steadyRoutines.End();
        BuryDead();
        StartNewcomers();
    }

    internal Routines RoutinesOf(Thing owner) => owner is ISteady ? steadyRoutines : routines;

    /// <summary>Seen where nothing is.</summary>
    public SKColor Background { get; set; } = SKColors.Black;

    /// <summary>Only reads: the same world gives the same picture as often as it is drawn.</summary>
    public void Draw(SKCanvas canvas)
    {
        DrawField(canvas);
        Interface.Draw(canvas);
    }

    internal void DrawField(SKCanvas canvas, Patches? patches = null)
    {
        canvas.Clear(Background);
        Gallery.Draw(canvas, patches);
    }

    public void Dispose()
    {
        foreach (var root in Scenes.Roots.ToArray())
            root.Destroy();
        BuryDead();
        Interface.Dispose();
        Gallery.Dispose();
        Sprites.Dispose();
        Settings.Flush();
        Transfers.Dispose();
        Line.Dispose();
        passing?.Delete(recursive: true);
        if (current == this)
            current = null;
    }
}
