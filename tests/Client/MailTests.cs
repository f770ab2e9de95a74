using Foothold.Client;
using Foothold.Rules;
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
}
