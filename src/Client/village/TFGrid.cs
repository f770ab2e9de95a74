namespace Foothold.Client;

/// <summary>The field of 52 x 52 cells and everything on it.</summary>
public sealed partial class TFGrid : Component
{
    public delegate void LoadInfoCallback();

    public static TFGrid? instance;

    /// <summary>Another player's village is visited.</summary>
    public bool isVisit;

    public void SetShipPosition() { }
}
