namespace Foothold.Client;

/// <summary>Ends a research without its answer.</summary>
public sealed partial class BuildingResearch
{
    /// <summary>The research is due at once. False when there is none.</summary>
    public bool CashCompleteResearch()
    {
        if (GetInfo()["act_state"].Int != ActState.Research)
            return false;
        GetInfo()["act_end"] = UserData.ServerTime();
        return true;
    }

    public void ForceCompleteResearch()
    {
        ProgressDelete();
        if (Home.isSelected)
            ShowMenu();
    }
}
