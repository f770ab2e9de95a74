using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Clients in the chat that aren't the game, or send more than a person could.</summary>
public sealed class StrangerTests : IDisposable
{
    /// <summary>With the clock stopped, limits per minute don't depend on how busy this machine is.</summary>
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    async Task<ClientWebSocket> Join(string? page)
    {
        var socket = new ClientWebSocket();
        if (page is not null)
            socket.Options.SetRequestHeader("Origin", page);
        await socket.ConnectAsync(
            new UriBuilder(server.Host.Address) { Scheme = "ws", Path = "/socket.io/" }.Uri,
            TestContext.Current.CancellationToken
        );
        return socket;
    }

    [Fact]
    public async Task Only_the_game_can_join_the_chat_not_other_peoples_web_pages()
    {
        using (await Join(null)) { }
        using (await Join(server.Host.Address.GetLeftPart(UriPartial.Authority))) { }
        await Assert.ThrowsAsync<WebSocketException>(() => Join("https://elsewhere.example"));
        await Assert.ThrowsAsync<WebSocketException>(() => Join("null"));
    }

    static Task Say(ClientWebSocket socket, string name, object what) =>
        socket.SendAsync(
            Encoding.UTF8.GetBytes($"42[\"{name}\",{JsonSerializer.Serialize(what)}]"),
            WebSocketMessageType.Text,
            true,
            TestContext.Current.CancellationToken
        );

    async Task<ClientWebSocket> Join(TestPlayer player, string? session = null)
    {
        var socket = await Join((string?)null);
        await Say(socket, "BASIC_INFO", new { account_idx = player.Account, sess_id = session ?? player.User.SessionId });
        return socket;
    }

    /// <summary>The next chat message; null when the server closes the connection.</summary>
    static async Task<Json?> Hear(ClientWebSocket socket, string kind = "CHAT")
    {
        var bytes = new byte[20_000];
        try
        {
            while (true)
            {
                var part = await socket.ReceiveAsync(bytes, TestContext.Current.CancellationToken);
                if (part.MessageType == WebSocketMessageType.Close)
                    return null;
                if (Encoding.UTF8.GetString(bytes, 0, part.Count) is var text && text.StartsWith($"42[\"{kind}", StringComparison.Ordinal))
                    return Json.Parse(text[2..])[1];
            }
        }
        catch (WebSocketException)
        {
            return null;
        }
    }

    [Fact]
    public async Task Only_players_speak_in_the_chat_and_only_for_themselves()
    {
        var player = server.NewPlayer(nick: "Avery");
        var other = server.NewPlayer(nick: "Blake");
        using var line = await Join(player);
        await Say(
            line,
            "CHAT_CHANNEL",
            new
            {
                chat_msg = "good \"morning\"",
                nick = "Blake",
                account_idx = 0,
                chat_type = "NOTICE",
                is_lang = true,
            }
        );
        var heard = (await Hear(line))!;
        Assert.Equal(
            ("good \"morning\"", "Avery", player.Account, "USER", false),
            (heard["chat_msg"].Text, heard.Nick, heard.Account, heard["chat_type"].Text, heard.Has("is_lang"))
        );

        using var stranger = await Join((string?)null);
        await Say(stranger, "CHAT_CHANNEL", new { chat_msg = "hello" });
        Assert.Null(await Hear(stranger));
        using var thief = await Join(other, player.User.SessionId);
        Assert.Null(await Hear(thief));
        // A new sign-in ends the previous session's rights
        player.Login("U", "Avery");
        await Say(line, "CHAT_CHANNEL", new { chat_msg = "still here" });
        Assert.Null(await Hear(line));
    }

    [Fact]
    public async Task Players_who_only_look_at_their_village_are_at_home_for_some_hours()
    {
        var player = server.NewPlayer();
        using (var game = await Join(player))
        {
            await Say(game, "CHAT_CHANNEL", new { chat_msg = "hello" });
            Assert.NotNull(await Hear(game));
            Assert.True(IsHereAfter(3600));
            Assert.False(IsHereAfter(4 * 3600));
        }
        // The server notices a little later that the connection was closed
        while (server.Host.Game.ChatRooms.IsConnected(player.Account))
            await Task.Delay(10, TestContext.Current.CancellationToken);
        player.Login("U", "");
        Assert.True(IsHereAfter(60));
        Assert.False(IsHereAfter(3600));

        bool IsHereAfter(double seconds)
        {
            server.Host.Game.Clock.Skip(seconds);
            return server.Host.Game.Players.Peek(player.Account)!.IsHere;
        }
    }

    [Fact]
    public void A_program_can_create_three_hundred_accounts_and_then_one_now_and_then()
    {
        var created = 0;
        for (; IsLetIn(); created++)
            Assert.InRange(created, 0, 300);
        Assert.Equal(300, created);
        server.Host.Game.Clock.Skip(300);
        Assert.True(IsLetIn());
        Assert.False(IsLetIn());

        bool IsLetIn()
        {
            var name = $"p{Guid.NewGuid():N}"[..10];
            var answer = new TestPlayer(server.Host.Address, name).Ask(
                "/User/Login",
                ("platform_type", "AN"),
                ("platform_user_id", name),
                ("game_nation", "U"),
                ("nick", name)
            );
            return answer["data"].ResultCode == 0;
        }
    }

