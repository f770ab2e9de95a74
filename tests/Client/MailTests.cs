using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using Player = Foothold.GameServer.Player;

namespace Foothold.Tests;

public sealed class MailTests : IDisposable
{
    readonly TestClient client = new();

    public MailTests() => client.EnterVillage();

    public void Dispose() => client.Dispose();

    int Loads => client.Server.Host.Handler.Log.Of("/Gift/GiftList_v2").Count;

    qz_mailchild? Letter(bool isNews) =>
        client.World.All<qz_mailchild>().FirstOrDefault(row => row.Object.ActiveInTree && row.current.IsNews == isNews);

    [Fact]
    public void An_answered_letter_disappears_without_another_request_and_news_is_not_counted()
    {
        client.Server.Host.Handler.BetweenRequests(_ =>
        {
            foreach (var kind in (string[])[Player.Parcel, Player.Parcel, Player.News])
                client.Player.Post(kind, "mail_reward", goods: kind == Player.News ? default : Goods.Read("BSCH", 5));
        });
        UI_Manager.inst!.Open(qz_mailbox.Template.Path);
        client.Until(() => Letter(isNews: true) is not null, "the letters");
        client.Play(1);
        var (loads, unanswered) = (Loads, client.User.GetGiftCount());

        Letter(isNews: true)!.Delete();
        client.Until(() => Letter(isNews: true) is null, "the end of the news");
        client.Play(1);
        Assert.Equal((loads, unanswered), (Loads, client.User.GetGiftCount()));

        Letter(isNews: false)!.Receive();
        client.Until(() => client.User.GetGiftCount() == unanswered - 1, "the goods");
        client.Play(1);
        Assert.Equal(loads, Loads);
    }

    [Fact]
    public void Only_letters_with_a_deadline_show_a_time()
    {
        client.Server.Host.Handler.BetweenRequests(_ =>
        {
            foreach (var kind in (string[])[Player.Parcel, Player.Reward])
                client.Player.Post(kind, kind, goods: Goods.Read("BSCH", 5));
        });
        UI_Manager.inst!.Open(qz_mailbox.Template.Path);
        client.Until(() => Letter(isNews: false) is not null, "the letters");
        Assert.Equal(
            [Player.Parcel],
            client.World.All<qz_mailchild>().Where(row => row.targetTime.Object.ActiveInTree).Select(row => row.current.mailTitle).Order()
        );
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_expired_letter_no_longer_counts(bool isMailboxOpen)
    {
        var before = client.User.GetGiftCount();
        client.Server.Host.Handler.BetweenRequests(_ =>
        {
            client.Player.Post(Player.Parcel, "mail_reward", goods: Goods.Read("BSCH", 5));
            client.Player.Letters.First()["end"] = client.Server.Host.Game.Clock.Second + 5;
        });
        var mailbox = UI_Manager.inst!.Open(qz_mailbox.Template.Path)!;
        client.Until(() => client.User.GetGiftCount() == before + 1, "the letter");
        if (!isMailboxOpen)
            mailbox.Destroy();
        client.Play(8);
        if (!isMailboxOpen)
            UI_Manager.inst.Open(qz_mailbox.Template.Path);
        client.Play(1);
        Assert.Equal(before, client.User.GetGiftCount());
    }

    [Fact]
    public void The_list_does_not_cut_off_the_name_of_what_the_first_letter_contains()
    {
        client.Server.Host.Handler.BetweenRequests(_ => client.Player.Post(Player.Parcel, "mail_reward", goods: Goods.Read("BSCH", 5)));
        UI_Manager.inst!.Open(qz_mailbox.Template.Path);
        client.Until(() => Letter(isNews: false) is not null, "the letter");
        // Only a mouse that moves over the picture shows the hint, not a picture that slides under the mouse
        client.Play(0.5);
        var screen = client.World.Interface;
        var picture = Letter(isNews: false)!.Object.GetInChildren<Control>().First(control => control.OnlyExplains);
        client.World.Input.Hover = screen.OnScreen(picture.Object).Middle;
        client.Play(0.5);
        var hint = screen.VisibleElements().Single(element => element.Object.Name == "Hint");
        Assert.Equal(screen.OnScreen(hint.Object).Height, hint.Place.Height, 1f);
    }
}
