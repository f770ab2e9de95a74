using Foothold.GameServer;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Where a journey's game server runs. It can be stopped and started anew, and the game finds it where it was.</summary>
sealed class ServerRoom : IDisposable
{
    readonly DataFolder data;
    readonly GameClock clock;
    LocalServer? server;

    /// <param name="port">That of an earlier run on the same data: the game keeps its tables under the server's address. 0 takes a free one.</param>
    public ServerRoom(DataFolder data, GameClock clock, int port)
    {
        (this.data, this.clock, Port) = (data, clock, port);
        Start();
    }

    public int Port { get; private set; }
    public Uri? Address => server?.Address;
    /// <summary>What its start has to say to the player.</summary>
    public string? News => HomeServer.News(server);
    public LocalServer Server => server ?? throw new JourneyFailure("The server is stopped.");

    public void Start()
    {
        server ??= HomeServer.Open(Client.Game.Content, data, clock, Port);
        Port = server?.Address.Port ?? 0;
    }

    public void Stop()
    {
        server?.Dispose();
        server = null;
    }

    /// <summary>The server stops, and its players' file loses a piece in the middle.</summary>
    public void Damage()
    {
        Stop();
        using var file = File.OpenWrite(Path.Combine(data.Path, "server", "server.db"));
        file.Position = file.Length / 2;
        file.Write(new byte[file.Length / 4]);
    }

    public void Dispose() => Stop();
}
