namespace Foothold.Client;

/// <summary>What a battle asks for, and whether it is done.</summary>
public sealed class qz_missionlistitem : Component
{
    public SceneObject missionText = null!;
    public SceneObject missionAchieved = null!;
}
