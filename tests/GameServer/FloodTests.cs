using System.Diagnostics;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Programs that try to overload the server. No other test runs while its time and memory are measured.</summary>
[Collection(nameof(MemoryTests))]
public sealed class FloodTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    [Fact]
    public async Task Unfinished_requests_do_not_fill_the_memory()
    {
        const int Length = 7_900_000;
        var player = server.NewPlayer();
        var part = new byte[Length - 1];
        var head = Encoding.ASCII.GetBytes($"POST /Building/Move HTTP/1.1\r\nHost: localhost\r\nContent-Length: {Length}\r\n\r\n");
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var sockets = new List<TcpClient>();
        var sending = new List<Task>();
        for (var i = 0; i < 100; i++)
        {
            var socket = new TcpClient(server.Host.Address.Host, server.Host.Address.Port);
            sockets.Add(socket);
            sending.Add(Send(socket));
        }
        await Task.WhenAny(Task.WhenAll(sending), Task.Delay(3000, TestContext.Current.CancellationToken));
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, 0, 300_000_000);
        Assert.Equal(0, player.Do("/Report/Recent"));
        foreach (var socket in sockets)
            socket.Dispose();

        async Task Send(TcpClient socket)
        {
            try
            {
                await socket.GetStream().WriteAsync(head);
                await socket.GetStream().WriteAsync(part);
            }
            catch (IOException)
            {
                // The server has stopped waiting, or the test is over
            }
        }
    }

    /// <summary>
    /// How much a number usually increases while a player waits for an answer. This is the median, which doesn't change if the machine
    /// is busy with something else for a moment.
    /// </summary>
    static long UsualIncrease(Func<long> number, TestPlayer player)
    {
        const int Orders = 21;
        var increases = new long[Orders];
        for (var i = 0; i < Orders; i++)
        {
            var before = number();
            Assert.Equal(0, player.Do("/Report/Recent"));
            increases[i] = number() - before;
        }
        return increases.Order().ElementAt(Orders / 2);
    }

    [Fact]
    public async Task Sixteen_connections_of_one_player_do_not_slow_down_others()
    {
        var loud = server.NewVeteran("Loud", 12);
        var calm = server.NewVeteran("Calm", 12);
        using var end = new CancellationTokenSource();
        var line = Encoding.UTF8.GetBytes("42[\"CHAT_CHANNEL\",{\"chat_msg\":\"me\"}]");
        var talking = Enumerable.Range(0, 16).Select(_ => Talk()).ToArray();
        await Task.Delay(500, TestContext.Current.CancellationToken);
        var ticks = UsualIncrease(Stopwatch.GetTimestamp, calm);
        await end.CancelAsync();
        await Task.WhenAll(talking);
        Assert.InRange((double)ticks / Stopwatch.Frequency, 0, 0.05);

        async Task Talk()
        {
            using var socket = new ClientWebSocket();
            await socket.ConnectAsync(new UriBuilder(server.Host.Address) { Scheme = "ws", Path = "/socket.io/" }.Uri, default);
            var hello = $$"""42["BASIC_INFO",{"account_idx":{{loud.Account}},"sess_id":"{{loud.User.SessionId}}"}]""";
            try
            {
                await Say(Encoding.UTF8.GetBytes(hello));
                while (!end.IsCancellationRequested)
                    await Say(line);
            }
            catch (WebSocketException)
            {
                // Disconnected
            }

            Task Say(byte[] what) => socket.SendAsync(what, WebSocketMessageType.Text, true, default);
        }
    }

    /// <summary>Counted in requests, not in seconds: these don't depend on how busy this machine is.</summary>
    [Fact]
    public async Task Others_wait_for_one_request_of_a_player_not_for_hundreds()
    {
        const int AtOnce = 300;
        var loud = server.NewPlayer();
        var calm = server.NewPlayer();
        using var end = new CancellationTokenSource();
        using var http = new HttpClient();
        var served = 0;
        var asking = Enumerable.Range(0, AtOnce).Select(_ => Task.Run(Ask)).ToArray();
        while (Volatile.Read(ref served) < AtOnce)
            await Task.Delay(10, TestContext.Current.CancellationToken);
        var meanwhile = UsualIncrease(() => Volatile.Read(ref served), calm);
        await end.CancelAsync();
        await Task.WhenAll(asking);
        Assert.InRange(meanwhile, 0, AtOnce / 4);

        async Task Ask()
        {
            while (!end.IsCancellationRequested)
            {
                using var form = new StringContent(loud.Body(), Encoding.UTF8, "application/x-www-form-urlencoded");
                form.Headers.Add("talvoh", TestServer.Link.SignRequest(await form.ReadAsByteArrayAsync()));
                using var answer = await http.PostAsync(new Uri(server.Host.Address, "/Pvp/LeagueRank"), form);
                Interlocked.Increment(ref served);
            }
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData(
        "GET /socket.io/ HTTP/1.1\r\nHost: x\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: MDEyMzQ1Njc4OWFiY2RlZg==\r\n\r\n"
    )]
    public async Task Connections_that_say_nothing_keep_nobody_out(string head)
    {
        var player = server.NewPlayer();
        var silent = new List<TcpClient>();
        for (var i = 0; i < LocalServer.MaxConnections + 50; i++)
        {
            var socket = new TcpClient(server.Host.Address.Host, server.Host.Address.Port);
            silent.Add(socket);
            await socket.GetStream().WriteAsync(Encoding.ASCII.GetBytes(head), TestContext.Current.CancellationToken);
        }
        // The server has closed the player's old connection, perhaps only now. Under another name it gets a new one
        player.Address = new UriBuilder(server.Host.Address) { Host = "localhost" }.Uri;
        Assert.Equal(0, player.Do("/Report/Recent"));
        using var chat = new ClientWebSocket();
        await chat.ConnectAsync(
            new UriBuilder(server.Host.Address) { Scheme = "ws", Path = "/socket.io/" }.Uri,
            TestContext.Current.CancellationToken
        );
        foreach (var socket in silent)
            socket.Dispose();
    }
}
