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
    public void A_player_who_has_left_their_clan_has_none_to_show()
    {
        var person = Json.Parse(
            """{"account_idx": 987654, "user": {"nick": "Rook", "lv": 1}, "clan": {"clan_idx": 1, "c_name": "Sea Wolves"}}"""
        );
        UI_Profile.PopupProfile(new UserInfoHolder(person), UI_Profile.Profile, isSub: true);
        UI_Profile.instance!.ButtonViewClan();
        client.Until(() => PopUp.IsShown, "an explanation", 5);
        Assert.Equal(Lang.Get("ui_no_clan"), client.World.All<MessageBox>().Single().Message.Text);
    }

    /// <summary>Each season begins with a new record. The clan's window shows that one, the profile the record of all time.</summary>
    [Fact]
    public void A_profile_remembers_the_best_league_of_earlier_seasons()
    {
        client.User.data!["pvp_record"]["best_score"] = 1300;
        UI_Profile.PopupProfile(infoHolder: null, UI_Profile.Profile, isSub: false);
        Assert.Contains(UI_Profile.instance!.Object.GetInChildren<Label>(), label => label.Text == "1,300");
    }

    [Fact]
    public void The_answer_to_an_earlier_search_for_clans_is_not_shown()
    {
        var host = client.Server.Host;
        foreach (var (i, name) in ((string[])["Sea Wolves", "Tin Pot Navy"]).Index())
        {
            var leader = host.Neighbour(1, 1 + i).Account;
            host.Handler.BetweenRequests(players => host.Game.Clans.Found(players.Find(leader)!, name, "0|0|0", "", ClanRules.Open, 0));
        }
        var window = UI_Manager.inst!.Open<UiClan>("UI/Final/Clan Layer")!;
        window.TabClick(UiClan.FindClan);
        client.Until(() => Rows() == 2, "all clans", 5);
        Search("Sea Wolves");
        Search("Nobody");
        client.Until(() => Rows() != 2, "the answer", 5);
        Assert.Equal(0, Rows());

        int Rows() => client.World.All<ClanRow>().Count(row => row.Object.ActiveInTree);

        void Search(string name)
        {
            window.searchClanName.Text = name;
            window.ClanListSearchCheck();
        }
    }

    [Fact]
    public void Markup_in_other_players_names_has_no_effect()
    {
        var row = UiClanMemberLayer.Template.Make<UiClanMemberLayer>(UI_Manager.inst!.popup);
        row.Init(Json.Parse("""{"nick": "<color=red>SYSTEM", "account_idx": 3}"""), _ => { });
        Assert.Equal("<color=red>SYSTEM", Markup.Strip(row.memberName.Text));
    }
}
