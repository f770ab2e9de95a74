using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Who knows whom, and who would like to.</summary>
public sealed class FriendRequests
{
    const int MostFound = 20;

    /// <summary>What a player's game may tell the other one's, after the deed.</summary>
    internal const int HasAsked = 0;
    internal const int HasAccepted = 100;
    internal const int HasRefused = 101;
    internal const int HasEnded = 102;

    readonly Game game;

    public FriendRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Add(
            "/Friend/BasicInfo",
            (player, _) =>
                new Answer()
                    .With("friend", List(player.Friends.Select(game.Players.Look).OfType<Player>()))
                    .With("friend_ingame_invite", List(player.Asked))
                    .With("friend_ingame_request", List(Asking(player)))
        );
        book.Add("/Friend/RefreshList", (player, _) => new Answer().With(player, "friends"));
        book.Add(
            "/Friend/Find",
            (player, fields) =>
                new Answer().With("found_user", List(Named(player, game.Store.AccountWithCode(fields.Text("find_player_code").Trim()))))
        );
        book.Add(
            "/Friend/FindNick",
            (player, fields) =>
                new Answer().With(
                    "found_user",
                    List(
                        Named(player, [.. game.Store.AccountsNamedLike(fields.Text("find_player_nick").Trim(), MostFound + 1)])
                            .Take(MostFound)
                    )
                )
        );
        book.Add("/Friend/Invite_v1", Invite);
        book.Add("/Friend/CancelInvitation", Cancel);
        book.Add("/Friend/DeleteFriend", Delete);
        book.Add(
            "/Friend/GetProfile",
            (player, fields) =>
                game.Players.Look(fields.Int("fr_account_idx")) is { } other
                    ? new Answer().With("friend_profile", other.Profile(player))
                    : new()
        );
    }

    static Json List(IEnumerable<Player> people) => Json.NewArray(people.Select(one => one.Person()));

    IEnumerable<Player> Asking(Player player) =>
        player
            .Letters.Where(letter => letter["type"].Text == Player.Request)
            .Select(letter => game.Players.Look(letter["from"].Int))
            .OfType<Player>();

    /// <summary>Nobody finds himself, and the hosts of the campaign are no people.</summary>
    IEnumerable<Player> Named(Player player, params ReadOnlySpan<int> accounts) =>
        accounts
            .ToArray()
            .Where(account => account != player.Account)
            .Select(game.Players.Look)
            .OfType<Player>()
            .Where(one => one.Identity.Length > 0 && !one.Identity.StartsWith("stage:", StringComparison.Ordinal));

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
        // He wants the same: nobody has to answer any more
        if (player.RequestOf(other.Account) is not null)
        {
            player.Befriend(other);
            game.Rooms.Allow(player, other, HasAccepted);
            game.Coast.Greet(other, player);
            return new Answer().With("added_friend", other.Person());
        }
        other.Post(Player.Request, "ui_friend_sub_request_friend", from: player);
        player.Tree["_asked"].Add(other.Account);
        game.Rooms.Allow(player, other, HasAsked);
        game.Coast.Ask(player, other);
        return new();
    }

    Answer Cancel(Player player, Fields fields)
    {
        if (game.Players.Find(fields.Int("to_account_idx")) is not { } other || other.RequestOf(player.Account) is null)
            return ResultCode.ERR_NOT_FOUND;
        other.ForgetRequest(player);
        player.ForgetRequest(other);
        other.AddNews("gift_count", 0);
        return new();
    }

    Answer Delete(Player player, Fields fields)
    {
        if (!player.IsFriend(fields.Int("to_account_idx")) || game.Players.Find(fields.Int("to_account_idx")) is not { } other)
            return ResultCode.ERR_NOT_FOUND;
        player.Part(other);
        game.Rooms.Allow(player, other, HasEnded);
        return new Answer().With(player, "friends");
    }
}
