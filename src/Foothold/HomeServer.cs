using System.Security.Cryptography;
using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold;

/// <summary>
/// The game server that comes with the program, for settings that use the local one. It runs as long as the game.
/// </summary>
static class HomeServer
{
    /// <summary>Runs without a window always use the same random numbers.</summary>
    const int Seed = 7;

    /// <param name="port">0 picks a free one.</param>
    /// <param name="tables">A folder with different tables from the game's own.</param>
    public static LocalServer? Open(string content, DataFolder data, TimeProvider? clock = null, int port = 0, string? tables = null)
    {
        var link = LinkSettings.Read(Path.Combine(content, "settings", "link.json"));
        if (link.File["type"].Text != "Local")
            return null;
        // Every copy of the game has the same word, and other users of this machine could play on this server with it
        if (clock is null)
            link.File["requestSuffix"] = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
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
        // The log of several games can only be told apart if the server's threads, which belong to none of them, write it for this one
        var game = ExecutionContext.Capture()!;
        try
        {
            return new(
                link,
                tables,
                folder,
                port,
                clock ?? TimeProvider.System,
                clock is null ? 0 : Seed,
                (what, cause) => ExecutionContext.Run(game, _ => Log.Error($"The game server failed at {what}", cause), null)
            );
        }
        catch (Exception e) when (e is PlayersUnavailableException or InvalidDataException)
        {
            throw new StartupException(e.Message);
        }
    }

    /// <summary>
    /// Whether game and server have processed everything the other has said in the chat: runs without a window wait for that.
    /// </summary>
    public static bool IsChatInSync(LocalServer? server, ServerConnection connection) =>
        server?.Chat.IsInSync(connection.Id, connection.Count.Sent, connection.Count.Received) == true;

    /// <summary>Returns the news about a damaged or restored base as a key of the first texts, or null.</summary>
    public static string? News(LocalServer? server) =>
        server switch
        {
            { IsFromCopy: true } => "sys_players_from_copy",
            { IsLost: true } => "sys_players_lost",
            _ => null,
        };
}
