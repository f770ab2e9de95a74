using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>How the clan window handles other people's data.</summary>
public sealed class ClanWindowTests : IDisposable
{
    readonly TestClient client = new();

    public ClanWindowTests() => client.EnterVillage();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData("2|5|1", "2|5|1")]
    [InlineData("", "0|0|0")]
    [InlineData("9|x|-4", "9|0|0")]
    [InlineData("24|11|16|3", "0|11|0")]
    public void Invalid_parts_of_an_emblem_are_replaced(string sent, string drawn)
    {
        var mark = UI_Manager.inst!.popup.Require<Box>().ClanMark(sent).Object.Require<ClanMark>();
        Assert.Equal(drawn, mark.GetColorString());
        mark.ChangeImg(2, 7);
        Assert.Equal(drawn[..drawn.LastIndexOf('|')] + "|7", mark.GetColorString());
    }

    /// <summary>The window has to ask the server whether the player has joined a clan in the meantime.</summary>
    [Fact]
    public void A_player_without_a_clan_sees_the_right_tabs_at_once()
    {
        var window = UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!;
        window.Init();
        Assert.Contains(
            Lang.Get("ui_profile_create_clan_tab"),
            window.tabButtons[UiClan.OwnClan].Object.GetInChildren<Label>().Select(label => label.Text)
        );
    }

    [Fact]
    public void A_new_clan_stays_closed_while_its_emblem_is_chosen()
    {
        var window = UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!;
        window.TabClick(UiClan.OwnClan);
        window.OpenClick(ClanRules.Closed);
        window.ClanMarkEdit();
        window.Back();
        Assert.Equal(ClanRules.Closed, window.clanMakeJoinType);
    }

    /// <summary>The league window hides while a player's profile is open.</summary>
    [Fact]
    public void A_window_hidden_for_a_profile_returns_even_if_there_is_no_such_player()
    {
        var isBack = false;
        UICommon.ShowProfile(987654, 0, 0, () => isBack = true);
        client.Until(() => isBack, "the window comes back", 5);
        Assert.True(PopUp.IsShown);
        Assert.Empty(UI_Manager.inst!.popup.GetInChildren<UiClan>());
    }

    [Fact]
    public void Markup_in_other_players_names_has_no_effect()
    {
        var row = UiClanMemberLayer.Template.Make<UiClanMemberLayer>(UI_Manager.inst!.popup);
        row.Init(Json.Parse("""{"nick": "<color=red>SYSTEM", "account_idx": 3}"""), _ => { });
        Assert.Equal("<color=red>SYSTEM", Markup.Strip(row.memberName.Text));
    }
}
