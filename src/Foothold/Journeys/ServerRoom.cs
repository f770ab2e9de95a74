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

    /// <param name="port">That of an earlier run on the same data: the game keeps its tables under the server's address. 0 takes a free one.</param>
    public ServerRoom(DataFolder data, GameClock clock, int port)
    {
        (this.data, this.clock, Port, changed) = (data, clock, port, Path.Combine(data.Path, "server", "tables"));
        Start();
    }

    public int Port { get; private set; }
    public Uri? Address => server?.Address;
    public LocalServer Server => server ?? throw new JourneyFailure("The server is stopped.");

    public void Start()
    {
        server ??= HomeServer.Open(Client.Game.Content, data, clock, Port, Directory.Exists(changed) ? changed : null);
        Port = server?.Address.Port ?? 0;
    }

    public void Stop()
    {
        server?.Dispose();
        server = null;
    }

    /// <summary>Brings out a new version of a table, and starts anew with it.</summary>
    public void Change(string table, Action<Json> change)
    {
        var (link, own) = (Server.Game.Link, Server.Game.Tables.Shelf);
        Stop();
        if (!Directory.Exists(changed))
        {
            Directory.CreateDirectory(changed);
            foreach (var (_, _, path) in own.Files) File.Copy(path, Path.Combine(changed, Path.GetFileName(path)));
        }
        var shelf = new TableShelf(changed, link.DataPassphrase);
        var old = shelf.Files.FirstOrDefault(file => file.Name == table);
        if (old.Path is null) throw new JourneyFailure($"There is no table {table}. There are {string.Join(", ", shelf.Files.Select(file => file.Name))}.");
        var rows = shelf.Read(table);
        change(rows);
        shelf.Write(table, old.Version + 1, rows.ToString());
        File.Delete(old.Path);
        Start();
    }

    public void Dispose() => Stop();
}
