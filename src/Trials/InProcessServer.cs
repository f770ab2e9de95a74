using System.Globalization;
using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>The real game server, called from within this program. Its clock only moves when it is put forward.</summary>
public sealed class InProcessServer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-trials-");
    readonly Func<int, LocalServer> start;
    readonly FrozenTime time = new();
    LocalServer server;
    int requestCount;

    /// <param name="content">The folder with the finished content.</param>
    /// <param name="luck">The seed: the same one gives the same results.</param>
    public InProcessServer(string content, int luck)
    {
        var link = LinkSettings.Read(Path.Combine(content, "settings", "link.json"));
        var tables = new TableShelf(Path.Combine(content, "tables"), link.DataPassphrase);
        start = seed => new(link, tables, folder.FullName, 0, time, seed, ThrowProblem);
        server = start(luck);
    }

    public Game Game => server.Game;

    /// <summary>Closes the server, and opens it again at a later time.</summary>
    /// <param name="at">In Unix seconds.</param>
    /// <param name="luck">The seed for what happens then.</param>
    public void Reopen(double at, int luck)
    {
        server.Dispose();
        time.Now = DateTimeOffset.FromUnixTimeSeconds((long)at);
        server = start(luck);
    }

    /// <summary>Lets time pass while the server is open, so that the neighbours live.</summary>
    public void Live(double seconds)
    {
        // Whether they act a few seconds later makes no difference to what the player experiences
        const double Step = 15;
        for (; seconds > 0; seconds -= Step)
        {
            Game.Clock.Skip(Math.Min(Step, seconds));
            server.Live();
        }
    }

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
    /// A clock that stands still while the server is open, because only the server's own clock is put forward. It begins with a
    /// month, so that no season ends within two weeks.
    /// </summary>
    sealed class FrozenTime : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 5, 1, 0, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    }
}
