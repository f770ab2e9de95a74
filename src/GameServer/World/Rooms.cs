using System.Globalization;
using System.Text.Json.Nodes;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Where people talk: one room for the world, one for each clan and one for every two friends. Who speaks and who may listen is
/// decided here, whatever the line claims. What an action says is heard once that action is on the disk.
/// </summary>
public sealed partial class Rooms(Game game)
{
    public const string World = "1";

    /// <summary>How many lines of each room are remembered.</summary>
    internal const int Kept = 200;

    /// <summary>How long after his last order somebody may still be looking at his village.</summary>
    const double Attention = 900;

    /// <summary>When somebody was last here, by his account. To look through all players for each line would take seconds.</summary>
    readonly SortedDictionary<int, double> seen = [];

    /// <summary>What is sent as a number; everything else is a text.</summary>
    // csharpier-ignore
    static readonly HashSet<string> numbers =
    [
        "account_idx", "user_idx", "shard_no", "clan_idx", "lv", "date", "to_account_idx", "to_user_idx", "to_shard_no",
    ];

    readonly List<(string Room, string Line)> said = [];
    readonly List<Call> calls = [];

    /// <summary>Whom somebody may tell of what he has just done to their friendship.</summary>
    readonly HashSet<(int From, int To, int Type)> signals = [];

    /// <summary>An event on its way.</summary>
    /// <param name="Sessions">Who hears it; null for everybody.</param>
    public readonly record struct Call(IReadOnlyList<string>? Sessions, string Message);

    public event Action<Call>? Called;

    internal static string Private(int one, int other) =>
        string.Create(CultureInfo.InvariantCulture, $"{Math.Min(one, other)}-{Math.Max(one, other)}");

    /// <returns>What only he is told.</returns>
    internal IReadOnlyList<string> Hear(Player who, string name, Json what)
    {
        game.Players.Find(who.Account)!.Appear();
        if (name == "BASIC_INFO")
            return Greet(who);
        if (!TryBreathe(who))
        {
            // What he has done, others hear in any case with what they ask for next
            if (name != "DATA")
                Notice(who, nameof(ResultCode.ERR_NOT_YET));
            return [];
        }
        switch (name)
        {
            case "CHAT_CHANNEL":
                Talk(who, what["chat_msg"].Text);
                break;
            case "CHAT_FRIEND" when game.Players.Look(what["to_account_idx"].Int) is { } friend:
                TalkTo(who, friend, what["chat_msg"].Text);
                break;
            case "CHAT_GUILD" when game.Clans.Of(who) is { } clan:
                TalkTo(who, clan, what["chat_msg"].Text);
                break;
            case "DATA":
                Signal(who, what);
                break;
        }
        return [];
    }

    /// <summary>Somebody is there: from now on he hears what is said.</summary>
    internal void Enter(Player player) => seen[player.Account] = game.Clock.Now;

    /// <summary>Whoever plays, or has only just stopped.</summary>
    public IEnumerable<Player> Listeners =>
        seen.Where(one => game.Clock.Now - one.Value < Attention).Select(one => game.Players.Look(one.Key)).OfType<Player>();

    /// <summary>Lets somebody tell another player once what he has done to their friendship.</summary>
    /// <param name="type">One of those in <see cref="FriendTerms"/>.</param>
    public void Allow(Player from, Player to, int type) => signals.Add((from.Account, to.Account, type));

    void Signal(Player who, Json what)
    {
        var to = what["to_account_idx"].Int;
        var type = what["data"]["type"].Int;
        if (signals.Remove((who.Account, to, type)))
            Signal(who, game.Players.Look(to)!, type, what["data"]["msg"].Text);
    }

    public void Signal(Player from, Player to, int type, string words)
    {
        var signal = new JsonObject
        {
            ["data"] = new JsonObject { ["type"] = type, ["msg"] = words },
            ["to_account_idx"] = to.Account,
            ["to_user_idx"] = to.User["user_idx"].Int,
            ["to_shard_no"] = to.Tree["shard_no"].Int,
            // As text: so the game sends them, too
            ["user_idx"] = from.User["user_idx"].Text,
            ["shard_no"] = from.Tree["shard_no"].Text,
        };
        Tell("DATA", signal.ToJsonString(), to);
    }

    /// <summary>A notice over whatever he does.</summary>
    /// <param name="key">What it says, as a key: his game speaks his language.</param>
    public void Notice(Player to, string key) =>
        Tell("SYSTEM_MESSAGE", new JsonObject { ["chat_msg"] = key, ["is_lang"] = true }.ToJsonString(), to);

    public void Tell(string name, string what, params ReadOnlySpan<Player> to)
    {
        List<string> sessions = [];
        foreach (var one in to)
            if (one.User["sess_id"].Text is { Length: > 0 } session)
                sessions.Add(session);
        if (sessions.Count > 0)
            calls.Add(new(sessions, Event(name, what)));
    }

    static string Event(string name, string what) => $"42[\"{name}\",{what}]";

    static JsonNode Wire(Json from)
    {
        var to = new JsonObject();
        foreach (var key in from.Keys)
            to[key] = numbers.Contains(key) ? from[key].Long : from[key].Text;
        return to;
    }

    internal void Write()
    {
        foreach (var (room, line) in said)
            game.Store.Write(room, line, Kept);
    }

    internal void Send()
    {
        said.Clear();
        foreach (var call in calls)
            Called?.Invoke(call);
        calls.Clear();
    }

    internal void Forget()
    {
        said.Clear();
        calls.Clear();
    }
}
