using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class IntelTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_departing_agent_closes_the_window_and_a_tab_pressed_meanwhile_shows_the_mission(bool isTabPressed)
    {
        client.EnterVillage();
        var window = UI_PopupIntel.Template.Make<UI_PopupIntel>(UI_Manager.inst!.popup);
        window.ShowSoldiers();
        client.Play(0.5);
        var mission = Json.NewObject();
        (mission.SpyTarget, mission.SpyTargetKind, mission.SpyState, mission.AgentGrade) = (UnitId.GaldrianRifleman, 1, "A", "C");
        mission.MissionEnd = UserData.ServerTime() + 600;
        client.User.data!.SpyFiles.Add(mission);
        window.SendOff();
        if (isTabPressed)
            window.Object.GetInChildren<Tabs>().Single().Selected = 2;
        client.Play(1);
        Assert.False(window.Object.Active);
        Assert.Equal(isTabPressed, client.World.All<PopupIntelActive>().Any());
    }
}
