namespace Foothold.Client;

/// <summary>A part that something is made of, and how many of it.</summary>
public sealed class qz_needpartsitem : Component
{
    public SceneObject icon = null!;
    public SceneObject text = null!;
}
