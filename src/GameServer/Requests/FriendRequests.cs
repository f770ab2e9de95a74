using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Friends, and people who would like to be.</summary>
public sealed class FriendRequests(Game game) : IRequests
{
    const int MaxFound = 20;

    public void AddTo(RequestBook book)
    {
        book.Add("/Friend/BasicInfo", All);
        book.Add("/Friend/RefreshList", (player, _) => new Answer().With(player, "friends"));
        book.Add("/Friend/Find", FindByCode);
        book.Add("/Friend/FindNick", FindByName);
        book.Add("/Friend/Invite_v1", Invite);
        book.Add("/Friend/CancelInvitation", Cancel);
        book.Add("/Friend/DeleteFriend", Delete);
        book.Add("/Friend/GetProfile", Profile);
    }

    /// <summary>The player's friends, sent requests and received requests.</summary>
    Answer All(Player player, Fields fields)
    {
        var requests = player.Letters.Where(letter => letter["type"].Text == Player.Request);
        return new Answer()
            .With("friend", List(player.Friends))
            .With("friend_ingame_invite", List(player.Asked.Select(one => one.Account)))
            .With("friend_ingame_request", List(requests.Select(letter => letter["from"].Int)));
    }

    Json List(IEnumerable<int> accounts) => Json.NewArray(accounts.Select(game.Players.Peek).OfType<Player>().Select(one => one.Person()));

    Answer FindByCode(Player player, Fields fields) => Found(player, [game.Store.AccountWithCode(fields.Text("find_player_code").Trim())]);

    Answer FindByName(Player player, Fields fields) =>
        Found(player, game.Store.AccountsNamedLike(fields.Text("find_player_nick").Trim(), MaxFound + 1));

    /// <summary>Search results exclude the player, and the hosts of campaign stages, who aren't real people.</summary>
    Answer Found(Player player, IEnumerable<int> accounts)
    {
        var others = accounts
            .Where(account => account != player.Account)
            .Where(account => game.Players.Peek(account)?.Identity is { Length: > 0 } identity && !Identity.IsStage(identity));
        return new Answer().With("found_user", List(others.Take(MaxFound)));
    }

    Answer Profile(Player player, Fields fields) =>
        game.Players.Peek(fields.Int("fr_account_idx")) is { } other ? new Answer().With("friend_profile", other.Profile(player)) : new();

    Answer Invite(Player player, Fields fields)
    {
        if (game.Players.Find(fields.Int("to_account_idx")) is not { } other || other == player)
            return Answer.Refuse(ResultCode.ERR_NOT_FOUND, "error_user_not_found");
        if (player.IsFriend(other.Account))
            return Answer.Refuse(ResultCode.ERR_ACCEPT_FIELD, "ui_already_my_friend");
        if (other.RequestOf(player.Account) is not null)
            return Answer.Refuse(ResultCode.ERR_ACCEPT_FIELD, "ui_friend_request_sent");
        if (!player.HasRoomForFriends || !other.HasRoomForFriends)
            return Answer.Refuse(ResultCode.ERR_MAX_OVER_LIMIT, "friends_full");
        // They have already asked, so no answer is needed
        if (player.RequestOf(other.Account) is not null)
        {
            player.Befriend(other);
            game.ChatRooms.Allow(player, other, FriendRules.HasAccepted);
            game.NeighbourLife.Greet(other, player);
            return new Answer().With("added_friend", other.Person());
        }
        player.AskForFriendship(other);
        if (other.RequestOf(player.Account) is null)
            return ResultCode.ERR_NOT_YET;
        game.ChatRooms.Allow(player, other, FriendRules.HasAsked);
        game.NeighbourLife.OnFriendRequest(player, other);
        return new();
    }

    Answer Cancel(Player player, Fields fields)
    {
        if (game.Players.Find(fields.Int("to_account_idx")) is not { } other || other.RequestOf(player.Account) is null)
            return ResultCode.ERR_NOT_FOUND;
        other.ForgetRequest(player);
        player.ForgetRequest(other);
        return new();
    }

    Answer Delete(Player player, Fields fields)
    {
        if (!player.IsFriend(fields.Int("to_account_idx")) || game.Players.Find(fields.Int("to_account_idx")) is not { } other)
            return ResultCode.ERR_NOT_FOUND;
        player.Unfriend(other);
        game.ChatRooms.Empty(player, other);
        game.ChatRooms.Allow(player, other, FriendRules.HasEnded);
        return new Answer().With(player, "friends");
    }
}
