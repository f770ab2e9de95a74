namespace Foothold.Client;

public sealed partial class qz_challengemanager
{
    /// <summary>Reads the goals now, instead of on first use.</summary>
    public static void Init() => SpecAchievement.GetSpec();
}
