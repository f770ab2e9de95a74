namespace Foothold.Client;

/// <summary>
/// The only copy of the player's state: a tree filled by the login and updated by every answer. Each responsibility of this class
/// has its own file.
/// </summary>
public sealed partial class UserData : Component
{
    sealed class SessionState
    {
        public Action<IReadOnlySet<string>>? Merged;
        public int account_idx;
        public int shard_no;
        public int shard_no_log;
        public int user_idx;
        public int clan_idx = -1;
        public string nick = "";
        public string tutorial_progress = "";
        public string push_token = "";
        public Json? defenceLog;
        public readonly HashSet<int> unknownRows = [];
        public readonly Queue<LazyNetworkEntity> lneQ = [];
        public LazyNetworkEntity? underWay;
        public Departure? departure;
    }

    public delegate void dataComplete(WWWHelper.Res res);
    public delegate void SettingComplete();

    public static UserData? instance => World.The<UserData>();

    // The player's identity, sent with every request; -1 until the login
    public static ref int account_idx => ref Session.Now.Of<SessionState>().account_idx;
    public static ref int shard_no => ref Session.Now.Of<SessionState>().shard_no;
    public static ref int shard_no_log => ref Session.Now.Of<SessionState>().shard_no_log;
    public static ref int user_idx => ref Session.Now.Of<SessionState>().user_idx;
    public static ref int clan_idx => ref Session.Now.Of<SessionState>().clan_idx;
    public static ref string nick => ref Session.Now.Of<SessionState>().nick;

    /// <summary>The tutorial checkpoint that the player has reached.</summary>
    public static ref string tutorial_progress => ref Session.Now.Of<SessionState>().tutorial_progress;

    /// <summary>The address for push messages, sent with the login. On desktops it stays empty.</summary>
    public static ref string push_token => ref Session.Now.Of<SessionState>().push_token;

    /// <summary>The attacks on the player's base while they were away.</summary>
    public static ref Json? defenceLog => ref Session.Now.Of<SessionState>().defenceLog;

    /// <summary>The player's tree; null before the login and after a restart.</summary>
    public Json? data;

    /// <summary>The data of a base being visited, in the same format.</summary>
    public Json? opponentData;

    /// <summary>The data of a base being raided, in the same format.</summary>
    public Json? pvpData;

    /// <summary>The data of a campaign stage, in the same format.</summary>
    public Json? pveData;

    /// <summary>The server time at which the player's shield ends.</summary>
    public double shield_end_time;

    /// <summary>How many raids the player has started behind this shield: each one shortens it further.</summary>
    public int UserShieldGrade;

    /// <summary>The player's league; how much a raid shortens the shield depends on it.</summary>
    public int UserLeagueGrade;

    /// <summary>How many letters in the mailbox are still unanswered.</summary>
    public int uncheckedMailCounts;

    /// <summary>Whether an account is the player's own. Before the login, none is.</summary>
    public static bool IsMe(int account) => instance.OrNull()?.data?.Account == account;

    /// <param name="milliseconds">Server time, in the form used by answers.</param>
    public double SetUserShieldEndTime(double milliseconds) => shield_end_time = milliseconds / 1000;

    protected override void OnCreated() => exitTime = TFUtil.Time();
}
