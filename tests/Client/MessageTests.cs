using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Messages that come with answers, while the player is busy with something else.</summary>
public sealed class MessageTests : IDisposable
{
    const string Path = "/Clan/MyClanInfo";
    readonly TestClient client = new();

    public MessageTests() => client.EnterVillage();

    public void Dispose() => client.Dispose();

    string Shown => string.Join('|', client.World.All<MessageBox>().Select(box => box.Message.Text));

    void WaitForAnswer()
    {
        client.Until(() => !UserData.HasOrders, "the answer");
        client.Play(0.2);
    }

    [Fact]
    public void A_refusal_waits_until_a_question_is_answered_and_is_shown_once()
    {
        client.Server.Host.Faults.Refuse(Path, 406, "ERR_ACT_STATE");
        var hasRead = false;
        WWWHelper.PostQueue(Path, new(), refused: answer => answer.Explain(() => hasRead = true));
        PopUp.ShowPopUp(1, "Really?", static () => { });
        WaitForAnswer();
        Assert.Equal("Really?", Shown);
        client.World.All<MessageBox>().Single().Cancel.Click();
        client.Play(0.2);
        Assert.Equal(Lang.Get("ERR_ACT_STATE"), Shown);
        client.World.All<MessageBox>().Single().Confirm.Click();
        client.Play(0.2);
        Assert.Equal(("", true), (Shown, hasRead));
    }

    [Theory]
    [InlineData(false, "Done")]
    [InlineData(true, "")]
    public void Good_news_is_only_a_short_message_if_the_player_has_moved_on(bool hasMovedOn, string shown)
    {
        var isAwaited = !hasMovedOn;
        WWWHelper.PostQueue(
            Path,
            new(),
            answer =>
            {
                isAwaited = answer.IsAwaited;
                answer.Tell("Done");
            }
        );
        if (hasMovedOn)
            Site.Begin();
        WaitForAnswer();
        Assert.Equal((shown, !hasMovedOn), (Shown, isAwaited));
        Assert.Contains(client.World.All<Label>(), label => label.Text == "Done");
    }
}
