using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public sealed class ShopTests : IDisposable
{
    // The server's answers to purchases that it refuses
    const int SoldOut = 407;
    const int TooFewGems = 415;
    const int TooLittleGold = 403;
    const int NotOffered = 503;
    const int NotYetAvailable = 448;
    const int TooMany = 504;
    readonly TestServer server = new();
    readonly TestPlayer player;

    public ShopTests() => player = server.NewVeteran("buyer", 8);

    public void Dispose() => server.Dispose();

    ServerClock Clock => server.Host.Game.Clock;

    void Fill(int gold, int gems) =>
        server.Change(
            player,
            known =>
            {
                known.User.Gold = gold;
                known.User.BoughtGems = 0;
                known.User.FreeGems = gems;
            }
        );

    int Buy(string item, int is_cash = 0) => player.Do("/Shop/BuyShopItem_v2", ("store_item", item), ("is_cash", is_cash));

    StoreRow Item(string code) => server.Host.Game.Tables.Store[code];

    int Held(string code)
    {
        var (section, key) = Goods.Read(code).Store;
        return server.Saved(player)[section][key].Int;
    }

    [Theory]
    [InlineData(13)]
    [InlineData]
    public void The_market_has_no_parts_for_finished_skills(params int[] unfinished)
    {
        server.Change(
            player,
            home =>
            {
                foreach (var skill in server.Host.Game.Tables.Skills.Where(skill => !unfinished.Contains(skill.id)))
                    home.Tree.SkillLevels[$"s{skill.id}"] = skill.maxLevel;
            }
        );
        Assert.Equal(0, player.Do("/Shop/GetStoreList_v2"));
        var sold = player.Last["storeList"].SelectMany(shelf => shelf).Select(one => Item(one["store_item"].Text).Goods);
        Assert.Equal(unfinished, sold.Where(goods => goods.Kind == GoodsKind.SkillParts).Select(goods => goods.Number).Distinct());
    }

    [Fact]
    public void The_exact_price_is_enough_and_one_gem_less_buys_nothing()
    {
        var item = Item("skill13_s");
        Fill(0, item.price - 1);
        var before = Held(item.item);
        Assert.Equal(TooFewGems, Buy(item.code));
        Assert.Equal(before, Held(item.item));
        Fill(0, item.price);
        Assert.Equal(0, Buy(item.code));
        Assert.Equal((0, before + item.count), (player.User.FreeGems, Held(item.item)));
        Assert.Equal(before + item.count, player.Last["ship_v2_skill_parts"]["sp13"].Int);
    }

    [Fact]
    public void A_repeated_order_is_one_purchase()
    {
        Fill(0, 1000);
        var before = Held("SK13");
        var order = player.Body(("store_item", "skill13_s"));
        var answers = Enumerable.Range(0, 3).Select(_ => player.Send("/Shop/BuyShopItem_v2", order)).ToArray();
        Assert.Single(answers.Distinct());
        Assert.Equal(before + Item("skill13_s").count, Held("SK13"));
        Assert.Equal(1000 - Item("skill13_s").price, server.Saved(player).User.FreeGems);
    }

    [Fact]
    public void A_box_contains_everything_that_it_lists()
    {
        Fill(0, 1000);
        var inside = server.Host.Game.Tables.Boxes["pack_fleet"];
        var pieces = server.Saved(player).Equipment.Count;
        var before = inside.Select(goods => Held(goods.Code)).ToArray();
        Assert.Equal(0, Buy("buy_pack_fleet"));
        Assert.Equal(inside.Select((goods, i) => before[i] + goods.Count), inside.Select(goods => Held(goods.Code)));
        Assert.Equal(0, Buy("buy_pack_equipment"));
        Assert.Equal(pieces + 3, server.Saved(player).Equipment.Count);
    }

    [Fact]
    public void Daily_offers_stay_until_midnight_and_are_sold_once_each()
    {
        Fill(100_000_000, 10_000);
        var today = Shelves();
        Assert.Equal(today.ToString(), Shelves().ToString());
        var offers = today["bp"].Select(place => place["store_item"].Text).ToArray();
        Assert.Equal(6, offers.Length);
        // The shop doesn't make this offer to the player today
        Assert.Equal(NotOffered, Buy("bp_1_up00"));
        foreach (var offer in offers)
        {
            Assert.Equal(0, Buy(offer));
            Assert.Equal(SoldOut, Buy(offer));
        }
        Assert.All(player.Last["storeList"]["bp"], place => Assert.Equal("false", place["available"].Text));
        Assert.Equal(offers.Order(), player.Ask("/Shop/GetItemCooltimes")["data"]["item_cooltimes"].Keys.Order());
        Clock.Skip(player.Last["remain_refreshTime"].Int + 86400);
        Assert.All(Shelves()["bp"], place => Assert.Equal("true", place["available"].Text));

        Json Shelves()
        {
            Assert.Equal(0, player.Do("/Shop/GetStoreList_v2"));
            return player.Last["storeList"];
        }
    }

    [Fact]
    public void Builders_are_hired_in_order_and_gems_replace_missing_gold()
    {
        server.Change(player, known => known.Tree.Builders = 1);
        Fill(9_999, 1);
        Assert.Equal(NotYetAvailable, Buy("EN0102"));
        Assert.Equal(TooLittleGold, Buy("EN0101"));
        Assert.Equal(0, Buy("EN0101", is_cash: 1));
        Assert.Equal((0, 0), (player.User.Gold, player.User.FreeGems));
        Fill(0, 3_100);
        foreach (var next in (string[])["EN0102", "EN0103", "EN0104"])
            Assert.Equal(0, Buy(next));
        Assert.Equal((5, 0), (player.Last.Builders, player.User.FreeGems));
        Assert.Equal(NotYetAvailable, Buy("EN0104"));
    }

    [Fact]
    public void Shields_add_up_and_can_only_be_bought_again_after_a_while()
    {
        Fill(0, 1_000);
        var eightHours = Item("shield08");
        var oneDay = Item("shield24");
        Assert.Equal(0, Buy(eightHours.code));
        var end = Clock.Second + eightHours.shield_sec;
        Assert.Equal(end, (long)player.Last.ShieldEnd / 1000);
        Assert.Equal(SoldOut, Buy(eightHours.code));
        Assert.Equal(0, Buy(oneDay.code));
        Assert.Equal(end + oneDay.shield_sec, (long)player.Last.ShieldEnd / 1000);
        Clock.Skip(eightHours.cooltime - 1);
        Assert.Equal(SoldOut, Buy(eightHours.code));
        Clock.Skip(1);
        Assert.Equal(0, Buy(eightHours.code));
        // Nobody pays for days that a shield can't have
        server.Change(player, known => known.Shield(12 * 86400, Clock.Now));
        var gems = player.User.FreeGems;
        Assert.Equal((TooMany, gems), (Buy("shield72"), server.Saved(player).User.FreeGems));
    }

    [Fact]
    public void Every_day_except_the_first_brings_one_gift()
    {
        var gifts = server.Host.Game.Tables.Gifts("U");
        Assert.Equal("0", player.Tree["visit_reward"]["visit_gift_received"].Text);
        for (var day = 1; day <= gifts.Length + 1; day++)
        {
            Clock.Skip(86400);
            Fill(0, 0);
            var gift = gifts[(day - 1) % gifts.Length];
            var before = gift.Store.Key.Length > 0 ? Held(gift.Code) : 0;
            player.Login("U", "buyer");
            Assert.Equal(
                ("1", (day - 1) % gifts.Length + 1),
                (player.Tree["visit_reward"]["visit_gift_received"].Text, player.Tree["visit_reward"]["today_cycle"].Int)
            );
            var now =
                gift.Store.Key.Length > 0 ? Held(gift.Code) - before
                : gift.Number == Goods.Gems ? player.User.FreeGems
                : player.User[$"res_{gift.Number}"].Int;
            Assert.Equal(gift.Count, now);
            player.Login("U", "buyer");
            Assert.Equal("0", player.Tree["visit_reward"]["visit_gift_received"].Text);
        }
    }
}
