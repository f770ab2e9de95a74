using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>Using, upgrading, merging and selling the equipment of buildings and soldiers.</summary>
public sealed class EquipmentTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer player;

    public EquipmentTests() => player = server.NewPlayer();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_building_cannot_use_two_items_of_the_same_kind()
    {
        var row = server.Host.Game.Tables.EquipParts.First(row => row._base == "Bld" && row.overlap == 0);
        var building = server.Host.Game.Tables.Buildings.First(one =>
            player.Tree.Buildings.Any(record => record.BuildingType == one.id) && row.SubbaseMatch(one.id)
        );
        var buildingId = player.Building(building.id).UniqueId;
        SetItems(row.id, 2, 1);
        Assert.Equal(0, Slot("Equip", 0, 1));
        Assert.Equal("1", player.Last.Buildings[0]["eq0"].Text);
        Assert.NotEqual(0, Slot("Equip", 1, 2));
        Assert.Equal(0, Slot("Equip", 0, 2));
        Assert.Equal([2, 1], player.Last.ChangedEquipment.Select(item => item.ItemId));
        Assert.Equal(-1, player.Last.ChangedEquipment[1].WearerId);
        Assert.NotEqual(0, Slot("Unequip", 0, 1));
        Assert.Equal(0, Slot("Unequip", 0, 2));
        Assert.Equal("-1", player.Last.Buildings[0]["eq0"].Text);

        int Slot(string what, int slot, int item) =>
            player.Do($"/Building/Slot{what}", ("bd_idx", buildingId), ("slot_index", slot), ("equip_parts_idx", item));
    }

    /// <summary>Replaces the player's equipment with identical new items, numbered from 1.</summary>
    void SetItems(int row, int count, int level, int gold = 3000) =>
        server.Change(
            player,
            home =>
            {
                var owned = home.Tree;
                owned.Equipment = Json.NewArray();
                for (var i = 1; i <= count; i++)
                {
                    var item = Json.NewObject();
                    item.ItemId = i;
                    item.ItemType = row;
                    item.Level = level;
                    item.Grade = 1;
                    item.WearerId = -1;
                    owned.Equipment.Add(item);
                }
                foreach (var key in owned.UpgradeParts.Keys)
                    owned.UpgradeParts[key] = 10;
                owned.User.Gold = gold;
            }
        );

    [Fact]
    public void Equipment_replaced_on_a_soldier_is_lost_and_equipment_in_use_is_not_for_sale()
    {
        var tables = server.Host.Game.Tables;
        var row = tables.EquipParts.First(row => row._base == tables.Unit(0)!.attribute && row.overlap == 0 && row.SubbaseMatch(0));
        SetItems(row.id, 3, 1);
        Assert.Equal(0, Wear(1, 0));
        Assert.Equal(("1", "0"), (player.Last["upd_tech_unit"]["equip_idx0"].Text, player.Last["equip_slot"].Text));
        Assert.NotEqual(0, Wear(2, 1));
        Assert.NotEqual(0, Wear(1, 1));
        Assert.Equal(0, Wear(2, 0));
        Assert.Equal(["1"], player.Last["del_user_equip_parts"].Select(gone => gone.Text));
        Assert.NotEqual(0, player.Do("/Parts/EquipSell", ("equip_parts_idx_list", "2")));
        Assert.Equal(0, player.Do("/Parts/UnequipParts", ("spec_unit_id", 0), ("equip_parts_idx", 2)));
        Assert.Equal(
            ("0", "0", -1),
            (player.Last["unequip_slot"].Text, player.Last["upd_tech_unit"]["equip_idx0"].Text, player.Last.ChangedEquipment[0].WearerId)
        );

        int Wear(int item, int slot) =>
            player.Do("/Parts/EquipParts", ("spec_unit_id", 0), ("equip_parts_idx", item), ("equip_slot", slot));
    }

    [Fact]
    public void Equipment_can_be_upgraded_merged_and_sold_for_part_of_its_cost()
    {
        var row = server.Host.Game.Tables.EquipParts.First(row => row.grade == 1 && row.synthable == 1);
        var material = $"id{row.upgrade_parts}";
        SetItems(row.id, 3, 1);
        var gold = 3000;
        Assert.Equal(0, player.Do("/Parts/EquipUpgrade", ("equip_parts_idx", 1)));
        Assert.Equal(
            (2, gold -= row.cost[1], 10 - row.parts_num[1]),
            (player.Last.ChangedEquipment[0].Level, player.User.Gold, player.Last.UpgradeParts[material].Int)
        );
        Assert.NotEqual(0, player.Do("/Parts/EquipSynth", ("equip_parts_idx", 1)));
        Assert.Equal(0, player.Do("/Parts/EquipSell", ("equip_parts_idx_list", "1,01,1")));
        Assert.InRange(player.User.Gold - gold, 1, row.cost[1]);
        Assert.Equal(player.User.Gold - gold, player.Last["sellResult"]["rewards"][0]["amount"].Int);
        Assert.False(player.Last.Has("user_upgrade_parts"));
        Assert.NotEqual(0, player.Do("/Parts/EquipSell", ("equip_parts_idx_list", "1")));

        SetItems(row.id, 4, row.maxlv, gold: 20_000);
        Assert.Equal(0, player.Do("/Parts/EquipSynth", ("equip_parts_idx", 2)));
        Assert.Equal(
            (2, row.after_synth_id, 2, 1),
            (
                player.Last.ChangedEquipment[0].ItemId,
                player.Last.ChangedEquipment[0].ItemType,
                player.Last.ChangedEquipment[0].Grade,
                player.Last.ChangedEquipment[0].Level
            )
        );
        Assert.Equal(["1", "3"], player.Last["del_user_equip_parts"].Select(gone => gone.Text));
        Assert.NotEqual(0, player.Do("/Parts/EquipSynth", ("equip_parts_idx", 4)));
    }

    /// <summary>Otherwise one piece, carried from mine to mine before each harvest, would work for all of them.</summary>
    [Theory]
    [InlineData("/Building/SlotEquip", GoldMine)]
    [InlineData("/Parts/EquipUpgrade", GoldMine)]
    [InlineData("/Building/Upgrade", GoldMine)]
    [InlineData("/Building/Upgrade", CommandCentre)]
    public void What_raises_the_output_of_a_mine_counts_from_then_on(string change, int building)
    {
        var mine = player.Building(GoldMine).UniqueId;
        var secondShift = server.Host.Game.Tables.EquipParts.First(row => row.statusList[0].Contains("increaseoutput"));
        SetItems(secondShift.id, 1, secondShift.maxlv / 2);
        server.Change(
            player,
            home =>
            {
                home.Buildings.First(one => one.BuildingType == CommandCentre).Level = 3;
                home.EarnGems(1000);
            }
        );
        if (change == "/Parts/EquipUpgrade")
            Assert.Equal(0, player.Do("/Building/SlotEquip", ("bd_idx", mine), ("slot_index", 0), ("equip_parts_idx", 1)));
        HarvestAfterHours(() => { });
        var usual = HarvestAfterHours(() => { });
        var unchanged = HarvestAfterHours(() =>
            Assert.Equal(
                0,
                player.Do(
                    change,
                    ("bd_idx", player.Building(building).UniqueId),
                    ("slot_index", 0),
                    ("equip_parts_idx", 1),
                    ("transform_spec_id", -1),
                    ("is_cash", change == "/Building/Upgrade" ? 2 : 1)
                )
            )
        );
        Assert.InRange(unchanged, usual - 1, usual + 1);
        Assert.True(HarvestAfterHours(() => { }) > usual + 1);

        int HarvestAfterHours(Action first)
        {
            server.Host.Game.Clock.Skip(4 * 3600);
            first();
            server.Change(player, home => home.User.Gold = 0);
            Assert.Equal(0, player.Do("/Building/Harvest_v1", ("bd_idx", mine)));
            return player.User.Gold;
        }
    }
}
