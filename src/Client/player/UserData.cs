namespace Foothold.Client;

/// <summary>
/// The one copy of the player's state: a tree filled by the login and patched by every answer. Each duty of this class has
/// a file of its own.
/// </summary>
public sealed partial class UserData : Component
{
    public delegate void dataComplete(WWWHelper.Res res);
    public delegate void SettingComplete();

    public static UserData? instance;
    public static ChatManager? chatManager;

    public static int account_idx = -1;
    public static int shard_no = -1;
    public static int shard_no_log = -1;
    public static int user_idx = -1;
    public static int clan_idx = -1;
    public static string nick = "";
    public static string tutorial_progress = "";

    /// <summary>The player's tree; null before the login and after a restart.</summary>
    public Json? data;
    public Json? changedData;

    /// <summary>Trees of a visited village, of a raid's target and of a campaign stage, with the same records.</summary>
    public Json? opponentData;
    public Json? pvpData;
    public Json? pveData;

    /// <summary>Sent with the login; no service fills it here.</summary>
    public static string push_token = "";

    /// <summary>Who attacked while the player was away.</summary>
    public static Json? defenceLog;

    public Dictionary<SpecBuilding.exType, int> refId = [];
    public float bonusPer;
    public double shield_end_time;
    public double exitTime;
    public int UserShieldGrade;
    public int UserLeagueGrade;
    public int uncheckedMailCounts;
    public int commandLevel;
    public int commandLv
    {
        get => commandLevel;
        set => commandLevel = value;
    }
}
