namespace Foothold.Client;

public sealed partial class UserData
{
    /// <summary>Forgets the films already watched towards the next crate, after that crate was collected.</summary>
    public void ResetAccumulateCount(int admob_type)
    {
        if (adsData is not null)
            adsData[admob_type]["watch_cnt"] = 0;
    }
}
