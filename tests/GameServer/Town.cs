using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Tests;

/// <summary>A server on a free port, and players who talk to it as the game does.</summary>
sealed class Town : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-");
    readonly List<string> failures = [];
    readonly TimeProvider clock;
    readonly TableShelf tables;

    /// <summary>Its own settings: while one town is open for developers, others aren't.</summary>
    readonly LinkSettings settings = ReadLink();

    public static string Content { get; } = FindContent();
    public static LinkSettings Link { get; } = ReadLink();
    static readonly TableShelf usual = new(Path.Combine(Content, "tables"), Link.DataPassphrase);

    /// <param name="tables">Other tables than those that the workshop made.</param>
    public Town(TimeProvider? clock = null, string? tables = null)
    {
        this.clock = clock ?? TimeProvider.System;
        this.tables = tables is null ? usual : new(tables, Link.DataPassphrase);
        Server = Open();
    }

    public LocalServer Server { get; private set; }
    public IReadOnlyList<string> Failures => failures;

    /// <summary>Ends the server, and starts another one on the same players.</summary>
    public void Restart()
    {
        Server.Dispose();
        Server = Open();
    }

    public Resident NewPlayer(string nation = "U", string? nick = null)
    {
        var resident = new Resident(Server.Address, $"device-{Guid.NewGuid():N}");
        resident.Login(nation, nick ?? $"p{Guid.NewGuid():N}"[..10]);
        return resident;
    }

    /// <summary>A player whose village has grown already.</summary>
    public Resident Settle(string name, int centre, string nation = "U")
    {
        Server.Settle($"AN:{name}", name, nation, centre);
        var resident = new Resident(Server.Address, name);
        resident.Login(nation, name);
        return resident;
    }

    /// <summary>Changes what the server keeps of somebody, as no request could.</summary>
    public void Change(Resident resident, Action<Player> change) => Server.Door.Between(players => change(players.Find(resident.Account)!));

    /// <summary>What the server keeps of somebody on the disk.</summary>
    public Json Kept(Resident resident) => Server.Game.Store.Tree(resident.Account)!;

    LocalServer Open()
    {
        var server = new LocalServer(
            settings,
            tables,
            folder.FullName,
            0,
            clock,
            seed: 7,
            (what, cause) =>
            {
                lock (failures)
                    failures.Add($"{what}: {cause}");
            }
        );
        server.Start().GetAwaiter().GetResult();
        return server;
    }

    static LinkSettings ReadLink() => LinkSettings.Read(Path.Combine(Content, "settings", "link.json"));

    static string FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "out", "content", "tables")))
                return Path.Combine(at.FullName, "out", "content");
        throw new DirectoryNotFoundException("Make the content first: ./check does it.");
    }

    public void Dispose()
    {
        Server.Dispose();
        folder.Delete(recursive: true);
    }
}
