using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Where a journey's game server runs. It can be stopped and started anew, and the game finds it where it was.</summary>
sealed class ServerRoom : IDisposable
{
    readonly DataFolder data;
    readonly GameClock clock;

    /// <summary>The tables of a journey that has changed some. They last as long as its data.</summary>
    readonly string changed;
    LocalServer? server;

    public ServerRoom(DataFolder data, GameClock clock)
    {
        this.data = data;
        this.clock = clock;
        changed = Path.Combine(data.Path, "server", "tables");
        Port = LocalServer.FreePort();
        Start();
    }

    /// <summary>Another one for every start of the game.</summary>
    public int Port { get; }
    public Uri? Address => server?.Address;

    /// <summary>What its start has to say to the player.</summary>
    public string? News => HomeServer.News(server);
    public bool Runs => server is not null;
    public LocalServer Server => server ?? throw new JourneyFailure("The server is stopped.");

    public bool Agrees(SocketLine line) => HomeServer.Agrees(server, line);

    public void Start() => server ??= HomeServer.Open(Client.Game.Content, data, clock, Port, Directory.Exists(changed) ? changed : null);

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

    /// <summary>Brings out a new version of a table, and starts anew with it.</summary>
    public void Change(string table, Action<Json> change)
    {
        var link = Server.Game.Link;
        var own = Server.Game.Tables.Shelf;
        Stop();
        if (!Directory.Exists(changed))
        {
            Directory.CreateDirectory(changed);
            foreach (var (_, _, path) in own.Files)
                File.Copy(path, Path.Combine(changed, Path.GetFileName(path)));
        }
        var shelf = new TableShelf(changed, link.DataPassphrase);
        var old = shelf.Files.FirstOrDefault(file => file.Name == table);
        if (old.Path is null)
            throw new JourneyFailure($"There is no table {table}. There are {string.Join(", ", shelf.Files.Select(file => file.Name))}.");
        var rows = shelf.Read(table);
        change(rows);
        shelf.Write(table, old.Version + 1, rows.ToString());
        File.Delete(old.Path);
        Start();
    }

    public void Dispose() => Stop();
}
