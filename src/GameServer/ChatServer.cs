using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Speaks Socket.IO (Engine.IO 4) over plain WebSockets. Only clients that have identified themselves with a game session can
/// send and receive; the rooms decide who receives what.
/// </summary>
/// <param name="receive">
/// Handles an event from the player with this account and session, and returns the reply for that player alone; null if there
/// is no such player.
/// </param>
/// <param name="keep">
/// Called with the connection of a player who has identified themselves. Strangers' connections may have to make room for others.
/// </param>
public sealed class ChatServer(Func<int, string, string, Json, IReadOnlyList<string>?> receive, Action<HttpContext> keep)
{
    /// <summary>The maximum size of a message in bytes.</summary>
    const int MaxBytes = 16_000;

    /// <summary>The maximum number of messages queued for a client. Clients that don't read them are disconnected.</summary>
    const int MaxQueued = 250;
    static readonly TimeSpan pingEvery = TimeSpan.FromSeconds(25);
    readonly ConcurrentDictionary<string, Guest> guests = [];
    readonly CancellationTokenSource closing = new();

    sealed class Guest(HttpContext context, WebSocket socket)
    {
        public int Received;
        public int Sent;
        public HttpContext Context => context;
        public WebSocket Socket => socket;

        /// <summary>0 until the client has identified itself.</summary>
        public volatile int Account;

        /// <summary>The session with which the client has identified itself.</summary>
        public volatile string Session = "";

        /// <summary>The messages to be sent. Only one task writes them, so that none cuts into another.</summary>
        public Channel<string> Outbox { get; } = Channel.CreateBounded<string>(MaxQueued);

        public bool Send(string message)
        {
            Interlocked.Increment(ref Sent);
            return Outbox.Writer.TryWrite(message);
        }
    }

    /// <summary>
    /// Whether client and server have received everything from each other: runs without a window wait for that.
    /// </summary>
    public bool IsInSync(string guest, int said, int heard) =>
        guests.TryGetValue(guest, out var known) && (Volatile.Read(ref known.Received), Volatile.Read(ref known.Sent)) == (said, heard);

    /// <summary>Whether the player's game is connected, even if nobody says anything.</summary>
    public bool IsConnected(int account)
    {
        foreach (var (_, guest) in guests)
            if (guest.Account == account)
                return true;
        return false;
    }

    public async Task Serve(HttpContext context)
    {
        if (IsFromOtherPage(context.Request) || !context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var id = Guid.NewGuid().ToString("N");
        var guest = new Guest(context, socket);
        var outbox = guest.Outbox.Writer;
        outbox.TryWrite(
            $$"""0{"sid":"{{id}}","upgrades":[],"pingInterval":{{pingEvery.TotalMilliseconds}},"pingTimeout":20000,"maxPayload":{{MaxBytes}}}"""
        );
        // The heartbeat uses real time, even if the game's clock jumps
        using var ping = new Timer(_ => outbox.TryWrite("2"), null, pingEvery, pingEvery);
        var writing = Write(socket, guest.Outbox.Reader);
        guests[id] = guest;
        try
        {
            await Listen(id, guest);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // A client that disconnects without a word is nothing special
        }
        finally
        {
            guests.TryRemove(id, out _);
            outbox.Complete();
            await writing;
        }
    }

    /// <summary>Whether a connection comes from a web page other than the server's own, according to the browser.</summary>
    static bool IsFromOtherPage(HttpRequest request) =>
        request.Headers.Origin is [{ } page, ..]
        && !(Uri.TryCreate(page, UriKind.Absolute, out var origin) && origin.Authority == request.Host.Value);

    async Task Listen(string id, Guest guest)
    {
        var account = 0;
        var session = "";
        while (await Read(guest.Socket) is { } message and not "41")
        {
            if (message == "40" || message.StartsWith("40{", StringComparison.Ordinal))
            {
                // Counts the message before anyone can receive it
                Interlocked.Increment(ref guest.Sent);
                guest.Outbox.Writer.TryWrite($$"""40{"sid":"{{id}}"}""");
                guest.Outbox.Writer.TryWrite($$"""42["JOINED_CHANNEL",{"sid":"{{id}}","channel":"{{ChatRooms.World}}"}]""");
            }
            if (!message.StartsWith("42", StringComparison.Ordinal))
                continue;
            if (Json.TryParse(message[2..]) is not { IsArray: true, Count: > 1 } said)
                return;
            if (said[0].Text == "BASIC_INFO")
            {
                account = said[1].Account;
                session = said[1].SessionId;
            }
            // Checked for every message: a player who has signed in elsewhere since then speaks from there
            if (receive(account, session, said[0].Text, said[1]) is not { } answer)
                return;
            if (guest.Session != session)
                Identify(guest, account, session);
            foreach (var line in answer)
                guest.Send(line);
            Interlocked.Increment(ref guest.Received);
        }
    }

    /// <summary>
    /// Assigns a player to a connection, and drops their earlier one: it is either broken or from an ended session, or would
    /// let the player send several times as many messages.
    /// </summary>
    void Identify(Guest guest, int account, string session)
    {
        guest.Account = account;
        guest.Session = session;
        foreach (var (id, other) in guests)
            if (other != guest && other.Account == account)
                Drop(id, other);
        keep(guest.Context);
    }

    /// <summary>Delivers a message to all players who are allowed to read it.</summary>
    public void Pass(ChatRooms.Delivery call)
    {
        foreach (var (id, guest) in guests)
        {
            var isMeant = guest.Session.Length > 0 && (call.Sessions is null || call.Sessions.Contains(guest.Session));
            // The queue is full: the client doesn't read its messages
            if (isMeant && !guest.Send(call.Message))
                Drop(id, guest);
        }
    }

    void Drop(string id, Guest guest)
    {
        if (guests.TryRemove(id, out _))
            guest.Socket.Abort();
    }

    /// <summary>Breaks all connections, for tests. The clients can connect again.</summary>
    public void Cut()
    {
        foreach (var (id, guest) in guests)
            Drop(id, guest);
    }

    public void Close() => closing.Cancel();

    async Task Write(WebSocket socket, ChannelReader<string> outbox)
    {
        await foreach (var text in outbox.ReadAllAsync())
            try
            {
                if (socket.State == WebSocketState.Open && !closing.IsCancellationRequested)
                    await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, closing.Token);
            }
            catch (Exception e) when (e is WebSocketException or OperationCanceledException)
            {
                // Disconnected in mid-sentence; anything still in the queue is lost
            }
    }

    async Task<string?> Read(WebSocket socket)
    {
        var bytes = new byte[4096];
        using var whole = new MemoryStream();
        while (whole.Length < MaxBytes)
        {
            var part = await socket.ReceiveAsync(bytes.AsMemory(), closing.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            whole.Write(bytes, 0, part.Count);
            if (part.EndOfMessage)
                return Encoding.UTF8.GetString(whole.GetBuffer(), 0, (int)whole.Length);
        }
        return null;
    }
}
