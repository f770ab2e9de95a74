namespace Foothold.Client;

/// <summary>Where the player picks a place for something new.</summary>
public sealed partial class BuildingEditMode : Component
{
    public static void RefreshWorkerUI() { }
}
