using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What a player has to do with others.</summary>
public sealed partial class Player
{
    /// <summary>Accounts of his friends, the oldest friendship first. Both sides keep it.</summary>
    public IEnumerable<int> Friends => tree["_friends"].Select(friend => friend.Int);

    Json FriendList()
    {
        var friends = Json.NewObject();
        friends["friend_list"] = Json.NewArray(Friends.Select(game.Players.Look).OfType<Player>().Select(friend => friend.Person()));
        return friends;
    }

    public bool IsFriend(int account) => Friends.Contains(account);

    public bool HasRoomForFriends => tree["_friends"].Count < FriendTerms.Most;

    /// <summary>Whom he has asked for friendship and who hasn't answered yet.</summary>
    public IEnumerable<Player> Asked =>
        tree["_asked"].Select(one => game.Players.Look(one.Int)).OfType<Player>().Where(one => one.RequestOf(Account) is not null);

    /// <summary>The other one finds it in his mail. What he has left there too long may be asked again.</summary>
    public void AskForFriendship(Player other, string words = "")
    {
        other.Post(Request, "ui_friend_sub_request_friend", words, this);
        Strike(tree["_asked"], other.Account);
        tree["_asked"].Add(other.Account);
    }

    /// <summary>Both are friends from now on, whoever asked.</summary>
    public void Befriend(Player other)
    {
        AddFriend(other);
        other.AddFriend(this);
    }

    void AddFriend(Player other)
    {
        if (!IsFriend(other.Account))
            tree["_friends"].Add(other.Account);
        ForgetRequest(other);
        AddNews("friends", 0);
        Reach(Deed.friends, tree["_friends"].Count);
    }

    public void Part(Player other)
    {
        RemoveFriend(other);
        other.RemoveFriend(this);
    }

    void RemoveFriend(Player other)
    {
        Strike(tree["_friends"], other.Account);
        AddNews("friends", 0);
    }

    /// <summary>Whatever one of them has asked the other is answered.</summary>
    public void ForgetRequest(Player other)
    {
        Strike(tree["_asked"], other.Account);
        if (RequestOf(other.Account) is { } request)
            Mail.Remove(request);
    }

    internal static void Strike(Json list, int account)
    {
        if (list.FirstOrDefault(one => one.Int == account) is { } one)
            list.Remove(one);
    }

    /// <summary>His clan, and what he has talked about with others lately.</summary>
    void TellTalk(Answer answer)
    {
        answer.With("chat_history_friend", Json.NewArray(Friends.SelectMany(friend => game.Rooms.Talks(this, friend))));
        if (game.Clans.Of(this) is not { } clan)
            return;
        answer.With("clan", clan.Tell(this)).With("chat_history_clan", Json.NewArray(game.Rooms.Talks(this, clan)));
    }

    /// <summary>Seconds since somebody last saw him; 0 while he is here.</summary>
    public long Away =>
        IsSimulated ? game.Coast.Away(Account)
        : IsHere ? 0
        : Math.Max(1, game.Clock.Second - Seen);

    /// <summary>From now on the server speaks his language, if it knows it.</summary>
    public bool Speak(string language)
    {
        if (!Languages.Codes.Contains(language))
            return false;
        tree["language"] = language;
        return true;
    }

    /// <summary>What others may read about him wherever people are listed.</summary>
    public Json Person()
    {
        var person = Json.NewObject();
        var user = Json.NewObject();
        var clan = game.Clans.Of(this);
        foreach (var key in (string[])["account_idx", "user_idx", "nick", "nation", "lv", "hq_lv", "exp", "match_score", "clan_idx"])
            person[key] = user[key] = User[key].Text;
        person["shard_no"] = tree["shard_no"].Int;
        person["player_code"] = tree["player_code"].Text;
        person["account_type"] = 3;
        person["account_status"] = Identity.Length > 0 ? "N" : "U";
        person["clan_name"] = clan?.Name ?? "";
        person["c_mark"] = clan?.Mark ?? "";
        person["league_grade"] = LeagueGrade;
        person["past_time_from_active"] = Away;
        person["upd_time"] = game.Clock.Second - Away;
        person["user"] = user;
        return person;
    }

    /// <summary>Everything that a window about him shows.</summary>
    public Json Profile(Player reader)
    {
        var profile = Person();
        profile["tech_unit"] = Section("tech_unit");
        profile["ship"] = Section("ship_v2");
        profile["pvp_record"] = Section("pvp_record");
        profile["pvp_record_season"] = Section("user_pvp_record_season");
        if (game.Clans.Of(this) is { } clan)
            profile["clan"] = clan.Tell(reader, this);
        return profile;
    }
}
