using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>Runs a journey's game server. It can be stopped and restarted at the same address.</summary>
sealed class JourneyServer : IDisposable
{
    readonly DataFolder data;
    readonly ManualClock clock;

    /// <summary>The folder for tables that the journey has changed. It is kept as long as the journey's data.</summary>
    readonly string changedTables;
    LocalServer? server;

    public JourneyServer(DataFolder data, ManualClock clock)
    {
        this.data = data;
        this.clock = clock;
        changedTables = Path.Combine(data.Path, "server", "tables");
        Port = LocalServer.FreePort();
        Start();
    }

    /// <summary>The server's port, which is a different one for each start of the game.</summary>
    public int Port { get; }
    public LinkSettings? Link => server?.Link;

    /// <summary>A message to the player from the server's start-up, if there is one.</summary>
    public string? News => HomeServer.News(server);
    public bool Runs => server is not null;
    public LocalServer Server => server ?? throw new JourneyException("The server is stopped.");

    public bool IsChatInSync(ServerConnection connection) => HomeServer.IsChatInSync(server, connection);

    public void Start() =>
        server ??= HomeServer.Open(Client.Game.Content, data, clock, Port, Directory.Exists(changedTables) ? changedTables : null);

    public void Stop()
    {
        server?.Dispose();
        server = null;
    }

    /// <summary>Stops the server, and cuts a piece out of the middle of its players' file.</summary>
    public void Damage()
    {
        Stop();
        using var file = File.OpenWrite(Path.Combine(data.Path, "server", "server.db"));
        file.Position = file.Length / 2;
        file.Write(new byte[file.Length / 4]);
    }

    /// <summary>Publishes a new version of a table, and restarts with it.</summary>
    public void Change(string table, Action<Json> change)
    {
        var link = Server.Game.Link;
        var own = Server.Game.Tables.Shelf;
        Stop();
        if (!Directory.Exists(changedTables))
        {
            Directory.CreateDirectory(changedTables);
            foreach (var (_, _, path) in own.Files)
                File.Copy(path, Path.Combine(changedTables, Path.GetFileName(path)));
        }
        var shelf = new TableShelf(changedTables, link.DataPassphrase);
        var old = shelf.Files.FirstOrDefault(file => file.Name == table);
        if (old.Path is null)
            throw new JourneyException($"There is no table {table}. There are {string.Join(", ", shelf.Files.Select(file => file.Name))}.");
        var rows = shelf.Read(table);
        change(rows);
        shelf.Write(table, old.Version + 1, rows.ToString());
        File.Delete(old.Path);
        Start();
    }

    public void Dispose() => Stop();
}
