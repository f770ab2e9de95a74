namespace Foothold.Client;

/// <summary>
/// The one copy of the player's state: a tree filled by the login and patched by every answer. Each duty of this class has
/// a file of its own.
/// </summary>
public sealed partial class UserData : Component
{
    public delegate void dataComplete(WWWHelper.Res res);
    public delegate void SettingComplete();

    public static UserData? instance => World.The<UserData>();

    // Who he is, as every request says it; -1 until the login
    public static ref int account_idx => ref Session.Now.account;
    public static ref int shard_no => ref Session.Now.shard;
    public static ref int shard_no_log => ref Session.Now.logShard;
    public static ref int user_idx => ref Session.Now.user;
    public static ref int clan_idx => ref Session.Now.clan;
    public static ref string nick => ref Session.Now.nick;

    /// <summary>The checkpoint of the tour that he has reached.</summary>
    public static ref string tutorial_progress => ref Session.Now.tour;

    /// <summary>Sent with the login; no service fills it here.</summary>
    public static ref string push_token => ref Session.Now.pushToken;

    /// <summary>Who attacked while the player was away.</summary>
    public static ref Json? defenceLog => ref Session.Now.attacks;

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

    protected override void OnCreated() => exitTime = TFUtil.Time();
}
