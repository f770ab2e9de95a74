using System.Globalization;
using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>The real game server, asked from within this program. Its clock goes as fast as somebody plays.</summary>
public sealed class QuickServer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-trials-");
    readonly LocalServer server;
    int asked;

    /// <param name="content">The finished one.</param>
    /// <param name="luck">With the same one everything goes the same way.</param>
    public QuickServer(string content, int luck)
    {
        var link = LinkSettings.Read(Path.Combine(content, "settings", "link.json"));
        server = new(link, new(Path.Combine(content, "tables"), link.DataPassphrase), folder.FullName, 0, new StillTime(), luck, Complain);
    }

    public Game Game => server.Game;

    static void Complain(string what, Exception? cause) => throw new InvalidDataException($"The server complains: {what} {cause}");

    /// <summary>Sends a request as the game does, and gives back the whole answer.</summary>
    public Json Ask(string path, IEnumerable<(string Key, object Value)> fields)
    {
        // The same request twice would be taken for one that was repeated
        var words = fields
            .Append(("_t", ++asked))
            .Select(field => $"{field.Item1}={Uri.EscapeDataString(Convert.ToString(field.Item2, CultureInfo.InvariantCulture)!)}");
        var body = string.Join('&', words);
        return Json.Parse(server.Door.Serve(path, body, Fields.Parse(body)));
    }

    public void Dispose()
    {
        server.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>Only the server's own clock is put forward. A month begins: no season ends within two weeks.</summary>
    sealed class StillTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, 5, 1, 0, 0, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }
}
