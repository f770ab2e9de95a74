using System.Collections.Concurrent;
using System.Net;
using System.Text.Json.Nodes;
using SocketIOClient;
using SocketIOClient.Transport;

namespace Foothold.Stage;

/// <summary>
/// A two-way connection. Received events are handed over between frames, on the game's thread. A broken connection is
/// re-established by the game's clock, after a longer pause each time this fails.
/// </summary>
public sealed class ServerConnection(World world) : IDisposable
{
    const double FirstPause = 2;
    const double LongestPause = 30;

    readonly ConcurrentQueue<(SocketIO From, string Name, string Data)> inbox = [];
    SocketIO? socket;
    Task? connecting;
    Task sending = Task.CompletedTask;
    Uri? address;
    double pause;
    long brokenAt;
    int sent;
    int received;

    /// <summary>Like all requests, the connection goes straight to the server. Without this it would use the system's proxy.</summary>
    static ServerConnection() => HttpClient.DefaultProxy = new WebProxy();

    /// <summary>An event from the other side: its name, and its data as JSON, empty if there is none.</summary>
    public event Action<string, string>? Received;

    /// <summary>Whether the connection is open.</summary>
    public bool IsOpen => connecting is null && IsConnected;

    /// <summary>
    /// Whether the connection is open from the network's point of view: the game is notified with its next frame.
    /// </summary>
    internal bool IsConnected => socket is { Connected: true };

    internal bool IsConnecting => connecting is { IsCompleted: false };

    /// <summary>The other side's name for this connection.</summary>
    public string Id => socket?.Id ?? "";

    /// <summary>
    /// How many events were sent and received since the connection was opened: a run without a window waits until the other
    /// side agrees.
    /// </summary>
    public (int Sent, int Received) Count => (sent, Volatile.Read(ref received));

    public void Open(Uri address)
    {
        Close();
        this.address = address;
        pause = FirstPause;
        Connect();
    }

    /// <returns>Whether there was a connection to send it on.</returns>
    public bool Send(string name, JsonNode what)
    {
        if (!IsOpen)
            return false;
        sent++;
        var to = socket!;
        // Events are sent one at a time; otherwise they could overtake each other
        sending = sending.ContinueWith(_ => to.EmitAsync(name, what), TaskScheduler.Default).Unwrap();
        // If the connection breaks while sending, that is noticed elsewhere
        sending.ContinueWith(failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted);
        return true;
    }

    public void Close()
    {
        address = null;
        Leave();
        inbox.Clear();
    }

    void Connect()
    {
        sent = 0;
        received = 0;
        var one = socket = new(address, new SocketIOOptions { Transport = TransportProtocol.WebSocket, Reconnection = false });
        one.OnAny(
            (name, what) =>
            {
                inbox.Enqueue((one, name, what.Count > 0 ? what.GetValue(0).GetRawText() : ""));
                if (one == socket)
                    Interlocked.Increment(ref received);
            }
        );
        var greeted = new TaskCompletionSource();
        one.OnConnected += (_, _) => greeted.TrySetResult();
        connecting = Task.Run(async () =>
        {
            await one.ConnectAsync();
            // Nothing can be sent until the other side has answered, which takes longer on a busy machine
            await greeted.Task.WaitAsync(one.Options.ConnectionTimeout);
        });
    }

    internal void HandOver()
    {
        if (connecting is { IsCompleted: true } attempt)
        {
            connecting = null;
            if (attempt.Exception is { } failure)
                Log.Debug($"Can't connect: {failure.GetBaseException().Message}");
        }
        // An answer to what has arrived couldn't be sent yet
        if (connecting is not null)
            return;
        while (inbox.TryDequeue(out var one))
            if (one.From == socket)
            {
                // Receiving something proves that the other side is really there
                pause = FirstPause;
                Deliver(one.Name, one.Data);
            }
        // A handler may have opened a new connection
        if (address is null || connecting is not null || IsConnected)
            return;
        var now = world.Clock.Source.GetTimestamp();
        if (socket is not null)
        {
            Leave();
            brokenAt = now;
        }
        if (world.Clock.Source.GetElapsedTime(brokenAt, now).TotalSeconds < pause)
            return;
        pause = Math.Min(pause * 2, LongestPause);
        Connect();
    }

    /// <summary>
    /// Raises an event. Those from others may contain anything, so an error in a handler must not stop the game.
    /// </summary>
    void Deliver(string name, string data)
    {
        try
        {
            Received?.Invoke(name, data);
        }
        catch (Exception e)
        {
            Log.Error($"The handler of {name} failed", e);
        }
    }

    void Leave()
    {
        if (socket is not { } old)
            return;
        socket = null;
        connecting = null;
        // The old socket says goodbye, but nothing waits for the answer
        Task.Run(async () =>
            {
                try
                {
                    if (old.Connected)
                        await old.DisconnectAsync();
                }
                finally
                {
                    old.Dispose();
                }
            })
            .ContinueWith(failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted);
    }

    public void Dispose() => Close();
}
