using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

public sealed class IntelTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_departing_agent_closes_the_window_even_if_the_player_has_gone_on_to_another_tab(bool hasGoneOn)
    {
        client.EnterVillage();
        var window = UI_PopupIntel.Template.Make<UI_PopupIntel>(UI_Manager.inst!.popup);
        window.ShowSoldiers();
        client.Play(0.5);
        window.SendOff();
        if (hasGoneOn)
            window.ShowShip();
        client.Play(1);
        Assert.False(window.Object.Active);
    }
}
