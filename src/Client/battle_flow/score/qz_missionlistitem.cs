namespace Foothold.Client;

/// <summary>The line of a mission, and the star that shows whether it is completed.</summary>
public sealed class qz_missionlistitem : Component
{
    public SceneObject missionText = null!;
    public SceneObject missionAchieved = null!;
}
