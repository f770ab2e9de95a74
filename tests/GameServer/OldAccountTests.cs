using System.Globalization;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>Existing players can go on playing when rows are added to the tables or removed from them.</summary>
public sealed class OldAccountTests : IDisposable
{
    readonly DirectoryInfo tables = Directory.CreateTempSubdirectory("foothold-tables-");
    readonly TestServer server;
    readonly TableShelf shelf;
    int version = 1_000_000;

    public OldAccountTests()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(TestServer.Content, "tables")))
            File.Copy(file, Path.Combine(tables.FullName, Path.GetFileName(file)));
        shelf = new(tables.FullName, TestServer.Link.DataPassphrase);
        server = new(tables: tables.FullName);
    }

    public void Dispose()
    {
        server.Dispose();
        tables.Delete(recursive: true);
    }

    /// <summary>Restarts the server with different rows, and logs the player back in.</summary>
    void Edit(TestPlayer player, string name, Action<Json> change)
    {
        var rows = shelf.Read(name);
        change(rows);
        shelf.Write(name, ++version, rows.ToString());
        server.Restart();
        player.Address = server.Host.Address;
        player.Login("U", player.User.Nick);
    }

    /// <summary>Adds a copy of the last row with a new number.</summary>
    static void AddRow(Json rows)
    {
        var row = rows.Last().Copy();
        row["id"] = rows.Count;
        if (rows.IsArray)
            rows.Add(row);
        else
            rows[rows.Count.ToString(CultureInfo.InvariantCulture)] = row;
    }

    [Theory]
    [InlineData("SpecParts", "parts", GoodsKind.Parts)]
    [InlineData("SpecMaterial", "material", GoodsKind.Material)]
    [InlineData("SpecUpgradeParts", "user_upgrade_parts", GoodsKind.UpgradeParts)]
    public void Existing_players_can_receive_new_goods(string table, string section, GoodsKind kind)
    {
        var player = server.NewVeteran("Veteran", 5);
        var dock = player.Building(TransportDock).UniqueId;
        Edit(player, table, AddRow);
        var goods = new Goods(kind, shelf.Read(table).Count - 1);
        server.Change(
            player,
            home =>
            {
                var cargo = home.Tree.Cargo;
                cargo["state"] = "C";
                cargo["id_0"] = goods.Code;
                cargo["cnt_0"] = 4;
            }
        );
        Assert.Equal(0, player.Do("/Explore/ObtainReward", ("bd_idx", dock)));
        Assert.Equal(4, server.Saved(player)[section][goods.Store.Key].Int);
    }

    [Fact]
    public void A_unit_whose_required_level_was_lowered_is_unlocked_for_existing_players()
    {
        var player = server.NewVeteran("Veteran", 5);
        var late = server.Host.Game.Tables.Units.First(unit =>
            unit.IsUnlockedBy(exType.ACA, 20, "U") && !unit.IsUnlockedBy(exType.ACA, 6, "U")
        );
        Assert.DoesNotContain(player.Tree.Units, tech => tech.UnitType == late.id);
        Edit(player, "SpecUnit", rows => rows.First(row => row["id"].Int == late.id)["techBuildingLv"][0] = 1);
        Assert.Contains(player.Tree.Units, tech => tech.UnitType == late.id);
    }

    /// <summary>The player owns a ship and a piece of equipment, uses them, and is waiting for more of the same.</summary>
    [Fact]
    public void Items_without_a_table_row_are_set_aside_until_it_returns()
    {
        var player = server.NewVeteran("Veteran", 12);
        var ship = server.Host.Game.Tables.Ships[^1].id;
        var piece = server.Host.Game.Tables.EquipParts[^1].id;
        int yard = 0;
        int item = 0;
        server.Change(
            player,
            home =>
            {
                home.UnlockShip(ship);
                home.Ship(ship)!.Level = 3;
                home.Tree.Berths["slot1"] = ship;
                home.BeginAction(home.Of(exType.SYD).First(), ActState.Ship, ship, 1, 1, 600);
                yard = home.Of(exType.SYD).First().UniqueId;
                server.Host.Game.Rewards.Give(home, new Goods(GoodsKind.Equipment, piece), new());
                item = home.Tree.Equipment.Last().ItemId;
                home.Tree.Equipment.Last().WearerId = home.Tree.Units[0].UnitType;
                home.Tree.Units[0]["equip_idx1"] = item;
                home.Tree.Cargo["state"] = "C";
                home.Tree.Cargo["id_2"] = new Goods(GoodsKind.Equipment, piece).Code;
            }
        );
        var ships = shelf.Read("SpecShip");
        var pieces = shelf.Read("SpecEquipParts");
        Edit(player, "SpecShip", rows => rows.RemoveAt(rows.Count - 1));
        Edit(player, "SpecEquipParts", rows => rows.RemoveAt(rows.Count - 1));
        Assert.DoesNotContain(player.Tree.Ships, one => one.ShipType == ship);
        Assert.Equal(-1, player.Tree.Berths["slot1"].Int);
        Assert.Equal(0, player.Tree.Buildings.First(building => building.UniqueId == yard).ActionState);
        Assert.DoesNotContain(player.Tree.Equipment, one => one.ItemType == piece);
        Assert.Equal(0, player.Tree.Units[0]["equip_idx1"].Int);
        Assert.Equal(0, player.Do("/Explore/ObtainReward", ("bd_idx", player.Building(TransportDock).UniqueId)));
        Assert.Equal(3, server.Failures.Count);

        Edit(player, "SpecShip", rows => rows.Add(ships.Last()));
        Edit(player, "SpecEquipParts", rows => rows.Add(pieces.Last()));
        Assert.Equal(3, player.Tree.Ships.First(one => one.ShipType == ship).Level);
        Assert.Equal(-1, player.Tree.Equipment.First(one => one.ItemId == item).WearerId);
    }
}
