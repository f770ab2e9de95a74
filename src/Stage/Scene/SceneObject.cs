using System.Buffers;

namespace Foothold.Stage;

/// <summary>One object of the scene tree: a name, a place, children and the components that make it something.</summary>
public sealed partial class SceneObject : Thing
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    string name;
    string? tag;
    bool active = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        World = parent?.World ?? World.Current;
        this.name = name;
        Parent = parent;
        ActiveInTree = parent?.ActiveInTree ?? true;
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

    /// <summary>The template that this object was made from, if any.</summary>
    public Template? Template { get; internal set; }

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

    /// <summary>Own switch. An object is active in the tree when all objects above it are, too.</summary>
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

    /// <summary>Grows with every change of this object or of one below it that may ask for another layout.</summary>
    internal int Changes { get; private set; }

    internal void Change()
    {
        for (var at = this; at is not null; at = at.Parent)
            at.Changes++;
    }

    /// <summary>Adds a component. Created runs inside this call, after the given setting of its fields.</summary>
    public T Add<T>(Action<T>? set = null)
        where T : Component, new()
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"{Path} is destroyed: nothing can be added to it.");
        var component = new T { Object = this };
        components.Add(component);
        set?.Invoke(component);
        Change();
        World.Welcome(component);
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

    /// <summary>The component that must be there. A template that lost it is told so by name.</summary>
    public T Need<T>()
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

    /// <summary>
    /// From now on this object counts as none, and so does everything below it; it leaves its parent at once. Components hear
    /// of it at the end of the frame or step. Whoever destroys children in a loop walks a copy of the list.
    /// </summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Like Destroy, but the components hear of it inside this call.</summary>
    public void DestroyNow()
    {
        World.Destroy(this);
        World.Bury(this);
    }

    public void DestroyAfter(double seconds) => World.RoutinesOf(this).CallAfter(this, seconds, Destroy);

    internal void Forget(Component component)
    {
        components.Remove(component);
        Change();
    }

    void RefreshActive()
    {
        var now = active && (Parent?.ActiveInTree ?? true);
        if (now == ActiveInTree)
            return;
        ActiveInTree = now;
        ForAll(components, static component => component.Refresh());
        ForAll(children, static child => child.RefreshActive());
    }

    /// <summary>
    /// Goes through a copy: what hears of a change may change the list. Things of a pool come and go all the time, so it leaves no rubbish.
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