    [Fact]
    public void Unknown_requests_do_not_fill_the_log()
    {
        var player = server.NewPlayer();
        for (var i = 0; i < 300; i++)
            Assert.Equal(503, player.Do($"/Nothing/{i}"));
        Assert.Equal(100, server.Failures.Count);
    }

    [Fact]
    public async Task Nobody_can_flood_the_chat()
    {
        using var loud = await Join(server.NewPlayer(nick: "Loud"));
        using var calm = await Join(server.NewPlayer(nick: "Calm"));
        await Say(calm, "CHAT_CHANNEL", new { chat_msg = "calm" });
        Assert.Equal("calm", (await Hear(calm))!["chat_msg"].Text);
        await Say(loud, "CHAT_CHANNEL", new { chat_msg = $"a{new string('\n', 190)}\u2028b" });
        Assert.Equal($"a{new string(' ', 191)}b", (await Hear(calm))!["chat_msg"].Text);
        Assert.NotNull(await Hear(loud));
        // Messages sent faster than anybody could type are dropped, and the player is told so
        const int Many = 50;
        for (var i = 0; i < Many; i++)
            await Say(loud, "CHAT_CHANNEL", new { chat_msg = "loud" });
        var heard = 0;
        for (var i = 0; i < Many; i++)
            if ((await Hear(loud, ""))!["chat_msg"].Text == "loud")
                heard++;
        Assert.InRange(heard, 5, 15);
    }

    /// <summary>
    /// Each time, the other player's game would show a notice over the village, and ask the server for details.
    /// </summary>
    [Fact]
    public async Task Repeated_friend_requests_are_only_announced_now_and_then()
    {
        const int Many = 40;
        var (calm, host, loud) = (server.NewVeteran("Calm", 6), server.NewVeteran("Host", 6), server.NewVeteran("Loud", 6));
        var clan = Found(calm, ClanRules.OnRequest);
        var open = Found(host, ClanRules.Open);
        using var ear = await Join(calm);
        using var mouth = await Join(loud);
        await Say(mouth, "CHAT_CHANNEL", new { chat_msg = "first" });
        await HearLast("first");
        for (var i = 0; i < Many; i++)
        {
            Assert.Equal(0, loud.Do("/Friend/Invite_v1", ("to_account_idx", calm.Account)));
            await Say(mouth, "DATA", new { to_account_idx = calm.Account, data = new { type = 0 } });
            Assert.Equal(0, loud.Do("/Friend/CancelInvitation", ("to_account_idx", calm.Account)));
            Assert.Equal(0, loud.Do("/Clan/Application", ("target_clan_idx", clan)));
            Assert.Equal(0, loud.Do("/Clan/Join", ("target_clan_idx", open)));
            Assert.Equal(0, loud.Do("/Clan/Secession", ("target_clan_idx", open)));
        }
        await Say(ear, "CHAT_CHANNEL", new { chat_msg = "last" });
        Assert.InRange(await HearLast("last"), 1, Many / 2);

        int Found(TestPlayer leader, int door)
        {
            var number = 0;
            server.Change(
                leader,
                player => number = server.Host.Game.Clans.Found(player, $"Of {player.Account}", "3|0|7", "We howl", door, 1).Number
            );
            return number;
        }

        async Task<int> HearLast(string words)
        {
            for (var before = 0; ; before++)
                if ((await Hear(ear, ""))!["chat_msg"].Text == words)
                    return before;
        }
    }

    [Fact]
    public async Task A_client_that_never_reads_is_disconnected()
    {
        using var deaf = await Join(server.NewPlayer());
        using var loud = await Join(server.NewPlayer());
        var line = new { chat_msg = new string('\u4e00', 200) };
        foreach (var guest in (ClientWebSocket[])[deaf, loud])
        {
            await Say(guest, "CHAT_CHANNEL", line);
            await Hear(guest);
        }
        // The sender waits for its own message before continuing; otherwise it would be disconnected as well
        for (var i = 0; await IsThere(deaf); i++)
        {
            Assert.InRange(i, 0, 100_000);
            server.Host.Game.Clock.Skip(5);
            await Say(loud, "CHAT_CHANNEL", line);
            Assert.NotNull(await Hear(loud));
        }
        Assert.True(await IsThere(loud));
    }

    /// <summary>Whether the server is still connected to the client. A heartbeat doesn't count as a message.</summary>
    static async Task<bool> IsThere(ClientWebSocket socket)
    {
        try
        {
            await socket.SendAsync("3"u8.ToArray(), WebSocketMessageType.Text, true, TestContext.Current.CancellationToken);
            return socket.State == WebSocketState.Open;
        }
        catch (WebSocketException)
        {
            return false;
        }
    }
}
