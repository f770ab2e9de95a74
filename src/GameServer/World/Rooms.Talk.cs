using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What people say to each other, and how everybody reads it.</summary>
public sealed partial class Rooms
{
    /// <summary>Lines that whoever comes in hears of what was said before.</summary>
    const int Greeting = 10;

    /// <summary>Lines of each talk with a friend or the clan that he finds again.</summary>
    const int History = 50;

    /// <summary>Seconds that it takes to say something.</summary>
    const double Breath = 2;

    /// <summary>Whoever is so far ahead of them is a program, and would drown everybody else.</summary>
    const double MostAhead = 20;

    /// <summary>Until when it would have taken somebody to say all that he has said, by his account.</summary>
    readonly Dictionary<int, double> breathless = [];

    /// <summary>What is said: words, or one of the neighbours' sentences, which everybody hears in his own language.</summary>
    /// <param name="Key">Which sentence; empty for words.</param>
    /// <param name="Name">Whom it is about.</param>
    public readonly record struct Speech(string Text, string Key = "", string Name = "")
    {
        public static implicit operator Speech(string text) => new(text);
    }

    /// <summary>Whether others hear of what he does now. It costs him some breath.</summary>
    internal bool TryBreathe(Player who)
    {
        var now = game.Clock.Now;
        var until = Math.Max(now, breathless.GetValueOrDefault(who.Account)) + Breath;
        if (until > now + MostAhead)
            return false;
        breathless[who.Account] = until;
        return true;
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
        if (Fits(speech, ChatTerms.Longest) is not { } words)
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
        if (
            !who.IsFriend(friend.Account)
            || Fits(speech, ChatTerms.Longest - speech.Text.Count(letter => letter is '\\' or '"')) is not { } words
        )
            return;
        var line = Line(who, words, friend);
        said.Add((Private(who.Account, friend.Account), line.ToString()));
        foreach (var one in (Player[])[who, friend])
            Tell("CHAT_FRIEND", For(one, line), one);
        game.Coast.Hear(who, friend);
    }

    public void TalkTo(Player who, Clan clan, Speech speech)
    {
        if (clan.GradeOf(who.Account) == 0 || Fits(speech, ChatTerms.LongestInClan) is not { } words)
            return;
        var line = Line(who, words);
        said.Add((clan.Room, line.ToString()));
        foreach (var member in clan.People.Where(member => !member.IsSimulated))
            Tell("CHAT_GUILD", For(member, line), member);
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
}
