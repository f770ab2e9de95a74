using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What people say to each other, and how it appears to everybody.</summary>
public sealed partial class ChatRooms
{
    /// <summary>How many earlier messages a player sees on joining a room.</summary>
    const int LinesOnJoining = 10;

    /// <summary>How many messages of each conversation are restored at login.</summary>
    const int LinesAtLogin = 50;

    /// <summary>How many seconds of a player's allowance a message uses up.</summary>
    const double SecondsPerMessage = 2;

    /// <summary>How far ahead of a person's typing speed a player may be. Only a program gets any further.</summary>
    const double MaxSecondsAhead = 20;

    /// <summary>By account, the time at which a person would have finished typing all of its messages.</summary>
    readonly Dictionary<int, double> allowances = [];

    /// <summary>A message: plain text, or one of the neighbours' sentences, which everyone sees in their own language.</summary>
    /// <param name="Key">The key of the sentence; empty for plain text.</param>
    /// <param name="Name">The person it is about.</param>
    public readonly record struct Message(string Text, string Key = "", string Name = "")
    {
        public static implicit operator Message(string text) => new(text);
    }

    /// <summary>Whether others are told what the player does now. It uses up some of their allowance.</summary>
    internal bool TryUseAllowance(Player who)
    {
        var full = allowances.GetValueOrDefault(who.Account);
        if (!game.Clock.TryUse(ref full, SecondsPerMessage, MaxSecondsAhead))
            return false;
        allowances[who.Account] = full;
        return true;
    }

    /// <summary>
    /// Returns what a player sees on joining the chat: the last messages, or after a lost connection, only what they have
    /// missed.
    /// </summary>
    IReadOnlyList<string> Greet(Player who, Json what)
    {
        if (who.Tree.GreetedSession == who.User.SessionId)
            return what.Has("heard_until") ? [.. Missed(who, what["heard_until"].Double)] : [];
        game.Players.Find(who.Account)!.Tree.GreetedSession = who.User.SessionId;
        return [.. game.Store.Lines(World, LinesOnJoining).Select(line => Event("CHAT_CHANNEL", For(who, Json.Parse(line))))];
    }

    /// <summary>What friends and the clan have written since the player last heard from them.</summary>
    IEnumerable<string> Missed(Player who, double heardUntil)
    {
        var rooms = who.Friends.Select(friend => (Private(who.Account, friend), "CHAT_FRIEND"));
        if (game.Clans.Of(who) is { } clan)
            rooms = rooms.Append((clan.Room, "CHAT_GUILD"));
        foreach (var (room, name) in rooms)
        foreach (var line in game.Store.Lines(room, LinesAtLogin).Select(Json.Parse))
            if (line["date"].Double > heardUntil && !line.Has("msg_type"))
                yield return Event(name, For(who, line));
    }

    public void SendToAll(Player who, Message message)
    {
        if (Fits(message, ChatRules.MaxLength) is not { } words)
            return;
        var line = Say(World, who, words);
        if (words.Key.Length == 0)
            deliveries.Add(new(null, Event("CHAT_CHANNEL", For(who, line))));
        else
            foreach (var listener in Listeners)
                Notify("CHAT_CHANNEL", For(listener, line), listener);
        game.NeighbourLife.OnMessage(who);
    }

    /// <summary>Sends a private message. It is dropped if the two aren't friends.</summary>
    public void SendTo(Player who, Player friend, Message message)
    {
        // Backslashes and quotation marks take up two characters in the message, and the game counts them that way
        if (
            !who.IsFriend(friend.Account)
            || Fits(message, ChatRules.MaxLength - message.Text.Count(letter => letter is '\\' or '"')) is not { } words
        )
            return;
        var line = Say(Private(who.Account, friend.Account), who, words, friend);
        foreach (var one in (Player[])[who, friend])
            Notify("CHAT_FRIEND", For(one, line), one);
        game.NeighbourLife.OnMessage(who, friend);
    }

    public void SendTo(Player who, Clan clan, Message message)
    {
        if (clan.GradeOf(who.Account) == 0 || Fits(message, ChatRules.MaxClanLength) is not { } words)
            return;
        var line = Say(clan.Room, who, words);
        foreach (var member in clan.People.Where(member => !member.IsSimulated))
            Notify("CHAT_GUILD", For(member, line), member);
    }

    /// <summary>The latest messages between two friends, in the format the game expects at login.</summary>
    public IEnumerable<Json> Messages(Player player, int friend) =>
        game
            .Store.Lines(Private(player.Account, friend), LinesAtLogin)
            .Select(text =>
            {
                var line = Translate(player, Json.Parse(text));
                line["fr_account_idx"] = friend;
                return line;
            });

    /// <summary>The latest messages in a clan, in the format the game expects at login.</summary>
    public IEnumerable<Json> Messages(Player reader, Clan clan) =>
        game
            .Store.Lines(clan.Room, LinesAtLogin)
            .Select(Json.Parse)
            .Where(line => !line.Has("msg_type"))
            .Select(line => Translate(reader, line));

    /// <summary>
    /// Removes line breaks and other characters that can't be typed, which would push everything else out of the window.
    /// </summary>
    internal static string OneLine(string text) =>
        string.Concat(text.Select(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029' ? ' ' : letter)).Trim();

    static Message? Fits(Message message, int longest)
    {
        var words = OneLine(message.Text);
        return message.Key.Length > 0 || words.Length > 0 && words.Length <= longest ? message with { Text = words } : default(Message?);
    }

    /// <summary>A line as one reader sees it.</summary>
    Json Translate(Player reader, Json line)
    {
        if (!line.Has("key"))
            return line;
        var told = line.Copy();
        told["chat_msg"] = game.Phrases.Text(reader, line["key"].Text, line["name"].Text);
        told.Remove("key");
        told.Remove("name");
        return told;
    }

    string For(Player reader, Json line) => ForGame(Translate(reader, line)).ToJsonString();

    Json Say(string room, Player who, Message message, Player? to = null)
    {
        who.MarkPresent();
        var line = Line(who, message, to);
        said.Add((room, line.ToString()));
        return line;
    }

    Json Line(Player who, Message message, Player? to)
    {
        var line = Json.NewObject();
        foreach (var key in (string[])["account_idx", "user_idx", "clan_idx", "nick", "lv"])
            line[key] = who.User[key].Text;
        line.Shard = who.Tree.Shard;
        line["date"] = game.Clock.Second;
        line["chat_type"] = "USER";
        line["channel"] = World;
        line["chat_msg"] = message.Text;
        if (message.Key.Length > 0)
        {
            line["key"] = message.Key;
            line["name"] = message.Name;
        }
        if (game.Clans.Of(who) is { } clan)
        {
            line.ClanName = clan.Name;
            line.ClanEmblem = clan.Mark;
        }
        if (to is not null)
        {
            line["to_account_idx"] = to.Account;
            line["to_user_idx"] = to.User.UserId;
            line["to_shard_no"] = to.Tree.Shard;
        }
        return line;
    }
}
