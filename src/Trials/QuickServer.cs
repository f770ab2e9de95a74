using System.Globalization;
using System.Text;
using Foothold.GameServer;
using Microsoft.AspNetCore.Http;

namespace Foothold.Trials;

/// <summary>The real game server, asked from within this program. Its clock goes as fast as somebody plays.</summary>
public sealed class QuickServer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-trials-");
    readonly LinkSettings link;
    readonly LocalServer server;
    int asked;

    /// <param name="content">The finished one.</param>
    /// <param name="luck">With the same one everything goes the same way.</param>
    public QuickServer(string content, int luck)
    {
        link = LinkSettings.Read(Path.Combine(content, "settings", "link.json"));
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
        var context = new DefaultHttpContext();
        context.Request.Path = path;
        context.Request.ContentType = "application/x-www-form-urlencoded";
        context.Request.Headers["talvoh"] = link.SignRequest(body);
        context.Request.Body = new MemoryStream(Encoding.UTF8.GetBytes(body));
        using var answer = new MemoryStream();
        context.Response.Body = answer;
        server.Door.Serve(context).GetAwaiter().GetResult();
        return Json.Parse(Encoding.UTF8.GetString(answer.ToArray()));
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
