using System.Net.WebSockets;
using System.Text;
using Xunit;

namespace Foothold.Tests;

/// <summary>Who has no business here.</summary>
public sealed class StrangerTests : IDisposable
{
    readonly Town town = new();

    public void Dispose() => town.Dispose();

    async Task<ClientWebSocket> Join(string? page)
    {
        var socket = new ClientWebSocket();
        if (page is not null) socket.Options.SetRequestHeader("Origin", page);
        await socket.ConnectAsync(new UriBuilder(town.Server.Address) { Scheme = "ws", Path = "/socket.io/" }.Uri, TestContext.Current.CancellationToken);
        return socket;
    }

    [Fact]
    public async Task Only_the_game_joins_the_chat_and_no_page_of_others()
    {
        using (await Join(null)) { }
        using (await Join(town.Server.Address.GetLeftPart(UriPartial.Authority))) { }
        await Assert.ThrowsAsync<WebSocketException>(() => Join("https://elsewhere.example"));
        await Assert.ThrowsAsync<WebSocketException>(() => Join("null"));
    }

    [Fact]
    public async Task Whoever_never_reads_is_sent_away()
    {
        using var deaf = await Join(null);
        await deaf.SendAsync("40"u8.ToArray(), WebSocketMessageType.Text, true, TestContext.Current.CancellationToken);
        var line = "42[\"CHAT\",\"" + new string('x', 15_000) + "\"]";
        using var loud = await Join(null);
        var sent = Encoding.UTF8.GetBytes(line);
        for (var i = 0; i < 5000 && town.Server.Chat.Count is var count && count.Sent >= count.Received; i++) await loud.SendAsync(sent, WebSocketMessageType.Text, true, TestContext.Current.CancellationToken);
        var (received, heard) = town.Server.Chat.Count;
        Assert.True(heard < received, $"{heard} of {received} lines were kept for somebody who doesn't read");
    }

    [Fact]
    public void Nobody_signs_in_as_a_neighbour()
    {
        var neighbour = new Resident(town.Server.Address, "5-0");
        Assert.Equal(406, neighbour.Ask("/User/Login", ("platform_type", "local"), ("platform_user_id", "5-0"), ("game_nation", "U"), ("nick", "Harper"))["data"]["result_code"].Int);
    }
}
