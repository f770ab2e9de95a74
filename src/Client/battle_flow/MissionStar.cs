namespace Foothold.Client;

/// <summary>The stars that a battle has brought so far.</summary>
public sealed partial class MissionStar : Component
{
    public static MissionStar? instance;

    public SceneObject[] star = [];

    public static int GetStarCount() => 0;
    public void SetStar() { }
}
