using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The player's relations with others.</summary>
public sealed partial class Player
{
    /// <summary>The accounts of the player's friends, the oldest friendship first. Both sides keep it.</summary>
    public IEnumerable<int> Friends => tree.FriendAccounts.Select(friend => friend.Int);

    Json FriendList()
    {
        var friends = Json.NewObject();
        friends["friend_list"] = Json.NewArray(Friends.Select(game.Players.Peek).OfType<Player>().Select(friend => friend.Person()));
        return friends;
    }

    public bool IsFriend(int account) => Friends.Contains(account);

    public bool HasRoomForFriends => tree.FriendAccounts.Count < FriendRules.MaxFriends;

    /// <summary>The people this player has asked to be friends, and who haven't answered yet.</summary>
    public IEnumerable<Player> Asked =>
        tree.AskedAccounts.Select(one => game.Players.Peek(one.Int)).OfType<Player>().Where(one => one.RequestOf(Account) is not null);

    /// <summary>Whether this player has asked the other to be friends, and hasn't withdrawn the request or had an answer.</summary>
    public bool HasAsked(Player other) => tree.AskedAccounts.Any(one => one.Int == other.Account);

    /// <summary>
    /// Sends a friend request to the other player's mailbox. Once it has expired there, it can be sent again.
    /// </summary>
    public void AskForFriendship(Player other, string words = "")
    {
        other.Post(Request, "ui_friend_sub_request_friend", words, this);
        RemoveAccount(tree.AskedAccounts, other.Account);
        tree.AskedAccounts.Add(other.Account);
    }

    /// <summary>Makes the two players friends, no matter who sent the request.</summary>
    public void Befriend(Player other)
    {
        AddFriend(other);
        other.AddFriend(this);
    }

    void AddFriend(Player other)
    {
        if (!IsFriend(other.Account))
            tree.FriendAccounts.Add(other.Account);
        ForgetRequest(other);
        AddNews("friends", 0);
        Reach(Deed.friends, tree.FriendAccounts.Count);
    }

    public void Unfriend(Player other)
    {
        RemoveFriend(other);
        other.RemoveFriend(this);
    }

    void RemoveFriend(Player other)
    {
        RemoveAccount(tree.FriendAccounts, other.Account);
        AddNews("friends", 0);
    }

    /// <summary>Removes any request between the two.</summary>
    public void ForgetRequest(Player other)
    {
        RemoveAccount(tree.AskedAccounts, other.Account);
        if (RequestOf(other.Account) is not { } request)
            return;
        Mail.Remove(request);
        AddNews("gift_count", 0);
    }

    internal static void RemoveAccount(Json list, int account)
    {
        if (list.FirstOrDefault(one => one.Int == account) is { } one)
            list.Remove(one);
    }

    /// <summary>Adds the player's clan and recent conversations.</summary>
    void AddMessages(Answer answer)
    {
        answer.With("chat_history_friend", Json.NewArray(Friends.SelectMany(friend => game.ChatRooms.Messages(this, friend))));
        if (game.Clans.Of(this) is not { } clan)
            return;
        answer.With("clan", clan.Describe(this)).With("chat_history_clan", Json.NewArray(game.ChatRooms.Messages(this, clan)));
    }

    /// <summary>The seconds since the player was last online; 0 if they are online now.</summary>
    public long SecondsAway =>
        IsSimulated ? game.NeighbourLife.SecondsAway(this)
        : IsHere ? 0
        : Math.Max(1, game.Clock.Second - Seen);

    /// <summary>Adds when the player was last here to a record for other people.</summary>
    internal void DescribePresence(Json record)
    {
        record["past_time_from_active"] = SecondsAway;
        record["upd_time"] = game.Clock.Second - SecondsAway;
    }

    /// <summary>Sets the player's language for letters and chat, if the server knows it.</summary>
    public bool SetLanguage(string language)
    {
        if (!Languages.Codes.Contains(language))
            return false;
        tree["language"] = language;
        return true;
    }

    /// <summary>The public data shown wherever people are listed.</summary>
    public Json Person()
    {
        var person = Json.NewObject();
        var user = Json.NewObject();
        var clan = game.Clans.Of(this);
        foreach (var key in (string[])["account_idx", "user_idx", "nick", "nation", "lv", "hq_lv", "exp", "match_score", "clan_idx"])
            person[key] = user[key] = User[key].Text;
        person.Shard = tree.Shard;
        person["player_code"] = tree["player_code"].Text;
        person["account_type"] = 3;
        person["account_status"] = Identity.Length > 0 ? "N" : "U";
        person["clan_name"] = clan?.Name ?? "";
        person.ClanEmblem = clan?.Mark ?? "";
        person.League = LeagueGrade;
        DescribePresence(person);
        person.User = user;
        return person;
    }

    /// <summary>Everything that a profile window shows.</summary>
    public Json Profile(Player reader)
    {
        var profile = Person();
        profile.Units = Section("tech_unit");
        profile["ship"] = Section("ship_v2");
        profile["pvp_record"] = Section("pvp_record");
        profile["pvp_record_season"] = Section("user_pvp_record_season");
        if (game.Clans.Of(this) is { } clan)
            profile.Clan = clan.Describe(reader, this);
        return profile;
    }
}
