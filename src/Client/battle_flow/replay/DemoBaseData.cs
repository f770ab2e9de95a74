namespace Foothold.Client;

/// <summary>What stands at the head of a recorded battle.</summary>
public sealed class DemoBaseData
{
    public string recordFileName = "", demoSceneName = "";
    public float recordEndTime;
    /// <summary>Who fought, and how it ended, as a JSON text.</summary>
    public string battleData = "";
}
