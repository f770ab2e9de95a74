using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

public sealed class UnitOrderTests : IDisposable
{
    const int Index = 1900;
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(505)]
    public void An_order_begins_the_training_or_leaves_everything_as_it_was(int refusal)
    {
        client.EnterVillage();
        var player = client.Player;
        var kept = player.NewBuilding(Index, GuardPost, 1, 30, 30);
        player.Tree.Buildings.Add(kept);
        var record = kept.Copy();
        client.User.data!.Buildings.Add(record);
        Building.selectedBuilding = new SceneObject("Garrison");
        var garrison = Building.selectedBuilding.Add<Building>(one =>
        {
            one.infoJson = record;
            one.specBldInfo = SpecBuilding.GetSpec(GuardPost);
        });
        if (refusal != 0)
            client.Server.Host.Faults.Refuse("/Unit/Train", refusal, "");

        var order = UI_PopupUnitConfirm.Template.Make<UI_PopupUnitConfirm>(UI_Manager.inst!.popup);
        order.SetUnitSpecId(Rifleman);
        client.Play(0.1);
        var gold = client.User.MyResource()[0];
        order.TryMakeUnit();
        client.Play(2);

        var sent = Assert.Single(client.Server.Host.Handler.Log.Of("/Unit/Train"));
        Assert.Equal(order.GetAvailableCount(), sent.Int("train_cnt"));
        Assert.Equal(
            (refusal == 0, refusal == 0, refusal == 0),
            (order.IsDestroyed, garrison.underUnitMaking, client.User.MyResource()[0] < gold)
        );
        Assert.Equal(refusal == 0 ? Rules.ActState.Training : Rules.ActState.Idle, record.ActionState);
    }
}
