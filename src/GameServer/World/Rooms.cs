using System.Globalization;
using System.Text.Json.Nodes;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Where people talk: one room for the world, one for each clan and one for every two friends. Who speaks and who may listen is
/// decided here, whatever the line claims. What an action says is heard once that action is on the disk.
/// </summary>
public sealed class Rooms(Game game)
{
    public const string World = "1";

    /// <summary>What a line to everybody or a friend, and one to the clan, may have in letters.</summary>
    const int Longest = 200;
    const int LongestInClan = 400;
    internal const int Kept = 200;
    const int Greeting = 10;
    const int History = 50;

    /// <summary>How long after his last order somebody may still be looking at his village.</summary>
    const double Attention = 900;

    /// <summary>What stands for a number on the line, too.</summary>
    static readonly HashSet<string> numbers =
    [
        "account_idx",
        "user_idx",
        "shard_no",
        "clan_idx",
        "lv",
        "date",
        "to_account_idx",
        "to_user_idx",
        "to_shard_no",
    ];

    readonly List<(string Room, string Line)> said = [];
    readonly List<Call> calls = [];

    /// <summary>Whom somebody may tell of what he has just done to their friendship.</summary>
    readonly HashSet<(int From, int To, int Type)> signals = [];

    /// <summary>What is said: words, or one of the neighbours' sentences, which everybody hears in his own language.</summary>
    /// <param name="Key">Which sentence; empty for words.</param>
    /// <param name="Name">Whom it is about.</param>
    public readonly record struct Speech(string Text, string Key = "", string Name = "")
    {
        public static implicit operator Speech(string text) => new(text);
    }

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
        switch (name)
        {
            case "BASIC_INFO":
                return Greet(who);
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

    /// <summary>Whoever comes in hears what was said last, once for each time he plays.</summary>
    IReadOnlyList<string> Greet(Player who)
    {
        if (who.Tree["_greeted"].Text == who.User["sess_id"].Text)
            return [];
        game.Players.Find(who.Account)!.Tree["_greeted"] = who.User["sess_id"].Text;
        return [.. game.Store.Lines(World, Greeting).Select(line => Event("CHAT_CHANNEL", For(who, Json.Parse(line))))];
    }

    public void Talk(Player who, Speech speech)
    {
        if (Fits(speech, Longest) is not { } words)
            return;
        var line = Line(who, words);
        said.Add((World, line.ToString()));
        if (words.Key.Length == 0)
            calls.Add(new(null, Event("CHAT_CHANNEL", For(who, line))));
        else
            foreach (var listener in Listeners)
                Tell("CHAT_CHANNEL", For(listener, line), listener);
        game.Coast.Hear(who);
    }

    /// <summary>Only friends write to each other.</summary>
    public void TalkTo(Player who, Player friend, Speech speech)
    {
        // A stroke or a quotation mark takes two places on the line, and counts so in the game
        if (!who.IsFriend(friend.Account) || Fits(speech, Longest - speech.Text.Count(letter => letter is '\\' or '"')) is not { } words)
            return;
        var line = Line(who, words, friend);
        said.Add((Private(who.Account, friend.Account), line.ToString()));
        foreach (var one in (Player[])[who, friend])
            Tell("CHAT_FRIEND", For(one, line), one);
        game.Coast.Hear(who, friend);
    }

    public void TalkTo(Player who, Clan clan, Speech speech)
    {
        if (clan.GradeOf(who.Account) == 0 || Fits(speech, LongestInClan) is not { } words)
            return;
        var line = Line(who, words);
        said.Add((clan.Room, line.ToString()));
        foreach (var member in clan.People.Where(member => !member.IsSimulated))
            Tell("CHAT_GUILD", For(member, line), member);
    }

    /// <summary>Whoever plays, or has only just stopped.</summary>
    public IEnumerable<Player> Listeners =>
        game.Store.Real().Select(game.Players.Look).OfType<Player>().Where(player => game.Clock.Now - player.Seen < Attention);

    /// <summary>Pins news to the board of a clan. Whoever is there hears them at once, in his own language.</summary>
    /// <param name="kind">Three letters: "MRI" somebody has joined, "MRA" somebody was let in ...</param>
    public void Pin(Clan clan, string kind, Player? about, Player? by = null, int level = 0)
    {
        var entry = Json.NewObject();
        entry["clan_idx"] = clan.Number;
        entry["msg_type"] = kind;
        entry["lang_key"] = $"clan_board_{kind.ToLowerInvariant()}";
        entry["is_lang"] = true;
        entry["date"] = game.Clock.Second;
        entry["account_idx"] = about?.Account ?? 0;
        entry["user_idx"] = about?.User["user_idx"].Text ?? "null";
        entry["shard_no"] = about?.Tree["shard_no"].Int ?? 1;
        if (about is not null)
            entry["extra_json"]["nick"] = about.User["nick"].Text;
        if (by is not null)
            entry["extra_json"]["from_nick"] = by.User["nick"].Text;
        if (level > 0)
            entry["extra_json"]["c_lv"] = level;
        said.Add((clan.Room, entry.ToString()));
        // On the board stands under a name who has let him in; said alone, it must name him
        var (key, what) =
            kind == "MRA"
                ? ("clan_board_mri", about!.User["nick"].Text)
                : (entry["lang_key"].Text, level > 0 ? $"{level}" : (by ?? about)!.User["nick"].Text);
        foreach (var member in clan.People)
        {
            var news = Json.NewObject();
            news["account_idx"] = 0;
            news["chat_type"] = "NOTICE";
            news["date"] = game.Clock.Second;
            news["msg_type"] = kind;
            news["chat_msg"] = game.Phrases.Say(member, key, $"\"{what}\"");
            Tell("CHAT_GUILD", Wire(news).ToJsonString(), member);
        }
    }

    /// <summary>News and talk of a clan, the oldest first.</summary>
    /// <param name="before">How many of the newest are left out.</param>
    public Json Board(Player reader, Clan clan, int before, int count) =>
        Json.NewArray(
            game.Store.Lines(clan.Room, count, before)
                .Select(text =>
                {
                    var entry = Json.Parse(text);
                    if (!entry.Has("msg_type"))
                    {
                        var line = Told(reader, entry);
                        entry = Json.NewObject();
                        entry["clan_idx"] = clan.Number;
                        entry["msg_type"] = "MSG";
                        entry["lang_key"] = "clan_board_msg";
                        entry["is_lang"] = true;
                        entry["date"] = line["date"].Long;
                        foreach (var key in (string[])["account_idx", "user_idx", "shard_no"])
                            entry[key] = line[key].Text;
                        foreach (var key in (string[])["chat_msg", "nick", "lv", "date"])
                            entry["extra_json"][key] = line[key].Text;
                    }
                    entry["reg_date"] = Clan.Date(entry["date"].Long);
                    return entry;
                })
        );

    /// <summary>What was said in a clan lately, as the game reads it at the login.</summary>
    public IEnumerable<Json> Talks(Player reader, Clan clan) =>
        game.Store.Lines(clan.Room, History).Select(Json.Parse).Where(line => !line.Has("msg_type")).Select(line => Told(reader, line));

    /// <summary>Ends of lines and other signs that nobody can type would push everything else out of the window.</summary>
    internal static string OneLine(string text) =>
        string.Concat(text.Select(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029' ? ' ' : letter)).Trim();

    static Speech? Fits(Speech speech, int longest)
    {
        var words = OneLine(speech.Text);
        return speech.Key.Length > 0 || words.Length > 0 && words.Length <= longest ? speech with { Text = words } : default(Speech?);
    }

    /// <summary>
    /// Lets somebody tell another player once what he has done: 0 asked for
    /// friendship, 100 accepted, 101 refused, 102 ended it.
    /// </summary>
    public void Allow(Player from, Player to, int type) => signals.Add((from.Account, to.Account, type));

    void Signal(Player who, Json what)
    {
        if (!signals.Remove((who.Account, what["to_account_idx"].Int, what["data"]["type"].Int)))
            return;
        Signal(who, game.Players.Look(what["to_account_idx"].Int)!, what["data"]["type"].Int, what["data"]["msg"].Text);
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

    /// <summary>What two friends have said to each other lately, as the game reads it at the login.</summary>
    public IEnumerable<Json> Talks(Player player, int friend) =>
        game
            .Store.Lines(Private(player.Account, friend), History)
            .Select(text =>
            {
                var line = Told(player, Json.Parse(text));
                line["fr_account_idx"] = friend;
                return line;
            });

    /// <summary>A line as somebody reads it.</summary>
    Json Told(Player reader, Json line)
    {
        if (!line.Has("key"))
            return line;
        var told = line.Copy();
        told["chat_msg"] = game.Phrases.Say(reader, line["key"].Text, line["name"].Text);
        told.Remove("key");
        told.Remove("name");
        return told;
    }

    string For(Player reader, Json line) => Wire(Told(reader, line)).ToJsonString();

    Json Line(Player who, Speech speech, Player? to = null)
    {
        var line = Json.NewObject();
        foreach (var key in (string[])["account_idx", "user_idx", "clan_idx", "nick", "lv"])
            line[key] = who.User[key].Text;
        line["shard_no"] = who.Tree["shard_no"].Text;
        line["date"] = game.Clock.Second;
        line["chat_type"] = "USER";
        line["channel"] = World;
        line["chat_msg"] = speech.Text;
        if (speech.Key.Length > 0)
        {
            line["key"] = speech.Key;
            line["name"] = speech.Name;
        }
        if (game.Clans.Of(who) is { } clan)
        {
            line["c_name"] = clan.Name;
            line["c_mark"] = clan.Mark;
        }
        if (to is not null)
        {
            line["to_account_idx"] = to.Account;
            line["to_user_idx"] = to.User["user_idx"].Int;
            line["to_shard_no"] = to.Tree["shard_no"].Int;
        }
        return line;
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
