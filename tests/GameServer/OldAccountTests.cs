using System.Globalization;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Rows come and go in the tables, and people who played before play on.</summary>
public sealed class OldAccountTests : IDisposable
{
    readonly DirectoryInfo tables = Directory.CreateTempSubdirectory("foothold-tables-");
    readonly Town town;
    readonly TableShelf shelf;
    int version = 1_000_000;

    public OldAccountTests()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Town.Content, "tables")))
            File.Copy(file, Path.Combine(tables.FullName, Path.GetFileName(file)));
        shelf = new(tables.FullName, Town.Link.DataPassphrase);
        town = new(tables: tables.FullName);
    }

    public void Dispose()
    {
        town.Dispose();
        tables.Delete(recursive: true);
    }

    /// <summary>The server starts anew with other rows, and the player comes back.</summary>
    void Edit(Resident player, string name, Action<Json> change)
    {
        var rows = shelf.Read(name);
        change(rows);
        shelf.Write(name, ++version, rows.ToString());
        town.Restart();
        player.Address = town.Server.Address;
        player.Login("U", player.User["nick"].Text);
    }

    /// <summary>One more, like the last one.</summary>
    static void Lengthen(Json rows)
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
    public void Goods_that_are_new_reach_those_who_play_already(string table, string section, GoodsKind kind)
    {
        var player = town.Settle("Veteran", 5);
        var dock = player.Building(46)["bd_idx"].Int;
        Edit(player, table, Lengthen);
        var goods = new Goods(kind, shelf.Read(table).Count - 1);
        town.Change(
            player,
            home =>
            {
                var cargo = home.Tree["user_reward_transport"];
                cargo["state"] = "C";
                cargo["id_0"] = goods.Code;
                cargo["cnt_0"] = 4;
            }
        );
        Assert.Equal(0, player.Do("/Explore/ObtainReward", ("bd_idx", dock)));
        Assert.Equal(4, town.Kept(player)[section][goods.Store.Key].Int);
    }

    [Fact]
    public void A_soldier_who_comes_earlier_now_is_known_to_whoever_has_the_academy()
    {
        var player = town.Settle("Veteran", 5);
        var late = town.Server.Game.Tables.Units.First(unit => unit.ComesWith(exType.ACA, 20, "U") && !unit.ComesWith(exType.ACA, 6, "U"));
        Assert.DoesNotContain(player.Tree["tech_unit"], tech => tech["spec_unit_id"].Int == late.id);
        Edit(player, "SpecUnit", rows => rows.First(row => row["id"].Int == late.id)["techBuildingLv"][0] = 1);
        Assert.Contains(player.Tree["tech_unit"], tech => tech["spec_unit_id"].Int == late.id);
    }

    /// <summary>He has one of each, wears it, and waits for more of it.</summary>
    [Fact]
    public void What_the_tables_have_lost_is_put_aside_until_they_know_it_again()
    {
        var player = town.Settle("Veteran", 12);
        var ship = town.Server.Game.Tables.Ships[^1].id;
        var piece = town.Server.Game.Tables.EquipParts[^1].id;
        int yard = 0;
        int item = 0;
        town.Change(
            player,
            home =>
            {
                home.KnowShip(ship);
                home.Ship(ship)!["lv"] = 3;
                home.Tree["ship_arrange"]["slot1"] = ship;
                home.Begin(home.Of(exType.SYD).First(), ActState.Ship, ship, 1, 1, 600);
                yard = home.Of(exType.SYD).First()["bd_idx"].Int;
                town.Server.Game.Rewards.Give(home, new Goods(GoodsKind.Equipment, piece), new());
                item = home.Tree["user_equip_parts"].Last()["equip_parts_idx"].Int;
                home.Tree["user_equip_parts"].Last()["bind_unit_id"] = home.Tree["tech_unit"][0]["spec_unit_id"].Int;
                home.Tree["tech_unit"][0]["equip_idx1"] = item;
                home.Tree["user_reward_transport"]["state"] = "C";
                home.Tree["user_reward_transport"]["id_2"] = new Goods(GoodsKind.Equipment, piece).Code;
            }
        );
        var ships = shelf.Read("SpecShip");
        var pieces = shelf.Read("SpecEquipParts");
        Edit(player, "SpecShip", rows => rows.RemoveAt(rows.Count - 1));
        Edit(player, "SpecEquipParts", rows => rows.RemoveAt(rows.Count - 1));
        Assert.DoesNotContain(player.Tree["ship_v2"], one => one["spec_ship_id"].Int == ship);
        Assert.Equal(-1, player.Tree["ship_arrange"]["slot1"].Int);
        Assert.Equal(0, player.Tree["building"].First(building => building["bd_idx"].Int == yard)["act_state"].Int);
        Assert.DoesNotContain(player.Tree["user_equip_parts"], one => one["spec_id"].Int == piece);
        Assert.Equal(0, player.Tree["tech_unit"][0]["equip_idx1"].Int);
        Assert.Equal(0, player.Do("/Explore/ObtainReward", ("bd_idx", player.Building(46)["bd_idx"].Int)));
        Assert.Equal(3, town.Failures.Count);

        Edit(player, "SpecShip", rows => rows.Add(ships.Last()));
        Edit(player, "SpecEquipParts", rows => rows.Add(pieces.Last()));
        Assert.Equal(3, player.Tree["ship_v2"].First(one => one["spec_ship_id"].Int == ship)["lv"].Int);
        Assert.Equal(-1, player.Tree["user_equip_parts"].First(one => one["equip_parts_idx"].Int == item)["bind_unit_id"].Int);
    }
}
