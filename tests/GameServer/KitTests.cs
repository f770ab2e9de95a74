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
        town.Server.Door.Between(players =>
        {
            for (var i = 1; i <= 2; i++)
            {
                var item = Json.NewObject();
                (item["equip_parts_idx"], item["spec_id"], item["lv"], item["grade"], item["bind_unit_id"]) = (i, row.id, 1, row.grade, -1);
                players.Find(player.User["account_idx"].Int)!.Tree["user_equip_parts"].Add(item);
            }
        });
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
