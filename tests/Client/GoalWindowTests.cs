using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>How the list of goals moves, and where its rewards are counted.</summary>
public sealed class GoalWindowTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void The_list_stays_where_it_is_while_the_player_goes_on_collecting()
    {
        client.EnterVillage();
        var window = UI_Manager.inst!.Open<qz_achievementPopup>(qz_achievementPopup.Template.Path)!;
        client.Play(1);
        foreach (var goal in window.acl)
            goal.isRewardReceivable = goal == window.acl[^1];
        window.FindNextActivated(2);
        client.Play(1);
        window.FindNextActivated(2);
        client.Play(1.5);
        var list = window.gridParent.Object.GetInParents<ScrollView>()!;
        Assert.Equal(0, list.Offset.X);
        client.Play(2);
        Assert.True(list.Offset.X > 0);
    }

    [Theory]
    [InlineData(1920, 1200)]
    [InlineData(2560, 1080)]
    public void Collected_gems_are_counted_beside_the_close_button_on_every_screen(int width, int height)
    {
        client.World.ScreenSize = new(width, height);
        client.EnterVillage();
        var goals = UI_Manager.inst!.Open<qz_achievementPopup>(qz_achievementPopup.Template.Path)!;
        client.Play(1);
        CollectedGoods.Show(goals.acl[0].Object, new Goods(GoodsKind.Resource, Goods.Gems, 10));
        client.Play(0.1);
        var counter = client.World.All<CollectedGoods>().Single().Object.GetInChildren<Counter>().Single();
        var counted = client.World.Interface.OnScreen(counter.Object);
        var button = client.World.Interface.OnScreen(goals.Object.GetInChildren<Window>().Single().CloseButton!.Object);
        Assert.InRange(button.X - counted.Right, 0, 60);
        Assert.InRange(counted.Middle.Y, button.Y, button.Top);
    }
}
