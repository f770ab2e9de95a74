using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Letters and their contents.</summary>
public sealed class MailRequests(Game game) : IRequests
{
    const string Yes = "Y";
    const string No = "N";

    public void AddTo(RequestBook book)
    {
        book.Add("/Gift/GiftList_v2", (player, _) => new Answer().With("gift_list", player.Gifts()));
        book.Add("/Gift/GiftAction", Choose);
    }

    /// <summary>Accepts or declines what a letter offers. News is just deleted.</summary>
    Answer Choose(Player player, Fields fields)
    {
        if (player.Letter(fields.Text("gift_idx")) is not { } letter)
            return ResultCode.ERR_NOT_FOUND;
        var choice = fields.Text("action_type");
        if (choice is not (Yes or No))
            return ResultCode.ERR_PARAMS;
        if (letter["type"].Text == Player.Request)
            return Reply(player, letter, choice == Yes);
        if (letter.Has("goods"))
            return choice == Yes ? Unpack(player, letter) : ResultCode.ERR_CONDITION;
        player.Mail.Remove(letter);
        return player.Done();
    }

    /// <summary>Gives the player a letter's contents. Whatever doesn't fit into the stores stays in the letter.</summary>
    Answer Unpack(Player player, Json letter)
    {
        var goods = Goods.Read(letter["goods"].Text, letter["count"].Int);
        var needsRoom = goods is { Kind: GoodsKind.Resource, Number: < Goods.Gems };
        var fits = needsRoom ? Math.Min(goods.Count, player.StoreRoom(goods.Number)) : goods.Count;
        if (fits < 1)
            return Answer.Refuse(ResultCode.ERR_ADD_COUNT, Player.NoRoom);
        var answer = player.Done();
        if (game.Rewards.Give(player, goods with { Count = fits }, answer) == 0)
            return ResultCode.ERR_ADD_COUNT;
        if (fits == goods.Count)
        {
            player.Mail.Remove(letter);
            return answer;
        }
        letter["count"] = goods.Count - fits;
        return answer.With("rest_in_mail", 1).With(player, "gift_count");
    }

    /// <summary>Answers a friend request.</summary>
    Answer Reply(Player player, Json letter, bool accepts)
    {
        var other = game.Players.Find(letter["from"].Int);
        // The request waits until both have room for another friend
        if (accepts && other is not null && (!player.HasRoomForFriends || !other.HasRoomForFriends))
            return Answer.Refuse(ResultCode.ERR_MAX_OVER_LIMIT, "friends_full");
        player.Mail.Remove(letter);
        if (other is null)
            return player.Done();
        other.ForgetRequest(player);
        if (!accepts)
        {
            game.ChatRooms.Allow(player, other, FriendRules.HasRefused);
            return player.Done();
        }
        player.Befriend(other);
        game.ChatRooms.Allow(player, other, FriendRules.HasAccepted);
        game.NeighbourLife.Greet(other, player);
        return player.Done().With("added_friend", other.Person());
    }
}
