namespace Foothold.Stage;

/// <summary>Where the object hangs, and what hangs on it.</summary>
public sealed partial class SceneObject
{
    /// <summary>From the root down, as Find takes it: "/UIRoot/Popup/BtnClose".</summary>
    public string Path => $"{Parent?.Path}/{name}";

    /// <summary>The place among its siblings, which is also the order of drawing.</summary>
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

    /// <summary>A child by name, or by a path such as "Window/BtnClose"; inactive ones are found, too.</summary>
    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (var part in path.Split('/'))
            at = at?.children.Find(child => child.name == part);
        return at;
    }

    /// <summary>The child that must be there. A template that lost it is told so by name.</summary>
    public SceneObject NeedChild(string path) => Child(path) ?? throw new InvalidOperationException($"{Path} has no child {path}.");

    /// <summary>Hangs the object under another one, or makes it a root of the scene; it becomes the last child.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{Path} can't hang below itself.");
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

    /// <summary>Lets this root object live through scene changes.</summary>
    public void Persist() => World.Scenes.Persist(this);

    public void SetLayer(int layer, bool alsoBelow = true)
    {
        Layer = layer;
        if (!alsoBelow)
            return;
        foreach (var child in children)
            child.SetLayer(layer);
    }

    public IEnumerable<SceneObject> WithAllBelow()
    {
        yield return this;
        foreach (var child in children)
        foreach (var below in child.WithAllBelow())
            yield return below;
    }

    internal void LeaveParent()
    {
        Siblings.Remove(this);
        Parent?.Change();
    }

    List<SceneObject> Siblings => Parent?.children ?? World.Scenes.RootsWith(this);
}
