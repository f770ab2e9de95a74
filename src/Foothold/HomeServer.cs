using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold;

/// <summary>The game server that the program brings along, for settings that name the local one. It lives as long as the game.</summary>
static class HomeServer
{
    /// <summary>The same chance in every run without a window.</summary>
    const int Seed = 7;

    /// <param name="port">0 takes a free one.</param>
    /// <param name="tables">A folder with other tables than the game's own.</param>
    public static LocalServer? Open(string content, DataFolder data, TimeProvider? clock = null, int port = 0, string? tables = null)
    {
        var link = LinkSettings.Read(Path.Combine(content, "settings", "link.json"));
        if (link.File["type"].Text != "Local")
            return null;
        var server = Open(
            link,
            new(tables ?? Path.Combine(content, "tables"), link.DataPassphrase),
            Path.Combine(data.Path, "server"),
            port,
            clock
        );
        server.Start().GetAwaiter().GetResult();
        return server;
    }

    static LocalServer Open(LinkSettings link, TableShelf tables, string folder, int port, TimeProvider? clock)
    {
        try
        {
            return new(
                link,
                tables,
                folder,
                port,
                clock ?? TimeProvider.System,
                clock is null ? 0 : Seed,
                static (what, cause) => Log.Error($"The game server failed at {what}", cause)
            );
        }
        catch (PlayersUnavailableException e)
        {
            throw new Trouble(e.Message);
        }
    }

    /// <summary>Whether game and server have heard out what the other says in the chat: a run without a window waits for that.</summary>
    public static bool Agrees(LocalServer? server, SocketLine line) =>
        server?.Chat.Agrees(line.Id, line.Count.Said, line.Count.Heard) == true;

    /// <summary>What the player has to know about his base, as a key of the first texts.</summary>
    public static string? News(LocalServer? server) =>
        server switch
        {
            { IsFromCopy: true } => "sys_players_from_copy",
            { IsLost: true } => "sys_players_lost",
            _ => null,
        };
}
