using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>What the clan window makes of other people's data.</summary>
public sealed class ClanWindowTests : IDisposable
{
    readonly Table table = new();

    public ClanWindowTests() => table.EnterVillage();

    public void Dispose() => table.Dispose();

    [Theory]
    [InlineData("2|5|1", "2|5|1")]
    [InlineData("", "0|0|0")]
    [InlineData("9|x|-4", "9|0|0")]
    [InlineData("24|11|16|3", "0|11|0")]
    public void An_emblem_is_drawn_from_whatever_somebody_has_sent(string sent, string drawn)
    {
        var mark = UI_Manager.inst!.popup.Need<Box>().ClanMark(sent).Object.Need<ClanMark>();
        Assert.Equal(drawn, mark.GetColorString());
        mark.ChangeImg(2, 7);
        Assert.Equal(drawn[..drawn.LastIndexOf('|')] + "|7", mark.GetColorString());
    }

    /// <summary>The league hides while somebody's profile is open.</summary>
    [Fact]
    public void Whoever_hid_for_a_profile_comes_back_even_if_there_is_no_such_player()
    {
        var isBack = false;
        UICommon.ShowProfile(987654, 0, 0, () => isBack = true);
        table.Until(() => isBack, "the window comes back", 5);
        Assert.True(PopUp.IsShown);
        Assert.Empty(UI_Manager.inst!.popup.GetInChildren<UiClan>());
    }

    [Fact]
    public void Names_and_words_of_others_are_no_markup()
    {
        var row = UiClanMemberLayer.Template.Make<UiClanMemberLayer>(UI_Manager.inst!.popup);
        row.Init(Json.Parse("""{"nick": "<color=red>SYSTEM", "account_idx": 3}"""), _ => { });
        Assert.Equal("<color=red>SYSTEM", Markup.Strip(row.memberName.Text));
    }
}
