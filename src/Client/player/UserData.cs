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

    // Who he is, as every request says it; -1 until the login
    public static int account_idx = -1;
    public static int shard_no = -1;
    public static int shard_no_log = -1;
    public static int user_idx = -1;
    public static int clan_idx = -1;
    public static string nick = "";

    /// <summary>The checkpoint of the tour that he has reached.</summary>
    public static string tutorial_progress = "";

    /// <summary>Sent with the login; no service fills it here.</summary>
    public static string push_token = "";

    /// <summary>Who attacked while the player was away.</summary>
    public static Json? defenceLog;

    /// <summary>The player's tree; null before the login and after a restart.</summary>
    public Json? data;

    /// <summary>The tree of a base that is visited, with the same records.</summary>
    public Json? opponentData;

    /// <summary>The same of a base that is raided.</summary>
    public Json? pvpData;

    /// <summary>The same of a campaign's stage.</summary>
    public Json? pveData;

    /// <summary>Server time at which his shield ends.</summary>
    public double shield_end_time;

    /// <summary>Raids that he has begun behind this shield: each one takes more off it.</summary>
    public int UserShieldGrade;

    /// <summary>His league; how much a raid takes depends on it.</summary>
    public int UserLeagueGrade;

    /// <summary>Letters with something in them that he hasn't taken yet.</summary>
    public int uncheckedMailCounts;

    /// <summary>Whether an account is the player's own. Nobody's is before the login.</summary>
    public static bool IsMe(int account) => instance.OrNone()?.data?["account_idx"].Int == account;

    /// <param name="milliseconds">Server time, as answers tell it.</param>
    public double SetUserShieldEndTime(double milliseconds) => shield_end_time = milliseconds / 1000;

    protected override void OnCreated()
    {
        if (instance.Exists())
            Log.Warning("A second UserData takes over: was the login scene loaded again?");
        instance = this;
        exitTime = TFUtil.Time();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
