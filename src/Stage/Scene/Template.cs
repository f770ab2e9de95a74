namespace Foothold.Stage;

/// <summary>How an object tree is built. Its parts are created after all of them stand, still inside Make.</summary>
public sealed class Template(string path, Action<SceneObject> build)
{
    public string Path => path;

    /// <summary>The last part of the path, which is also the name of what is made.</summary>
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Fills what was made with something to look at, for whoever wants to see the template alone.</summary>
    public Action<SceneObject>? Sample { get; init; }

    public SceneObject Make(SceneObject? parent = null) =>
        (parent?.World ?? World.Current).Build(() =>
        {
            var made = new SceneObject(Name, parent) { Template = this };
            build(made);
            return made;
        });

    public T Make<T>(SceneObject? parent = null)
        where T : class => Make(parent).Need<T>();
}
