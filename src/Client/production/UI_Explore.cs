namespace Foothold.Client;

/// <summary>Sends a freighter on a voyage.</summary>
public sealed partial class UI_Explore : Component
{
    /// <summary>The dock that it leaves from.</summary>
    public Building? dock;

    public void Init(Building dock) => this.dock = dock;
}
