using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Prices and refunds: players never pay twice, and lose nothing that belongs to them.</summary>
public sealed class PriceTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    GameTables Tables => server.Host.Game.Tables;

    [Fact]
    public void Cancelled_construction_refunds_half_the_price_and_frees_the_equipment()
    {
        var player = server.NewVeteran("Mason", 5);
        var gun = Tables
            .Orderable("U")
            .First(row => row.ex_type == exType.DFB && row.refLv[0] <= 5 && row.costTime.At(0) > 0 && row.priceGold[0] > 1);
        var piece = Tables.EquipParts.First(row => row._base == "Bld" && row.SubbaseMatch(gun.id));
        int site = 0;
        int item = 0;
        server.Change(
            player,
            home =>
            {
                foreach (var existing in home.Buildings.Where(building => building.BuildingType == gun.id).ToArray())
                    home.Buildings.Remove(existing);
                var built = home.NewBuilding(site = home.NewIndex(), gun.id, 0, 4, 4);
                home.Buildings.Add(built);
                home.BeginAction(built, ActState.Building, 0, 1, 0, 600);
                server.Host.Game.Rewards.Give(home, new Goods(GoodsKind.Equipment, piece.id), new());
                item = home.Tree.Equipment.Last().ItemId;
                home.User.Gold = home.Caps()[0];
            }
        );
        var gold = server.Saved(player).User.Gold;
        Assert.Equal(0, player.Do("/Building/SlotEquip", ("bd_idx", site), ("slot_index", 0), ("equip_parts_idx", item)));
        Assert.Equal(0, player.Do("/Building/ActionCancel", ("bd_idx", site)));
        Assert.Equal(gold + gun.priceGold[0] / 2, player.User.Gold);
        Assert.Equal((item, -1), (player.Last.ChangedEquipment[0].ItemId, player.Last.ChangedEquipment[0].WearerId));
    }

    [Fact]
    public void Guards_for_several_posts_are_priced_together()
    {
        var player = server.NewVeteran("Warden", 5);
        long gold = 0;
        server.Change(
            player,
            home =>
            {
                Json[] posts = [.. home.Of(exType.DUB).Where(post => post.GarrisonSize > 0)];
                Assert.True(posts.Length > 1);
                foreach (var post in posts)
                    post.GarrisonSize = 0;
                gold = posts.Sum(post =>
                    home.TrainCost(Tables.Unit(post.GarrisonType)!, home.CountThatFits(post, Tables.Unit(post.GarrisonType)!))
                );
                home.User.Gold = 0;
                home.User.BoughtGems = 100;
                home.User.FreeGems = 0;
            }
        );
        Assert.Equal(0, player.Do("/Building/GarrisonSupply", ("is_cash", 1)));
        Assert.Equal(100 - GemPrices.OfResources([(int)gold, 0, 0, 0]), player.User.BoughtGems);
        Assert.All(player.Last.Buildings, post => Assert.Equal(ActState.Training, post.ActionState));
    }

    /// <summary>
    /// The yard is building the ship, the academy is training the soldier: neither step can be bought again with parts.
    /// </summary>
    [Fact]
    public void An_upgrade_that_is_under_way_cannot_be_bought_again()
    {
        var player = server.NewVeteran("Purser", 12);
        var soldier = Tables.Units.First(unit => unit.IsUnlockedBy(exType.ACA, 1, "U"));
        var ship = Tables.Ships.First(row => TableReader.Fits(row.nation, "U"));
        server.Change(
            player,
            home =>
            {
                home.UnlockShip(ship.id);
                home.Ship(ship.id)!.Level = 0;
                home.BeginAction(home.Of(exType.SYD).First(), ActState.Ship, ship.id, 1, 1, 600);
                home.UnlockUnit(soldier.id);
                home.Tech(soldier.id)!.TechLevel = 1;
                home.BeginAction(home.Of(exType.ACA).First(), ActState.Research, soldier.id, 2, 0, 600);
                foreach (var part in home.Tree.Parts.Keys)
                    home.Tree.Parts[part] = 10_000;
                for (var i = 0; i < 4; i++)
                    home.User[$"res_{i}"] = 90_000_000;
            }
        );
        Assert.Equal(400, player.Do("/ShipV2/UpgradeV2", ("spec_ship_id", ship.id), ("is_cash", 1)));
        Assert.Equal(400, Raise(2));
        server.Host.Game.Clock.Skip(700);
        Assert.Equal(
            0,
            player.Do(
                "/Building/Complete",
                ("bd_idx", server.Saved(player).Buildings.First(building => building.ActionState == ActState.Research).UniqueId)
            )
        );
        Assert.Equal(2, player.Last["upd_tech_unit"].TechLevel);
        Assert.Equal(0, Raise(3));

        int Raise(int level) =>
            player.Do("/Tech/Research", ("bd_idx", 0), ("is_cash", 1), ("spec_unit_id", soldier.id), ("tech_lv", level));
    }

    /// <summary>
    /// In the unit's own window, an upgrade costs two kinds of parts and is done at once. As research in a building it takes time
    /// instead, and costs no parts in the academy and one kind in the laboratory. Cancelling refunds half of them.
    /// </summary>
    [Theory]
    [InlineData(exType.ACA, 0)]
    [InlineData(exType.FAC, 1)]
    public void Research_in_a_building_takes_time_instead_of_parts(exType school, int kinds)
    {
        var player = server.NewVeteran($"Pupil{kinds}", 12);
        var unit = Tables.Units.First(unit => unit.IsUnlockedBy(school, 1, "U"));
        var (first, second) = ($"p{unit.needPartsId[0]}", $"p{unit.needPartsId[1]}");
        server.Change(
            player,
            home =>
            {
                home.UnlockUnit(unit.id);
                home.Tech(unit.id)!.TechLevel = 1;
                home.Tree.Parts[first] = 100;
                home.Tree.Parts[second] = 100;
                home.User.Gold = 1_000_000;
            }
        );
        var price = unit.partsNumbers[0].At(1);
        var place = Building().UniqueId;
        Assert.Equal(0, Study(place));
        Assert.Equal((100 - kinds * price, 100), Held());
        Assert.True(Building().ActionEnd > Building().ActionStart);
        Assert.Equal(0, player.Do("/Building/ActionCancel", ("bd_idx", place)));
        Assert.Equal((100 - kinds * (price - price / 2), 100), Held());
        var (had, _) = Held();
        Assert.Equal(0, Study(0));
        Assert.Equal((had - price, 100 - unit.partsNumbers[1].At(1)), Held());

        Json Building() => server.Saved(player).Buildings.First(building => Tables.Building(building.BuildingType)!.ex_type == school);

        int Study(int building) =>
            player.Do("/Tech/Research", ("bd_idx", building), ("is_cash", 1), ("spec_unit_id", unit.id), ("tech_lv", 2));

        (int, int) Held() => (server.Saved(player).Parts[first].Int, server.Saved(player).Parts[second].Int);
    }
}
