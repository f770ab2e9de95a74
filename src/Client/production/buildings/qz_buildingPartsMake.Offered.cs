namespace Foothold.Client;

public sealed partial class qz_buildingPartsMake
{
    /// <summary>Updates the progress bar from the building's record.</summary>
    public void RefreshUIStatus() => CheckComplete();

    /// <summary>Replaces the progress bar, without announcing the part that it was for.</summary>
    public void ClearUI()
    {
        Work.Clear();
        RefreshUIStatus();
    }

    /// <summary>Updates the progress bar after a part was bought at once: the factory may still be making another one.</summary>
    public void MakePartsImmediately() => ClearUI();

    public void CancelPartsMake() => ClearUI();

    /// <summary>Announces the part that the server has just completed.</summary>
    public void ForceCompletePartsMake() => RefreshUIStatus();
}
