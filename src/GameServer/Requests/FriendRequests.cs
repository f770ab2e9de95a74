using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Who knows whom.</summary>
public sealed class FriendRequests
{
    readonly Game game;

    public FriendRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Add("/Friend/BasicInfo", (_, _) => new Answer().With("friend", Json.NewArray()).With("friend_ingame_invite", Json.NewArray()).With("friend_ingame_request", Json.NewArray()));
        book.Add("/Friend/RefreshList", (player, _) => new Answer().With(player, "friends"));
        book.Add("/Friend/Find", (_, _) => new Answer().With("found_user", Json.NewArray()));
        book.Add("/Friend/FindNick", (_, _) => new Answer().With("found_user", Json.NewArray()));
        book.Add("/Friend/GetProfile", Profile);
    }

    Answer Profile(Player player, Fields fields)
    {
        var answer = new Answer();
        return game.Players.Look(fields.Int("fr_account_idx")) is { } other ? answer.With("friend_profile", other.Village()) : answer;
    }
}
