using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

[Collection("client")]
public sealed class UnitOrderTests : IDisposable
{
    const int Garrison = 45, Rifleman = 0, Index = 1900;
    readonly Table table = new();

    public void Dispose() => table.Dispose();

    [Theory]
    [InlineData(50, 2, 12, 13)]
    [InlineData(50, 2, 0, 25)]
    [InlineData(20, 3, 7, 0)]
    [InlineData(20, 0, 0, 0)]
    public void A_building_takes_as_many_units_as_still_fit(int capacity, int size, int held, int more) => Assert.Equal(more, BuildingUnitMake.GetAvailableCount(held, capacity, size));

    /// <summary>Three guards at 30 seconds each, the first ordered at 1000.</summary>
    [Theory]
    [InlineData(1030, 1000, 30, 1090, 0, 3)]
    [InlineData(1065, 1000, 30, 1090, 2, 3)]
    [InlineData(1091, 1060, 30, 1090, 1, 1)]
    [InlineData(9999, 1000, 30, 1090, 3, 3)]
    [InlineData(9999, 1090, 30, 1090, 0, 0)]
    [InlineData(9999, 1000, 0, 0, 0, 0)]
    [InlineData(900, 1000, 30, 1090, 0, 3)]
    public void Guards_arrive_one_by_one_and_never_more_than_were_ordered(double now, double last, double each, double end, int arrived, int due) =>
        Assert.Equal((arrived, due), BuildingUnitMake.CountArrivals(now, last, each, end));

    [Theory]
    [InlineData(0)]
    [InlineData(505)]
    public void An_order_begins_the_training_or_leaves_everything_as_it_was(int refusal)
    {
        table.EnterVillage();
        var player = table.Player;
        var kept = player.NewBuilding(Index, Garrison, 1, 30, 30);
        player.Tree["building"].Add(kept);
        var record = kept.Copy();
        table.User.data!["building"].Add(record);
        Building.selectedBuilding = new SceneObject("Garrison");
        var garrison = Building.selectedBuilding.Add<Building>(one => (one.infoJson, one.specBldInfo) = (record, SpecBuilding.GetSpec(Garrison)));
        if (refusal != 0) table.Town.Server.Faults.Refuse("/Unit/Train", refusal, "");

        var order = UI_PopupUnitConfirm.Template.Make<UI_PopupUnitConfirm>(UI_Manager.inst!.popup);
        order.SetUnitSpecId(Rifleman);
        table.Play(0.1);
        var gold = table.User.MyResource()[0];
        order.TryMakeUnit();
        table.Play(2);

        var sent = Assert.Single(table.Town.Server.Door.Log.Of("/Unit/Train"));
        Assert.Equal(order.GetAvailableCount(), sent.Int("train_cnt"));
        Assert.Equal((refusal == 0, refusal == 0, refusal == 0), (order.IsDestroyed, garrison.underUnitMaking, table.User.MyResource()[0] < gold));
        Assert.Equal(refusal == 0 ? 3 : 0, record["act_state"].Int);
    }
}
