using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using SocketIOClient;
using SocketIOClient.Transport;

namespace Foothold.Stage;

/// <summary>
/// A line over which both sides speak whenever they like. What is heard is handed over between frames, on the game's thread. A
/// broken line is tied again by the game's clock, and each time that fails it waits longer.
/// </summary>
public sealed class SocketLine(World world) : IDisposable
{
    const double FirstPause = 2;
    const double LongestPause = 30;

    readonly ConcurrentQueue<(SocketIO From, string Name, string Data)> inbox = [];
    SocketIO? socket;
    Task? connecting;
    Task saying = Task.CompletedTask;
    Uri? address;
    double pause;
    long brokenAt;
    int said;
    int heard;

    /// <summary>An event of the other side: its name, and what it carries as a JSON text, empty without anything.</summary>
    public event Action<string, string>? Heard;

    /// <summary>Somebody is on the other end.</summary>
    public bool IsOpen => connecting is null && Stands;

    /// <summary>The same, as the network sees it: the game hears of it with its next frame.</summary>
    internal bool Stands => socket is { Connected: true };

    internal bool IsConnecting => connecting is { IsCompleted: false };

    /// <summary>What the other side calls this line.</summary>
    public string Id => socket?.Id ?? "";

    /// <summary>Said and heard on this line since it stands: a run without a window waits until the other side agrees.</summary>
    public (int Said, int Heard) Count => (said, Volatile.Read(ref heard));

    public void Open(Uri address)
    {
        Close();
        this.address = address;
        pause = FirstPause;
        Connect();
    }

    /// <returns>Whether there was anybody to say it to.</returns>
    public bool Say(string name, JsonNode what)
    {
        if (!IsOpen)
            return false;
        said++;
        var to = socket!;
        // One after the other, or they would overtake each other
        saying = saying.ContinueWith(_ => to.EmitAsync(name, what), TaskScheduler.Default).Unwrap();
        // A line that breaks in the middle of a word is noticed as a broken line
        saying.ContinueWith(failed => failed.Exception, TaskContinuationOptions.OnlyOnFaulted);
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
        said = 0;
        heard = 0;
        var one = socket = new(address, new SocketIOOptions { Transport = TransportProtocol.WebSocket, Reconnection = false });
        one.OnAny(
            (name, what) =>
            {
                inbox.Enqueue((one, name, what.Count > 0 ? what.GetValue(0).GetRawText() : ""));
                if (one == socket)
                    Interlocked.Increment(ref heard);
            }
        );
        connecting = Task.Run(async () =>
        {
            await one.ConnectAsync();
            // It says that it stands a moment before it does
            SpinWait.SpinUntil(() => one.Connected, TimeSpan.FromSeconds(1));
        });
    }

    internal void HandOver()
    {
        if (connecting is { IsCompleted: true } attempt)
        {
            connecting = null;
            if (attempt.Exception is { } failure)
                Log.Debug($"The line can't be tied: {failure.GetBaseException().Message}");
        }
        while (inbox.TryDequeue(out var one))
            if (one.From == socket)
            {
                // Whoever can be heard is really there
                pause = FirstPause;
                Tell(one.Name, one.Data);
            }
        if (address is null || connecting is not null || Stands)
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

    /// <summary>What others say may be anything: whoever can't take it in doesn't stop the game.</summary>
    void Tell(string name, string data)
    {
        try
        {
            Heard?.Invoke(name, data);
        }
        catch (Exception e)
        {
            Log.Error($"Nobody could take in {name}", e);
        }
    }

    void Leave()
    {
        if (socket is not { } old)
            return;
        socket = null;
        connecting = null;
        // It says goodbye, and nobody waits for the answer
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
