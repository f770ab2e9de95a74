using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The board of each clan: who has joined and left, between the members' messages.</summary>
public sealed partial class ChatRooms
{
    /// <summary>
    /// How long the same news about the same person isn't repeated. Otherwise somebody joining and leaving all day would push
    /// out everything else.
    /// </summary>
    const double NewsSeconds = 3600;

    /// <summary>The kind of news that involves two people: an applicant, and the member who accepted them.</summary>
    const string LetIn = "MRA";

    /// <summary>Pins news to a clan's board. Members who are online see it at once, in their own language.</summary>
    /// <param name="kind">Three letters: "MRI" somebody has joined, "MUR" left, "CFG" changed what it says ...</param>
    public void Pin(Clan clan, string kind, Player? about, Player? by = null, int level = 0)
    {
        if (about is not null && IsOld(clan, kind, about))
            return;
        // How the game expects news that isn't about anybody
        var entry = Json.Parse("""{"account_idx": 0, "user_idx": "null", "shard_no": 1}""");
        entry.ClanId = clan.Number;
        entry["msg_type"] = kind;
        entry["lang_key"] = $"clan_board_{kind.ToLowerInvariant()}";
        entry["is_lang"] = true;
        entry["date"] = game.Clock.Second;
        if (about is not null)
        {
            entry.Account = about.Account;
            entry.UserId = about.User.UserId;
            entry.Shard = about.Tree.Shard;
            entry["extra_json"].Nick = about.User.Nick;
        }
        if (by is not null)
            entry["extra_json"]["from_nick"] = by.User.Nick;
        if (level > 0)
            entry["extra_json"].ClanLevel = level;
        said.Add((clan.Room, entry.ToString()));
        // On the board, the member who accepted them is shown with a name; in the chat, the text has to mention it
        if (kind == LetIn)
            Announce(clan, kind, "clan_board_mri", QuotedName(about!));
        else
            Announce(clan, kind, entry["lang_key"].Text, level > 0 ? $"{level}" : QuotedName((by ?? about)!));
    }

    bool IsOld(Clan clan, string kind, Player about) =>
        game
            .Store.Lines(clan.Room, MaxLines)
            .Select(Json.Parse)
            .Any(line =>
                line["msg_type"].Text == kind && line.Account == about.Account && game.Clock.IsRecent(line["date"].Long, NewsSeconds)
            );

    static string QuotedName(Player player) => $"\"{player.User.Nick}\"";

    /// <param name="key">The sentence, with a place for a name or a number.</param>
    void Announce(Clan clan, string kind, string key, string what)
    {
        foreach (var member in clan.People)
        {
            var news = Json.NewObject();
            news.Account = 0;
            news["chat_type"] = "NOTICE";
            news["date"] = game.Clock.Second;
            news["msg_type"] = kind;
            news["chat_msg"] = game.Phrases.Text(member, key, what);
            Notify("CHAT_GUILD", ForGame(news).ToJsonString(), member);
        }
    }

    /// <summary>Returns the news and messages of a clan, the oldest first.</summary>
    /// <param name="before">How many of the newest entries to skip.</param>
    public Json Board(Player reader, Clan clan, int before, int count)
    {
        var board = Json.NewArray();
        foreach (var text in game.Store.Lines(clan.Room, count, before))
        {
            var line = Json.Parse(text);
            var entry = line.Has("msg_type") ? line : Entry(clan, Translate(reader, line));
            entry["reg_date"] = Clan.Date(entry["date"].Long);
            board.Add(entry);
        }
        return board;
    }

    /// <summary>A member's message, in the format of the news.</summary>
    static Json Entry(Clan clan, Json line)
    {
        var entry = Json.NewObject();
        entry.ClanId = clan.Number;
        entry["msg_type"] = "MSG";
        entry["lang_key"] = "clan_board_msg";
        entry["is_lang"] = true;
        entry["date"] = line["date"].Long;
        foreach (var key in (string[])["account_idx", "user_idx", "shard_no"])
            entry[key] = line[key].Text;
        foreach (var key in (string[])["chat_msg", "nick", "lv", "date"])
            entry["extra_json"][key] = line[key].Text;
        return entry;
    }
}
