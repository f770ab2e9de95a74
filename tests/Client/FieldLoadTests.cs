using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

public sealed class FieldLoadTests : IDisposable
{
    readonly Table table = new();

    public FieldLoadTests()
    {
        table.EnterVillage();
    }

    public void Dispose() => table.Dispose();

    int Standing => table.World.All<Building>().Count();

    [Fact]
    public void Who_turns_back_while_a_visit_loads_finds_his_village_as_it_was()
    {
        var before = Standing;
        table.User.SetVisitData(table.User.data!.Copy());
        VillageMain.instance!.LoadVillage("MyVillage", false, () => Assert.Fail("The visit went on"), false, true);
        table.Until(() => !TFGrid.gridMyVill && Standing > 0, "the first houses of the other village");
        Assert.True(Holds.StopsTouches);
        UI_Manager.inst!.GoBackHome();
        table.Until(() => VillageMain.isReadyToPlay && !VillageMain.instance.IsOnTheWay, "the own village");
        table.Play(2);
        Assert.Equal((before, false), (Standing, Holds.Waits));
    }

    [Fact]
    public void Who_comes_home_sees_his_command_centre()
    {
        // Far from the beach, where he has moved it
        var record = table.User.GetExTypeBuildingSc(SpecBuilding.exType.COM)!.infoJson!;
        record["pos_x"] = 40;
        record["pos_z"] = 40;
        VillageMain.instance!.LoadVillage("MyVillage", true, VillageMain.instance.ReadyToStartGame, false, false);
        table.Until(() => VillageMain.isReadyToPlay && !VillageMain.instance.IsOnTheWay, "the village");
        table.Play(4);
        var centre = table.User.GetExTypeBuildingSc(SpecBuilding.exType.COM)!;
        var away = VillageCamera.instance!.cameraPivot.Position - centre.Object.Position - centre.Middle;
        Assert.InRange(away.Length(), 0, 2);
    }

    [Fact]
    public void A_record_that_no_table_knows_keeps_nobody_out()
    {
        var before = Standing;
        var odd = table.User.data!["building"][0].Copy();
        odd["bd_idx"] = 99999;
        odd["spec_bld_id"] = 4711;
        table.User.data["building"].Add(odd);
        var isHome = false;
        VillageMain.instance!.LoadVillage("MyVillage", true, () => isHome = true, false, false);
        table.Until(() => isHome, "the village");
        Assert.Equal(before, Standing);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_tower_that_is_being_worked_on_holds_its_fire(int state, bool fights)
    {
        const int Trench = 41;
        table.User.pvpData = table.User.data!.Copy();
        var record = table.User.pvpData["building"][0].Copy();
        record["bd_idx"] = 99999;
        record["spec_bld_id"] = Trench;
        record["lv"] = 1;
        record["act_state"] = state;
        record["pos_x"] = 4;
        record["pos_z"] = 4;
        table.User.pvpData["building"].Add(record);
        var stands = false;
        VillageMain.instance!.LoadVillage("MyVillage", false, () => stands = true, true, false);
        table.Until(() => stands, "the other base");
        table.Play(0.2);
        var trench = table.World.All<Building>().Single(one => one.specId == Trench);
        Assert.Equal(fights, trench.Object.GetInChildren<BuildingBattle>(alsoInactive: true).Any());
    }

    [Fact]
    public void The_end_of_a_gesture_frees_only_what_the_gesture_held()
    {
        Building.inputEnable = false;
        Holds.Set(Hold.Gesture, true);
        Holds.Set(Hold.Gesture, false);
        Assert.False(Building.inputEnable);
        Building.inputEnable = true;
        Assert.True(Building.inputEnable);
    }
}
