using System.Globalization;
using System.Text.Json.Nodes;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Where people talk: one room for the world, one for each clan and one for each pair of friends. This class decides who is
/// speaking and who may listen, whatever the message claims. Messages caused by an action are only sent once that action is on
/// disk.
/// </summary>
public sealed partial class ChatRooms(Game game)
{
    public const string World = "1";

    /// <summary>How many lines of each room are remembered.</summary>
    internal const int MaxLines = 200;

    /// <summary>How long after the last request somebody may still be looking at their village.</summary>
    const double OnlineSeconds = 900;

    /// <summary>When each account was last online. Searching all players for every message would take seconds.</summary>
    readonly SortedDictionary<int, double> seen = [];

    /// <summary>Fields sent as numbers; everything else is text.</summary>
    // csharpier-ignore
    static readonly HashSet<string> numbers =
    [
        "account_idx", "user_idx", "shard_no", "clan_idx", "lv", "date", "to_account_idx", "to_user_idx", "to_shard_no",
    ];

    readonly List<(string Room, string Line)> said = [];
    readonly List<string> emptied = [];
    readonly List<Delivery> deliveries = [];

    /// <summary>The friendship changes that players are allowed to announce to each other.</summary>
    readonly HashSet<(int From, int To, int Type)> signals = [];

    /// <summary>A message to be delivered.</summary>
    /// <param name="Sessions">The recipients; null for everybody.</param>
    public readonly record struct Delivery(IReadOnlyList<string>? Sessions, string Message);

    public event Action<Delivery>? Delivering;

    /// <summary>Whether the game of the player with this account is connected to the chat.</summary>
    public Func<int, bool> IsConnected { get; set; } = _ => false;

    internal static string Private(int one, int other) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Min(one, other)}-{Math.Max(one, other)}");

    /// <returns>The replies for this player alone.</returns>
    internal IReadOnlyList<string> Receive(Player who, string name, Json what)
    {
        Enter(who);
        if (name == "BASIC_INFO")
            return Greet(who, what);
        if (!TryUseAllowance(who))
        {
            // The other player will learn about the change with their next answer in any case
            if (name != "DATA")
                Notice(who, nameof(ResultCode.ERR_NOT_YET));
            return [];
        }
        switch (name)
        {
            case "CHAT_CHANNEL":
                SendToAll(who, what["chat_msg"].Text);
                break;
            case "CHAT_FRIEND" when game.Players.Peek(what["to_account_idx"].Int) is { } friend:
                SendTo(who, friend, what["chat_msg"].Text);
                break;
            case "CHAT_GUILD" when game.Clans.Of(who) is { } clan:
                SendTo(who, clan, what["chat_msg"].Text);
                break;
            case "DATA":
                Signal(who, what);
                break;
        }
        return [];
    }

    /// <summary>Marks a player as online, so that they receive messages.</summary>
    internal void Enter(Player player) => seen[player.Account] = game.Clock.Now;

    /// <summary>When a player was last online, as far as this server has been running; otherwise 0.</summary>
    internal long LastSeen(int account) => (long)seen.GetValueOrDefault(account);

    /// <summary>Everyone who is playing, or has only just stopped.</summary>
    public IEnumerable<Player> Listeners =>
        seen.Where(one => game.Clock.IsRecent(one.Value, OnlineSeconds)).Select(one => game.Players.Peek(one.Key)).OfType<Player>();

    /// <summary>Everyone whose game is open, even if they are only looking at their village.</summary>
    public IEnumerable<Player> AtHome =>
        seen.Where(one => game.Clock.IsRecent(one.Value, LoginRequests.LongestRest))
            .Select(one => game.Players.Peek(one.Key))
            .OfType<Player>()
            .Where(player => player.IsHere);

    /// <summary>Allows one announcement to another player about a change to their friendship.</summary>
    /// <param name="type">One of those in <see cref="FriendRules"/>.</param>
    public void Allow(Player from, Player to, int type) => signals.Add((from.Account, to.Account, type));

    void Signal(Player who, Json what)
    {
        var to = what["to_account_idx"].Int;
        var type = what["data"]["type"].Int;
        if (signals.Remove((who.Account, to, type)))
            Signal(who, game.Players.Peek(to)!, type, what["data"]["msg"].Text);
    }

    public void Signal(Player from, Player to, int type, string words)
    {
        var signal = new JsonObject
        {
            ["data"] = new JsonObject { ["type"] = type, ["msg"] = words },
            ["to_account_idx"] = to.Account,
            ["to_user_idx"] = to.User.UserId,
            ["to_shard_no"] = to.Tree.Shard,
            // As text, because the game sends them that way, too
            ["user_idx"] = $"{from.User.UserId}",
            ["shard_no"] = $"{from.Tree.Shard}",
        };
        Notify("DATA", signal.ToJsonString(), to);
    }

    /// <summary>Shows a notice on top of whatever the player is doing.</summary>
    /// <param name="key">The text's key: the player's game translates it.</param>
    public void Notice(Player to, string key) =>
        Notify("SYSTEM_MESSAGE", new JsonObject { ["chat_msg"] = key, ["is_lang"] = true }.ToJsonString(), to);

    public void Notify(string name, string what, params ReadOnlySpan<Player> to)
    {
        List<string> sessions = [];
        foreach (var one in to)
            if (one.User.SessionId is { Length: > 0 } session)
                sessions.Add(session);
        if (sessions.Count > 0)
            deliveries.Add(new(sessions, Event(name, what)));
    }

    static string Event(string name, string what) => $"42[\"{name}\",{what}]";

    /// <summary>Converts a message to the types that the game expects.</summary>
    static JsonNode ForGame(Json from)
    {
        var to = new JsonObject();
        foreach (var key in from.Keys)
            to[key] = numbers.Contains(key) ? from[key].Long : from[key].Text;
        return to;
    }

    /// <summary>Deletes what two players have said to each other.</summary>
    internal void Empty(Player one, Player other) => emptied.Add(Private(one.Account, other.Account));

    internal bool HasChanges => said.Count + emptied.Count > 0;

    internal void Write()
    {
        foreach (var (room, line) in said)
            game.Store.Write(room, line, MaxLines);
        foreach (var room in emptied)
            game.Store.Empty(room);
    }

    internal void Send()
    {
        said.Clear();
        emptied.Clear();
        foreach (var call in deliveries)
            Delivering?.Invoke(call);
        deliveries.Clear();
    }

    internal void Forget()
    {
        said.Clear();
        emptied.Clear();
        deliveries.Clear();
    }
}
