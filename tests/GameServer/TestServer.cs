using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Tests;

/// <summary>A server on a free port, and players who talk to it the way the game does.</summary>
sealed class TestServer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-");
    readonly List<string> failures = [];
    readonly TimeProvider clock;
    readonly TableShelf tables;

    /// <summary>This server's own settings, because a test may open it to developers.</summary>
    readonly LinkSettings settings = ReadLink();

    public static string Content { get; } = Path.Combine(SourceCode.Root, "out", "content");
    public static LinkSettings Link { get; } = ReadLink();
    static readonly TableShelf usual = new(Path.Combine(Content, "tables"), Link.DataPassphrase);

    /// <param name="clock">By default, one that stands still unless a test skips time.</param>
    /// <param name="tables">Other tables than those that the workshop made.</param>
    public TestServer(TimeProvider? clock = null, string? tables = null)
    {
        this.clock = clock ?? new FrozenTime();
        this.tables = tables is null ? usual : new(tables, Link.DataPassphrase);
        Host = Open();
    }

    public LocalServer Host { get; private set; }
    public IReadOnlyList<string> Failures => failures;

    /// <summary>Stops the server, and starts another one with the same players.</summary>
    public void Restart()
    {
        Host.Dispose();
        Host = Open();
    }

    public TestPlayer NewPlayer(string nation = "U", string? nick = null)
    {
        var player = new TestPlayer(Host.Address, $"device-{Guid.NewGuid():N}");
        player.Login(nation, nick ?? $"p{Guid.NewGuid():N}"[..10]);
        return player;
    }

    /// <summary>A player whose village is already well developed.</summary>
    public TestPlayer NewVeteran(string name, int centre, string nation = "U")
    {
        Host.CreateVeteran($"AN:{name}", name, nation, centre);
        var player = new TestPlayer(Host.Address, name);
        player.Login(nation, name);
        return player;
    }

    /// <summary>Changes the server's data about a player directly, without a request.</summary>
    public void Change(TestPlayer player, Action<Player> change) =>
        Host.Handler.BetweenRequests(players => change(players.Find(player.Account)!));

    /// <summary>The player's data as the server has saved it on disk.</summary>
    public Json Saved(TestPlayer player) => Saved(player.Account);

    public Json Saved(int account) => Json.Parse(Host.Game.Store.TextOf(account)!);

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

    public void Dispose()
    {
        Host.Dispose();
        folder.Delete(recursive: true);
    }
}
