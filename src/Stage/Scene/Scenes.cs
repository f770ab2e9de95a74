namespace Foothold.Stage;

/// <summary>
/// The current scene, and the objects that survive it. A scene is prepared on another thread, then built at the start of a
/// frame in place of the old one.
/// </summary>
public sealed class Scenes
{
    readonly World world;
    readonly Dictionary<string, (Func<IProgress<float>, Task>? Prepare, Action Build)> known = [];
    readonly List<SceneObject> persistent = [];
    List<SceneObject> current = [];
    SceneLoad? next;

    internal Scenes(World world) => this.world = world;

    public string Current { get; private set; } = "";

    public event Action<string>? Changed;

    /// <summary>
    /// A scene could only be partly built. A handler should lead the player out of it; without one, the world ends with the
    /// error.
    /// </summary>
    public event Action<string>? Failed;

    public IEnumerable<SceneObject> Roots => persistent.Concat(current);
    internal List<SceneObject> RootsOfCurrent => current;

    internal List<SceneObject> RootsWith(SceneObject root) => persistent.Contains(root) ? persistent : current;

    /// <summary>Adds a scene. Prepare runs on another thread and mustn't create objects; build creates them.</summary>
    public void Add(string name, Action build, Func<IProgress<float>, Task>? prepare = null) => known.Add(name, (prepare, build));

    /// <summary>Replaces the scene at once.</summary>
    public void Load(string name)
    {
        var (prepare, build) = Find(name);
        prepare?.Invoke(new Progress<float>()).GetAwaiter().GetResult();
        Replace(name, build);
    }

    public SceneLoad LoadAsync(string name)
    {
        var (prepare, build) = Find(name);
        var load = new SceneLoad(() => Replace(name, build));
        load.Ready = prepare is null ? Task.CompletedTask : Task.Run(() => prepare(load));
        world.BackgroundTasks.Watch(load.Ready);
        return next = load;
    }

    internal void Persist(SceneObject root)
    {
        if (current.Remove(root))
            persistent.Add(root);
    }

    internal void Step()
    {
        if (next is not { } load || !load.IsReady || !load.MayShow)
            return;
        next = null;
        load.Finish();
    }

    (Func<IProgress<float>, Task>? Prepare, Action Build) Find(string name) =>
        known.TryGetValue(name, out var scene) ? scene : throw new ArgumentException($"There is no scene {name}.");

    void Replace(string name, Action build)
    {
        foreach (var root in current.ToArray())
            root.DestroyNow();
        current = [];
        Current = name;
        try
        {
            world.Build(() =>
            {
                build();
                return name;
            });
            Changed?.Invoke(name);
        }
        catch (Exception e) when (Failed is not null)
        {
            Log.Error($"The scene {name} could not be built", e);
            Failed(name);
        }
    }
}
