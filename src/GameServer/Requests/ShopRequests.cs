using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The shops. All purchases go through one method.</summary>
public sealed class ShopRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/Shop/GetStoreList_v2", List);
        book.Add("/Shop/GetItemCooltimes", (player, _) => new Answer().With("item_cooltimes", game.Market.SoldOut(player)));
        book.Add("/Shop/BuyShopItem_v2", Buy);
    }

    Answer List(Player player, Fields fields) =>
        Show(player, new Answer()).With("remain_refreshTime", (int)Math.Ceiling(game.Clock.SecondsUntilMidnight));

    Answer Show(Player player, Answer answer) =>
        answer.With("storeList", game.Market.Shelves(player)).With("item_cooltimes", game.Market.SoldOut(player));

    Answer Buy(Player player, Fields fields)
    {
        if (game.Tables.Store.GetValueOrDefault(fields.Text("store_item")) is not { } item)
            return ResultCode.ERR_SPEC_ID;
        // The player's market may still show yesterday's offers
        if (!game.Market.IsOffered(player, item))
            return Answer.Refuse(ResultCode.ERR_UNLOCK, "offer_ended");
        if (game.Market.IsSold(player, item.code))
            return ResultCode.ERR_NOT_YET;
        if (item.Goods.Kind == GoodsKind.Builder && StoreTable.Builders.ElementAtOrDefault(player.Tree.Builders) != item.code)
            return ResultCode.ERR_CONDITION;
        if (item.Goods.Kind == GoodsKind.Shield && !player.HasRoomForShield(item.shield_sec))
            return ResultCode.ERR_MAX_OVER_LIMIT;
        if ((item.IsForGold ? player.PayGold(item.price, fields.Payment) : player.PayGems(item.price)).Refuses(out var refusal))
            return refusal;
        game.Market.RecordPurchase(player, item);
        var answer = Show(player, new Answer());
        switch (item.Goods.Kind)
        {
            case GoodsKind.Builder:
                player.Tree.Builders++;
                answer.With(player, "engineer");
                break;
            case GoodsKind.Shield:
                player.Shield(item.shield_sec, game.Clock.Now);
                answer.With(player, "user_shield_time", "user_pvp_record");
                break;
            default:
                foreach (var goods in item.IsPackage ? game.Tables.Boxes[item.item] : [item.Goods])
                    game.Rewards.Give(player, goods, answer);
                break;
        }
        return answer.With(player, "user");
    }
}
