namespace Foothold.Stage;

/// <summary>
/// Everything belonging to one running game: the scene tree, its clock and everything that works on the tree. It belongs to
/// one thread; the world created last on a thread is the current one there.
/// </summary>
public sealed partial class World : IDisposable
{
    [ThreadStatic]
    static World? current;

    readonly EventListeners physicsSteps;
    readonly EventListeners frames;
    readonly EventListeners lateFrames;
    readonly EventListeners pauses;
    readonly EventListeners resumptions;
    readonly Routines routines;
    readonly Routines fixedStepRoutines;
    readonly Queue<Component> newcomers = [];

    /// <summary>A temporary data folder, deleted with this world.</summary>
    readonly DirectoryInfo? temporaryData;
    readonly List<Thing> destroyed = [];
    List<Component>? unborn;

    /// <param name="data">The game's data folder; by default a temporary one.</param>
    public World(Clock? clock = null, DataFolder? data = null)
    {
        current = this;
        temporaryData = data is null ? Directory.CreateTempSubdirectory("world-") : null;
        Data = data ?? new(temporaryData!.FullName);
        Settings = new(Data);
        Clock = clock ?? new(TimeProvider.System);
        routines = new(this, areFixedSteps: false);
        fixedStepRoutines = new(this, areFixedSteps: true);
        Scenes = new(this);
        Tweens = new(this);
        Space = new();
        Interface = new(this);
        Sounds = new(this);
        Transfers = new(this);
        Connection = new(this);
        CameraSystem = new(this);
        Scenes.Changed += _ =>
        {
            Sprites.ChangeScene();
            // If a field was being built, that has been abandoned
            Clock.AreStepsPaused = false;
        };
        physicsSteps = new(this, LifecycleEvents.PhysicsStep);
        frames = new(this, LifecycleEvents.Frame);
        lateFrames = new(this, LifecycleEvents.LateFrame);
        pauses = new(this, LifecycleEvents.Paused);
        resumptions = new(this, LifecycleEvents.Resumed);
    }

    /// <summary>The world that runs on this thread; null on worker threads.</summary>
    public static World? Here => current;

    public static World Current => current ?? throw new InvalidOperationException("No world on this thread: make one before its objects.");

    public Clock Clock { get; }
    public Scenes Scenes { get; }
    public Tweens Tweens { get; }
    public Space Space { get; }

    /// <summary>
    /// Everybody walking on the field. The game replaces this before anything is there, to set the field's position and size.
    /// </summary>
    public Walkers Walkers { get; set; } = new(0, 0, 64);

    public Interface Interface { get; }
    public Sounds Sounds { get; }
    public Transfers Transfers { get; }

    /// <summary>The connection to other players.</summary>
    public ServerConnection Connection { get; }

    public BackgroundTasks BackgroundTasks { get; } = new();
    public DataFolder Data { get; }
    public Settings Settings { get; }

    /// <summary>The sprites. The program loads them; until then, everything looks like a question mark.</summary>
    public SpriteBook Sprites { get; set; } = new();

    public Templates Templates { get; } = new();
    public Input Input { get; } = new();

    /// <summary>The player's language. Labels follow it at once.</summary>
    public Language Language { get; set; } = Language.Of("en");

    /// <summary>Width and height of the picture in pixels.</summary>
    public Vector2 ScreenSize { get; set; } = new(1920, 1080);

    internal CameraSystem CameraSystem { get; }
    internal ObjectIndex Names { get; } = new();
    internal ObjectIndex Tags { get; } = new();

    /// <summary>
    /// Random numbers that affect the game. With the same seed and the same input, everything happens the same way, on any
    /// machine.
    /// </summary>
    public Dice Dice { get; private set; } = new(1);

    /// <summary>Random numbers for sights and sounds. Using more of them never changes what happens.</summary>
    public Dice CosmeticDice { get; set; } = new(2);

    /// <summary>
    /// The source of new seeds. Each start of the game sets its own; otherwise the first, second and third seed are always the
    /// same.
    /// </summary>
    public Dice Seeds { get; set; } = new(3);

    /// <summary>The seed with which Dice began.</summary>
    public int Seed { get; private set; } = 1;

    /// <summary>The next seed for Dice, for repeating a battle exactly.</summary>
    public int? NextSeed { get; set; }

    /// <summary>Reseeds the random numbers, so that nothing before this affects what follows.</summary>
    public void Reseed()
    {
        Seed = NextSeed ?? Seeds.Between(0, int.MaxValue);
        NextSeed = null;
        Dice = new(Seed);
        Walkers.Forget();
    }

    /// <summary>Runs one frame, with as many physics steps as game time requires.</summary>
    public void Advance(double seconds)
    {
        current = this;
        Clock.BeginFrame(seconds);
        HandleShutdown();
        Input.BeginFrame();
        Transfers.HandOver();
        Connection.HandOver();
        Scenes.Step();
        StartNewcomers();
        while (Clock.TakeStep())
            Step();
        Interface.HandleInput();
        StartOpened();
        frames.Call();
        routines.Step();
        Tweens.Step();
        lateFrames.Call();
        StartOpened();
        Interface.Arrange();
        routines.End();
        NotifyDestroyed();
        Interface.Finish();
        Sounds.Step();
        Settings.SaveIfChanged();
        BackgroundTasks.Forget();
    }

    /// <summary>
    /// Starts what the player or the game has just opened, before it is drawn: many windows fill themselves when they start, and may
    /// need their size for that.
    /// </summary>
    void StartOpened()
    {
        if (newcomers.Count == 0)
            return;
        Interface.Arrange();
        StartNewcomers();
    }

    /// <summary>
    /// Everything that affects the game happens here: the same steps give the same battle, however many of them there are per
    /// frame.
    /// </summary>
    void Step()
    {
        Walkers.Step((float)Clock.Step);
        physicsSteps.Call();
        StartNewcomers();
        fixedStepRoutines.Step();
        Tweens.Step(isFixedStep: true);
        fixedStepRoutines.End();
        NotifyDestroyed();
        StartNewcomers();
    }

    internal Routines RoutinesOf(Thing owner) => owner is IFixedStep ? fixedStepRoutines : routines;

    /// <summary>The colour where there is nothing to see.</summary>
    public SKColor Background { get; set; } = SKColors.Black;

    /// <summary>Draws the world without changing it: drawing it again gives the same picture.</summary>
    public void Draw(SKCanvas canvas)
    {
        DrawField(canvas);
        Interface.Draw(canvas);
    }

    internal void DrawField(SKCanvas canvas, DirtyRegions? regions = null)
    {
        canvas.Clear(Background);
        CameraSystem.Draw(canvas, regions);
    }

    public void Dispose()
    {
        foreach (var root in Scenes.Roots.ToArray())
            root.Destroy();
        NotifyDestroyed();
        Interface.Dispose();
        CameraSystem.Dispose();
        Sprites.Dispose();
        Settings.Flush();
        Transfers.Dispose();
        Connection.Dispose();
        temporaryData?.Delete(recursive: true);
        if (current == this)
            current = null;
    }
}
