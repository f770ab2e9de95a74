namespace Foothold.Client;

/// <summary>The launch scene, which is also the way back from everything that can't go on.</summary>
public sealed partial class GameIntro : Component
{
    /// <summary>Language of a player who never chose one.</summary>
    public static string s_forceInstallLanguage = "";
    /// <summary>Language when the device speaks one that we don't.</summary>
    public static string s_fallbackLanguage = "en";
}
