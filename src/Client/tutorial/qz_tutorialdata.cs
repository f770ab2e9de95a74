namespace Foothold.Client;

/// <summary>What the opening battle is played with.</summary>
public sealed partial class qz_tutorialdata : Component
{
    public static qz_tutorialdata? _instance;
    public static qz_tutorialdata? instance => _instance.OrNone();
    public static bool playIntro;

    public Json introStage = "";
    public Json? introMyShip;
    public int[] introShipArrange = new int[4];

    public void SetShips() { }
}
