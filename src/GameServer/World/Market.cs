using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the shops offer a player: some of it every day, the rest drawn for each player at midnight.</summary>
public sealed class Market(Game game)
{
    // How many places the daily shelves have for each kind of offer
    const int ForGold = 3;
    const int ForGems = 3;
    const int Skills = 4;
    const int Boxes = 3;
    const int Pieces = 2;
    const int Supplies = 2;

    /// <summary>Today's shelves, by the names under which the game shows them.</summary>
    public Json Shelves(Player player)
    {
        var today = Today(player)["shelves"];
        var shelves = Json.NewObject();
        foreach (var shelf in today.Keys)
        {
            shelves[shelf] = Json.NewArray();
            foreach (var code in today[shelf])
            {
                var place = Json.NewObject();
                place["store_item"] = code.Text;
                place["available"] = !IsSold(player, code.Text);
                shelves[shelf].Add(place);
            }
        }
        return shelves;
    }

    /// <summary>The items that can't be bought again yet, and when each was last bought.</summary>
    public Json SoldOut(Player player)
    {
        var bought = player.Tree.Purchases;
        var resting = Json.NewObject();
        foreach (var code in bought.Keys)
            if (IsSold(player, code))
                resting[code] = bought[code].Long;
        return resting;
    }

    /// <summary>Whether the player's shops sell an item now, on a permanent shelf or among today's offers.</summary>
    public bool IsOffered(Player player, StoreRow item) =>
        item.Goods.Kind == GoodsKind.Builder
        || game.Tables.Shelves.Values.Any(shelf => shelf.Contains(item.code))
        || Today(player)["shelves"].Any(shelf => shelf.Any(code => code.Text == item.code));

    /// <summary>Whether an item is sold out: daily offers until midnight, shields for their own time.</summary>
    public bool IsSold(Player player, string code)
    {
        if (!player.Tree.Purchases.Has(code) || game.Tables.Store.GetValueOrDefault(code) is not { } item)
            return false;
        var boughtAt = player.Tree.Purchases[code].Long;
        return item.IsOffer ? game.Clock.DayOf(boughtAt) == game.Clock.Day : game.Clock.IsAhead(boughtAt + item.cooltime, item.cooltime);
    }

    public void RecordPurchase(Player player, StoreRow item)
    {
        var bought = player.Tree.Purchases;
        foreach (var old in bought.Keys.Where(code => !IsSold(player, code)).ToArray())
            bought.Remove(old);
        if (item.IsOffer || item.cooltime > 0)
            bought[item.code] = game.Clock.Second;
    }

    Json Today(Player player)
    {
        var market = player.Tree.DailyOffers;
        if (market["day"].Int != game.Clock.Day)
        {
            market["day"] = game.Clock.Day;
            market["shelves"] = Draw(player);
        }
        return market;
    }

    /// <summary>Draws only things that the player can use.</summary>
    Json Draw(Player player)
    {
        // A refused order discards what was drawn for it: the next request must find the same shelves
        var dice = new Random(player.Account * 7919 + game.Clock.Day);
        var skills = game.Rewards.UnfinishedSkills(player);
        var supplies = game.Rewards.Useful(player, GoodsKind.UpgradeParts);
        var tier = game
            .Tables.Store.Values.Where(item => item.IsOffer && item.centre <= player.User.CentreLevel)
            .Select(item => item.centre)
            .DefaultIfEmpty(0)
            .Max();
        var shelves = Json.NewObject();
        shelves["bp"] = Json.NewArray([
            .. Pick(ForGold, item => item.IsOffer && item.IsForGold && item.centre == tier && IsUseful(item)),
            .. Pick(ForGems, item => item.IsOffer && !item.IsForGold && IsUseful(item)),
        ]);
        shelves["ship"] = Json.NewArray(Pick(Skills, item => !item.IsOffer && item.Goods.Kind == GoodsKind.SkillParts && IsUseful(item)));
        shelves["pack"] = Json.NewArray(Pick(Boxes, item => item.IsPackage));
        shelves["equip"] = Json.NewArray([
            .. Pick(Pieces, item => item.Goods.Kind == GoodsKind.Equipment),
            .. Pick(Supplies, item => !item.IsOffer && item.Goods.Kind == GoodsKind.UpgradeParts && IsUseful(item)),
        ]);
        return shelves;

        bool IsUseful(StoreRow item) => (item.Goods.Kind == GoodsKind.SkillParts ? skills : supplies).Contains(item.Goods.Number);

        // Some of the matching items, without repeating any goods, in table order
        IEnumerable<Json> Pick(int count, Func<StoreRow, bool> fits)
        {
            var all = game.Tables.Store.Values.Where(fits).ToArray();
            dice.Shuffle(all);
            var chosen = all.DistinctBy(item => item.item).Take(count).ToHashSet();
            return game.Tables.Store.Values.Where(chosen.Contains).Select(item => (Json)item.code);
        }
    }
}
