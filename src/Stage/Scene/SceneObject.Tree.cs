namespace Foothold.Stage;

/// <summary>The object's parent and children.</summary>
public sealed partial class SceneObject
{
    /// <summary>The names from the root down to this object, in the form that Find expects: "/UIRoot/Popup/BtnClose".</summary>
    public string Path => $"{Parent?.Path}/{name}";

    /// <summary>The index among its siblings, which is also the drawing order.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Change();
        }
    }

    public SceneObject this[int child] => children[child];

    /// <summary>A child by name, or by a path such as "Window/BtnClose"; inactive ones are included.</summary>
    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (var part in path.Split('/'))
            at = at?.children.Find(child => child.name == part);
        return at;
    }

    /// <summary>A required child. If the template lacks it, the exception names it.</summary>
    public SceneObject RequireChild(string path) => Child(path) ?? throw new InvalidOperationException($"{Path} has no child {path}.");

    /// <summary>Moves the object under another one, or makes it a root of the scene; it becomes the last child.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{Path} can't be its own parent.");
        var position = Position;
        var rotation = Rotation;
        var size = WorldScale;
        LeaveParent();
        Parent = parent;
        (parent?.children ?? World.Scenes.RootsOfCurrent).Add(this);
        Change();
        Moved();
        if (keepWorldPlace)
        {
            Position = position;
            Rotation = rotation;
            var above = parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Part(size.X, above.X), Part(size.Y, above.Y), Part(size.Z, above.Z));
        }
        RefreshActive();

        static float Part(float size, float above) => above == 0 ? size : size / above;
    }

    /// <summary>Keeps this root object through changes of scene.</summary>
    public void Persist() => World.Scenes.Persist(this);

    public void SetLayer(int layer, bool alsoBelow = true)
    {
        Layer = layer;
        if (!alsoBelow)
            return;
        foreach (var child in children)
            child.SetLayer(layer);
    }

    public IEnumerable<SceneObject> SelfAndDescendants()
    {
        yield return this;
        foreach (var child in children)
        foreach (var below in child.SelfAndDescendants())
            yield return below;
    }

    internal void LeaveParent()
    {
        Siblings.Remove(this);
        Parent?.Change();
    }

    List<SceneObject> Siblings => Parent?.children ?? World.Scenes.RootsWith(this);
}
