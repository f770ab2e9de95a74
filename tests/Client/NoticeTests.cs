using Foothold.Client;
using Foothold.Client.Talvo;
using Xunit;

namespace Foothold.Tests;

/// <summary>The publisher's news, shown one by one.</summary>
public sealed class NoticeTests : IDisposable
{
    readonly TestClient client = new();

    public NoticeTests()
    {
        client.Login();
        ServerConfigure.ServerInfo = ServerConfigure.ServerInfo with { m_serverStateUrl = ServerConfigure.GAME_SERVER_HOST };
    }

    public void Dispose() => client.Dispose();

    qz_noticeBoard Open()
    {
        var board = qz_noticeBoard.Template.Make<qz_noticeBoard>();
        board.Request();
        client.Until(() => board.noticeIndex > 0, "the first notice");
        return board;
    }

    [Fact]
    public void An_event_that_the_player_has_hidden_stays_hidden_for_a_day()
    {
        var board = Open();
        Assert.StartsWith("Welcome to the coast", board.textTarget.Text);
        foreach (var link in (string[])["fair", "parade"])
        {
            Assert.True(board.IsDue(link));
            board.notiList.Add(new(link, null, "EVENT"));
        }
        while (!board.IsDestroyed)
        {
            board.donshowchecker.IsOn = board.notiList[board.noticeIndex - 1].webLink == "fair";
            board.ShowNext();
        }
        board = Open();
        Assert.Equal((false, true), (board.IsDue("fair"), board.IsDue("parade")));
        Assert.Equal(TFUtil.daybase, board.shownUrls[0]["donshowuntil"].Double - TFUtil.Time(), 5.0);
    }
}
