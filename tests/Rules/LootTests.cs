using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public class LootTests
{
    const int Centre = 1;
    const int Stores = 2;
    const int Shelter = 7;
    const int Mine = 9;

    /// <summary>A base with a command centre of level 3, gold in two stores, and a mine.</summary>
    static Loot Raid(int stock, int attacker) =>
        Loot.OfRaid(
            [
                Holder(Stores, "RST", 0, 3000),
                Holder(Mine, "RES", 0, 500, produced: 99.9),
                Holder(Shelter, "RST", 5, 1000),
                Holder(Centre, "COM", -1, 3000),
                Holder(Stores, "RST", 0, 3000),
                Holder(Stores, "RST", 0, 9999, level: 0),
            ],
            [stock, stock, 0, 0],
            attacker,
            (id, level) =>
                new(
                    Json.Parse(
                        $$"""{"id":{{id}},"st_ltpcnt_GD":0.2,"st_ltlmt_GD":1000,"cc_complv_00":1,"cc_complv_01":0.85,"cc_complv_04":0.35,"cc_complv_05":0.25,"pr_ltpcnt_GD":0.5}"""
                    )
                )
        );

    static Loot.Holder Holder(int id, string kind, int resource, int room, int level = 3, double produced = 0) =>
        new(
            new(
                Json.Parse(
                    $$"""{"id":{{id}},"ex_type":"{{kind}}","ResType":{{resource}},"isCommandCenter":{{(kind == "COM" ? "true" : "false")}},"levelLimit":3,"capacityGold":[0,0,{{room}}]}"""
                )
            ),
            level,
            produced
        );

    [Fact]
    public void Loot_is_divided_among_mines_stores_and_the_command_centre()
    {
        var loot = Raid(stock: 50000, attacker: 1);
        Assert.Equal(
            [
                (1, Loot.Place.Producer, 49),
                (2, Loot.Place.ProtectedStorage, 100),
                (0, Loot.Place.Storage, 300),
                (4, Loot.Place.Storage, 300),
                (3, Loot.Place.CommandCentre, 300),
            ],
            loot.Parts.Select(part => (part.At, part.Place, part.Amounts[0]))
        );
        Assert.Equal(1049, loot.Pool[0]);
        Assert.Equal(0, loot.Parts.Sum(part => part.Amounts[1]));
    }

    [Theory]
    [InlineData(1, 400)]
    [InlineData(3, 400)]
    [InlineData(4, 340)]
    [InlineData(7, 140)]
    [InlineData(8, 100)]
    [InlineData(20, 100)]
    public void Attackers_of_a_much_higher_level_find_less(int attacker, int gold) =>
        Assert.Equal(gold + 49, Raid(stock: 2000, attacker).Pool[0]);

    [Fact]
    public void A_base_without_a_row_in_the_loot_table_loses_nothing()
    {
        var loot = Loot.OfRaid(
            [Holder(Centre, "COM", -1, 3000), Holder(Mine, "RES", 0, 500, produced: 80)],
            [1000, 0, 0, 0],
            3,
            (_, _) => null
        );
        Assert.Equal(0, loot.Pool[0] + loot.Parts.Sum(part => part.Amounts.Sum()));
    }

    [Fact]
    public void The_loot_of_a_stage_is_in_the_buildings_for_its_resource()
    {
        var loot = Loot.OfStage([22, 1, 23, 16, 22, 24], [7, 50, 0, 100]);
        Assert.Equal(
            [(3, 0, 7), (0, 3, 34), (2, 3, 33), (4, 3, 33)],
            loot.Parts.Select(part => (part.At, Array.FindIndex(part.Amounts, amount => amount > 0), part.Amounts.Sum()))
        );
    }
}
