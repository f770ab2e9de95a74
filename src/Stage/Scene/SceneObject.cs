using System.Buffers;

namespace Foothold.Stage;

/// <summary>An object in the scene tree. Its components decide what it looks like and does.</summary>
public sealed partial class SceneObject : Thing
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    string name;
    string? tag;
    bool active = true;

    /// <summary>Whether the components believe that the object is active in the tree.</summary>
    bool wasTold;

    public SceneObject(string name, SceneObject? parent = null)
    {
        World = parent?.World ?? World.Current;
        this.name = name;
        Parent = parent;
        ActiveInTree = wasTold = parent?.ActiveInTree ?? true;
        Layer = parent?.Layer ?? 0;
        (parent?.children ?? World.Scenes.RootsOfCurrent).Add(this);
        World.Names.Add(name, this);
        parent?.Change();
    }

    public World World { get; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public int Layer { get; set; }

    public string Name
    {
        get => name;
        set
        {
            World.Names.Remove(name, this);
            name = value;
            World.Names.Add(name, this);
        }
    }

    public string? Tag
    {
        get => tag;
        set
        {
            if (tag is not null)
                World.Tags.Remove(tag, this);
            tag = value;
            if (tag is not null)
                World.Tags.Add(tag, this);
        }
    }

    /// <summary>The object's own switch. It is active in the tree only if all objects above it are, too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed)
                return;
            active = value;
            Change();
            RefreshActive();
        }
    }

    public bool ActiveInTree { get; private set; }

    /// <summary>Increases with every change of this object or of one below it that may affect the layout.</summary>
    internal int ChangeCount { get; private set; }

    internal void Change()
    {
        for (var at = this; at is not null; at = at.Parent)
            at.ChangeCount++;
    }

    /// <summary>Adds a component. The given action sets its fields; then OnCreated runs, still inside this call.</summary>
    public T Add<T>(Action<T>? set = null)
        where T : Component, new()
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{Path} is destroyed: nothing can be added to it.");
        var component = new T { Object = this };
        components.Add(component);
        set?.Invoke(component);
        Change();
        World.CreateOrDelay(component);
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T match)
                return match;
        return null;
    }

    /// <summary>A required component. If the template lacks it, the exception names it.</summary>
    public T Require<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}.");

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetInParents<T>()
        where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } match)
                return match;
        return null;
    }

    /// <summary>All components of this kind on this object and below, parents before children.</summary>
    public IEnumerable<T> GetInChildren<T>(bool alsoInactive = false)
        where T : class
    {
        var ahead = new Stack<SceneObject>();
        ahead.Push(this);
        while (ahead.TryPop(out var at))
        {
            if (!alsoInactive && !at.ActiveInTree)
                continue;
            foreach (var component in at.components)
                if (component is T match)
                    yield return match;
            for (var i = at.children.Count - 1; i >= 0; i--)
                ahead.Push(at.children[i]);
        }
    }

    /// <summary>Adds all components of this kind on this object and below to a list: GetInChildren without garbage.</summary>
    public void AddInChildren<T>(List<T> found)
        where T : class
    {
        if (!ActiveInTree)
            return;
        foreach (var component in components)
            if (component is T match)
                found.Add(match);
        foreach (var child in children)
            child.AddInChildren(found);
    }

    /// <summary>
    /// Destroys the object: from now on it and everything below it count as null, and it leaves its parent at once. Components
    /// are notified at the end of the frame or step. To destroy children in a loop, iterate over a copy of the list.
    /// </summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Like Destroy, but the components are notified inside this call.</summary>
    public void DestroyNow()
    {
        World.Destroy(this);
        World.NotifyNow(this);
    }

    public void DestroyAfter(double seconds) => World.RoutinesOf(this).CallAfter(this, seconds, Destroy);

    internal void Forget(Component component)
    {
        components.Remove(component);
        Change();
    }

    /// <summary>
    /// Updates the object and everything below it before any component is told: a callback may look at the rest of the tree, or measure
    /// it.
    /// </summary>
    void RefreshActive()
    {
        UpdateActive();
        TellComponents();
    }

    void UpdateActive()
    {
        var now = active && (Parent?.ActiveInTree ?? true);
        if (now == ActiveInTree)
            return;
        ActiveInTree = now;
        foreach (var child in children)
            child.UpdateActive();
    }

    void TellComponents()
    {
        if (wasTold == ActiveInTree)
            return;
        wasTold = ActiveInTree;
        ForAll(components, static component => component.Refresh());
        ForAll(children, static child => child.TellComponents());
    }

    /// <summary>
    /// Iterates over a copy, because the callbacks may change the list. Pooled objects do this all the time, so it creates no
    /// garbage.
    /// </summary>
    static void ForAll<T>(List<T> list, Action<T> tell)
    {
        var count = list.Count;
        if (count == 0)
            return;
        var copy = ArrayPool<T>.Shared.Rent(count);
        list.CopyTo(copy);
        for (var i = 0; i < count; i++)
            tell(copy[i]);
        ArrayPool<T>.Shared.Return(copy, clearArray: true);
    }

    public override string ToString() => Path;
}
