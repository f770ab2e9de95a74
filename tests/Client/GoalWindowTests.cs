using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>How the list of goals moves.</summary>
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
}
