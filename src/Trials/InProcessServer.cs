using System.Globalization;
using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>The real game server, called from within this program. Its clock only moves when it is put forward.</summary>
public sealed class InProcessServer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-trials-");
    readonly LocalServer server;
    int requestCount;

    /// <param name="content">The folder with the finished content.</param>
    /// <param name="luck">The seed: the same one gives the same results.</param>
    public InProcessServer(string content, int luck)
    {
        var link = LinkSettings.Read(Path.Combine(content, "settings", "link.json"));
        server = new(
            link,
            new(Path.Combine(content, "tables"), link.DataPassphrase),
            folder.FullName,
            0,
            new FrozenTime(),
            luck,
            ThrowProblem
        );
    }

    public Game Game => server.Game;

    static void ThrowProblem(string what, Exception? cause) => throw new InvalidDataException($"The server complains: {what} {cause}");

    /// <summary>Sends a request the way the game does, and returns the whole answer.</summary>
    public Json Ask(string path, IEnumerable<(string Key, object Value)> fields)
    {
        // Two identical requests would be mistaken for a retry
        var words = fields
            .Append(("_t", ++requestCount))
            .Select(field => $"{field.Item1}={Uri.EscapeDataString(Convert.ToString(field.Item2, CultureInfo.InvariantCulture)!)}");
        var body = string.Join('&', words);
        return Json.Parse(server.Handler.Serve(path, body, Fields.Parse(body)));
    }

    public void Dispose()
    {
        server.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// A clock that stands still, because only the server's own clock is put forward. It shows the beginning of a month, so that no
    /// season ends within two weeks.
    /// </summary>
    sealed class FrozenTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, 5, 1, 0, 0, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }
}
