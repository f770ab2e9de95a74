namespace Foothold.Client;

/// <summary>A star of a mission, and what it is given for.</summary>
public sealed class qz_missionitem : Component
{
    public SceneObject star = null!;
    public SceneObject text = null!;
}
