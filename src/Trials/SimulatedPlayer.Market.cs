namespace Foothold.Trials;

/// <summary>Gems and the shops: builders first, then whatever is running short.</summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>Orders one gift crate per session, gems before anything else.</summary>
    void OpenCrate()
    {
        foreach (var crate in Tables.Crates.Keys.OrderDescending())
        {
            Ask("/Ads/AddWatchCount", ("ad_id", crate), ("last_watch_hash", Clock.Now - begin));
            Clock.Skip(CrateRow.FilmSeconds);
            if (Ask("/Ads/Reward", ("ad_id", crate)) is not null)
                return;
        }
    }

    void HireBuilder()
    {
        if (Tables.Store.GetValueOrDefault($"EN010{Held("engineer", "open_cnt")}") is { } next && Me.Gems >= next.price)
            Buy(next);
    }

    Json? Buy(StoreRow item)
    {
        if (Ask("/Shop/BuyShopItem_v2", ("store_item", item.code)) is not { } answer)
            return null;
        var row =
            item.Goods.Kind == GoodsKind.Builder
                ? balance.Row("SpecStoreItems", item.code)
                : balance.Row(item.Goods.Table, item.Goods.Number);
        bought.Add(row.Text("name"));
        return answer;
    }

    /// <summary>Visits the market once a day. Players who save for a builder spend no gems there.</summary>
    void VisitMarket()
    {
        var offers = Ask("/Shop/GetStoreList_v2")!["storeList"]["bp"].Select(place => Tables.Store[place["store_item"].Text]).ToArray();
        var wanted = EquipmentUpgrades().Where(LacksSupplies).Select(item => NextUpgrade(item).Supplies).ToHashSet();
        foreach (var offer in offers.Where(offer => offer.IsForGold && wanted.Contains(offer.Goods.Number)))
            if (Gold - offer.price > 0.3 * Me.Caps()[0])
                Buy(offer);
        if (habit == Habit.Saving || Held("engineer", "open_cnt") < 3)
            return;
        if (Array.Find(offers, offer => !offer.IsForGold && MissingFor(offer.Goods.Number) > 0 && offer.price <= Me.Gems) is { } skill)
            Buy(skill);
    }

    /// <summary>How many parts the next level of a skill still requires.</summary>
    int MissingFor(int skill)
    {
        var row = Tables.Skills[skill];
        var level = Held("ship_v2_skill", $"s{skill}");
        return level >= row.maxLevel ? 0 : Math.Max(0, row.numofparts[level] - Held("ship_v2_skill_parts", $"sp{skill}"));
    }
}
