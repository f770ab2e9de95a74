namespace Foothold.Stage;

/// <summary>How to build an object tree. OnCreated runs for its components once the whole tree exists, still inside Make.</summary>
public sealed class Template(string path, Action<SceneObject> build)
{
    public string Path => path;

    /// <summary>The last part of the path, which becomes the object's name.</summary>
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Adds sample content, for showing the template on its own.</summary>
    public Action<SceneObject>? Sample { get; init; }

    public SceneObject Make(SceneObject? parent = null) =>
        (parent?.World ?? World.Current).Build(() =>
        {
            var made = new SceneObject(Name, parent);
            build(made);
            return made;
        });

    public T Make<T>(SceneObject? parent = null)
        where T : class => Make(parent).Require<T>();
}
