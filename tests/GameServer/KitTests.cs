using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public sealed class KitTests : IDisposable
{
    readonly Town town = new();
    readonly Resident player;

    public KitTests() => player = town.NewPlayer();

    public void Dispose() => town.Dispose();

    [Fact]
    public void A_building_wears_one_item_of_a_kind_in_each_slot()
    {
        var row = town.Server.Game.Tables.EquipParts.First(row => row._base == "Bld" && row.overlap == 0);
        var building = town.Server.Game.Tables.Buildings.First(one => player.Tree["building"].Any(record => record["spec_bld_id"].Int == one.id) && row.SubbaseMatch(one.id));
        var house = player.Building(building.id)["bd_idx"].Text;
        Own(row.id, 2, 1);
        Assert.Equal(0, Slot("Equip", 0, 1));
        Assert.Equal("1", player.Last["building"][0]["eq0"].Text);
        Assert.NotEqual(0, Slot("Equip", 1, 2));
        Assert.Equal(0, Slot("Equip", 0, 2));
        Assert.Equal(["2", "1"], player.Last["upd_user_equip_parts"].Select(item => item["equip_parts_idx"].Text));
        Assert.Equal("-1", player.Last["upd_user_equip_parts"][1]["bind_unit_id"].Text);
        Assert.NotEqual(0, Slot("Unequip", 0, 1));
        Assert.Equal(0, Slot("Unequip", 0, 2));
        Assert.Equal("-1", player.Last["building"][0]["eq0"].Text);

        int Slot(string what, int slot, int item) => player.Do($"/Building/Slot{what}", ("bd_idx", house), ("slot_index", slot), ("equip_parts_idx", item));
    }

    /// <summary>New items, all alike, with numbers from 1 on.</summary>
    void Own(int row, int count, int level, int gold = 3000) => town.Server.Door.Between(players =>
    {
        var owned = players.Find(player.User["account_idx"].Int)!.Tree;
        owned["user_equip_parts"].Clear();
        for (var i = 1; i <= count; i++)
        {
            var item = Json.NewObject();
            (item["equip_parts_idx"], item["spec_id"], item["lv"], item["grade"], item["bind_unit_id"]) = (i, row, level, 1, -1);
            owned["user_equip_parts"].Add(item);
        }
        foreach (var key in owned["user_upgrade_parts"].Keys) owned["user_upgrade_parts"][key] = 10;
        owned["user"]["res_0"] = gold;
    });

    [Fact]
    public void Soldiers_wear_their_own_kit_and_lose_what_is_replaced()
    {
        var tables = town.Server.Game.Tables;
        var row = tables.EquipParts.First(row => row._base == tables.Unit(0)!.attribute && row.overlap == 0 && row.SubbaseMatch(0));
        Own(row.id, 3, 1);
        Assert.Equal(0, Wear(1, 0));
        Assert.Equal(("1", "0"), (player.Last["upd_tech_unit"]["equip_idx0"].Text, player.Last["equip_slot"].Text));
        Assert.NotEqual(0, Wear(2, 1));
        Assert.NotEqual(0, Wear(1, 1));
        Assert.Equal(0, Wear(2, 0));
        Assert.Equal(["1"], player.Last["del_user_equip_parts"].Select(gone => gone.Text));
        Assert.NotEqual(0, player.Do("/Parts/EquipSell", ("equip_parts_idx_list", "2")));
        Assert.Equal(0, player.Do("/Parts/UnequipParts", ("spec_unit_id", 0), ("equip_parts_idx", 2)));
        Assert.Equal(("0", "0", "-1"), (player.Last["unequip_slot"].Text, player.Last["upd_tech_unit"]["equip_idx0"].Text, player.Last["upd_user_equip_parts"][0]["bind_unit_id"].Text));

        int Wear(int item, int slot) => player.Do("/Parts/EquipParts", ("spec_unit_id", 0), ("equip_parts_idx", item), ("equip_slot", slot));
    }

    [Fact]
    public void Equipment_is_improved_merged_and_sold_for_less_than_it_took()
    {
        var row = town.Server.Game.Tables.EquipParts.First(row => row.grade == 1 && row.synthable == 1);
        var material = $"id{row.upgrade_parts}";
        Own(row.id, 3, 1);
        var gold = 3000;
        Assert.Equal(0, player.Do("/Parts/EquipUpgrade", ("equip_parts_idx", 1)));
        Assert.Equal(("2", gold -= row.cost[1], 10 - row.parts_num[1]), (player.Last["upd_user_equip_parts"][0]["lv"].Text, player.User["res_0"].Int, player.Last["user_upgrade_parts"][material].Int));
        Assert.NotEqual(0, player.Do("/Parts/EquipSynth", ("equip_parts_idx", 1)));
        Assert.Equal(0, player.Do("/Parts/EquipSell", ("equip_parts_idx_list", "1,01,1")));
        Assert.InRange(player.User["res_0"].Int - gold, 1, row.cost[1]);
        Assert.Equal(player.User["res_0"].Int - gold, player.Last["sellResult"]["rewards"][0]["amount"].Int);
        Assert.False(player.Last.Has("user_upgrade_parts"));
        Assert.NotEqual(0, player.Do("/Parts/EquipSell", ("equip_parts_idx_list", "1")));

        Own(row.id, 4, row.maxlv, gold: 20_000);
        Assert.Equal(0, player.Do("/Parts/EquipSynth", ("equip_parts_idx", 2)));
        Assert.Equal((2, row.after_synth_id, "2", "1"), (player.Last["upd_user_equip_parts"][0]["equip_parts_idx"].Int, player.Last["upd_user_equip_parts"][0]["spec_id"].Int, player.Last["upd_user_equip_parts"][0]["grade"].Text, player.Last["upd_user_equip_parts"][0]["lv"].Text));
        Assert.Equal(["1", "3"], player.Last["del_user_equip_parts"].Select(gone => gone.Text));
        Assert.NotEqual(0, player.Do("/Parts/EquipSynth", ("equip_parts_idx", 4)));
    }

    [Fact]
    public void A_voyage_brings_what_was_offered_and_only_once()
    {
        town.Server.Settle("AN:sailor", "Sailor", "G", 5);
        var sailor = new Resident(town.Server.Address, "sailor");
        sailor.Login("G", "Sailor");
        var (dock, offer) = (sailor.Building(46)["bd_idx"].Text, sailor.Tree["user_reward_transport"]);
        int Ask(string what) => sailor.Do($"/Explore/{what}", ("bd_idx", dock), ("is_cash", 0));
        Assert.Equal("I", offer["state"].Text);
        var gold = sailor.User["res_0"].Int;
        Assert.Equal(0, Ask("Refresh"));
        Assert.True(sailor.User["res_0"].Int < gold);
        offer = sailor.Last["user_reward_transport"];
        Assert.Equal((400, 0, 400, 408), (Ask("ObtainReward"), Ask("Start"), Ask("Refresh"), Ask("Complete")));
        town.Server.Game.Clock.Skip(14400);
        Assert.Equal((0, 0), (Ask("Complete"), Ask("Complete")));
        Assert.Equal(("C", "0"), (sailor.Last["user_reward_transport"]["state"].Text, sailor.Last["building"][0]["act_state"].Text));
        var before = town.Server.Game.Store.Tree(sailor.User["account_idx"].Int)!;
        Assert.Equal((0, 400), (Ask("ObtainReward"), Ask("ObtainReward")));
        var after = town.Server.Game.Store.Tree(sailor.User["account_idx"].Int)!;
        Assert.Equal("I", after["user_reward_transport"]["state"].Text);
        foreach (var slot in (int[])[0, 1, 2])
        {
            var code = offer[$"id_{slot}"].Text;
            string[] place = code[..2] switch { "PS" => ["parts", "p"], "ML" => ["material", "m"], "SK" => ["ship_v2_skill_parts", "sp"], "UP" => ["user_upgrade_parts", "id"], _ => [] };
            if (place.Length > 0) Assert.True(after[place[0]][place[1] + int.Parse(code[2..])].Int >= before[place[0]][place[1] + int.Parse(code[2..])].Int + offer[$"cnt_{slot}"].Int, code);
        }
    }

    /// <summary>As with content that is older than the game. The server once looked for such a voyage for ever, and answered nobody any more.</summary>
    [Fact]
    public void A_dock_without_voyages_is_an_error_and_no_hang()
    {
        town.Server.Settle("AN:sailor", "Sailor", "G", 5);
        var sailor = new Resident(town.Server.Address, "sailor");
        sailor.Login("G", "Sailor");
        var dock = sailor.Building(46);
        town.Server.Game.Tables.Voyages(dock["lv"].Int).Clear();
        Assert.NotEqual(0, sailor.Do("/Explore/Refresh", ("bd_idx", dock["bd_idx"].Text), ("is_cash", 0)));
        Assert.Contains("no voyage", Assert.Single(town.Failures));
        Assert.NotEmpty(town.NewPlayer().Tree["building"]);
    }

    /// <summary>A player begins with a berth for a ship that he has yet to build.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Each_new_ship_takes_one_berth(int first, int second)
    {
        const int Harbour = 7, Shipyard = 9;
        town.Server.Door.Between(players =>
        {
            var owner = players.Find(player.User["account_idx"].Int)!;
            foreach (var building in owner.Buildings.Where(building => building["spec_bld_id"].Int is Harbour or Shipyard)) building["lv"] = 3;
            owner.KnowShip(1);
            for (var i = 0; i < 4; i++) owner.User[$"res_{i}"] = 90_000;
        });
        foreach (var ship in (int[])[first, second])
        {
            Assert.Equal(0, player.Do("/Ship/Make_v1", ("bd_idx", player.Building(Shipyard)["bd_idx"].Int), ("spec_ship_id", ship), ("is_cash", 0)));
            town.Server.Game.Clock.Skip(100_000);
            Assert.Equal(0, player.Do("/Ship/Complete_v1", ("bd_idx", player.Building(Shipyard)["bd_idx"].Int), ("spec_ship_id", ship), ("is_cash", 0)));
        }
        Assert.Equal([first, second, -1, -1], player.Last["ship_arrange"].Select(berth => berth.Int));
    }

    [Fact]
    public void A_level_asked_for_twice_is_raised_once_and_a_new_ship_knows_its_skills()
    {
        town.Server.Door.Between(players =>
        {
            var owned = players.Find(player.User["account_idx"].Int)!.Tree;
            foreach (var key in owned["parts"].Keys) owned["parts"][key] = 100;
            for (var i = 0; i < 4; i++) owned["user"][$"res_{i}"] = 50_000;
        });
        int Study() => player.Do("/Tech/Research", ("bd_idx", 0), ("is_cash", 1), ("spec_unit_id", 0), ("tech_lv", 2));
        Assert.Equal((0, 406), (Study(), Study()));
        Assert.Equal(0, player.Do("/ShipV2/UpgradeV2", ("spec_ship_id", 0), ("is_cash", 1)));
        var own = player.Last["ship_v2"][0]["slot_1"].Text;
        var skill = town.Server.Game.Tables.Skills.First(skill => skill.uniqueId == own);
        Assert.Equal("1", player.Last["ship_v2_skill"][$"s{skill.id}"].Text);
    }

    [Fact]
    public void Nobody_sends_soldiers_that_are_not_there()
    {
        town.Server.Door.Between(players => (players.Find(player.User["account_idx"].Int)!.Tree["unit_deck"]["id1"], players.Find(player.User["account_idx"].Int)!.Tree["unit_deck"]["n1"]) = (0, 5));
        Assert.Equal(0, Send(3));
        Assert.NotEqual(0, Send(3));
        Assert.Equal(0, Send(2));
        Assert.Equal("0", player.Last["unit_deck"]["n1"].Text);

        int Send(int count) => player.Do("/UnitDeck/Dispatch", ("slot", 1), ("spec_unit_id", 0), ("unit_cnt", count));
    }

    [Fact]
    public void The_first_steps_are_rewarded_once_and_the_editor_stays_closed()
    {
        var gems = player.User["cash_free"].Int;
        Assert.Equal(0, player.Do("/User/Tutorial", ("tutorial", "9")));
        Assert.NotEqual(0, player.Do("/User/Tutorial", ("tutorial", "nonsense")));
        for (var i = 0; i < 2; i++) Assert.Equal(0, player.Do("/User/Tutorial", ("tutorial", "END_1")));
        Assert.Equal(gems + 50, player.User["cash_free"].Int);
        Assert.NotEqual("0", Edit()["result_code"].Text);
        town.Server.Game.Link.File["developer"] = true;
        try
        {
            var (stage, again) = (Edit(), Edit());
            Assert.Contains(stage["building"], building => building["spec_bld_id"].Int == 1);
            Assert.Equal(stage["user"]["account_idx"].Text, again["user"]["account_idx"].Text);
        }
        finally
        {
            town.Server.Game.Link.File.Remove("developer");
        }

        Json Edit() => player.Ask("/User/LoginPve", ("pve_story", 1), ("pve_stage", 1))["data"];
    }
}
