namespace Foothold.Client;

/// <summary>Something that was won.</summary>
public sealed class qz_resminimodule : Component
{
    public SceneObject text = null!;
    public SceneObject icon = null!;
    public SceneObject eventnoti = null!;
}
