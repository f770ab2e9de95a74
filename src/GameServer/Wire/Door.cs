using System.Text;
using Foothold.Rules;
using Microsoft.Data.Sqlite;

namespace Foothold.GameServer;

/// <summary>
/// Where every request comes in: its signature is checked, then its sender, then it is handled. One after the other: no two
/// actions ever see each other half done.
/// </summary>
public sealed class Door(Game game, RequestBook book, Faults faults)
{
    const int Largest = 8_000_000;
    const int LongestLogged = 50_000;
    const int DiskFull = 13;
    readonly Lock turn = new();

    /// <summary>Everything that was asked, for whoever tests the game.</summary>
    public RequestLog Log { get; } = new();

    public RequestBook Book => book;

    public async Task Serve(HttpContext context)
    {
        var path = "/" + string.Join('/', context.Request.Path.Value!.Split('/', StringSplitOptions.RemoveEmptyEntries));
        if (await Read(context.Request) is not { } body)
        {
            context.Response.StatusCode = StatusCodes.Status413PayloadTooLarge;
            return;
        }
        if (faults.TakeDrop(path))
        {
            context.Abort();
            return;
        }
        var text = Encoding.UTF8.GetString(body);
        var known = context.Request.Headers["talvoh"] == game.Link.SignRequest(text);
        var fields = known ? await Parse(context.Request, body) : null;
        var answer = fields is null ? ((Answer)ResponseCode.ERR_POST_HASH).Envelope(game.Clock.Now) : Handle(path, text, fields);
        if (faults.DelayOf(path) is var delay && delay > TimeSpan.Zero)
            await Task.Delay(delay, game.Clock.Source, context.RequestAborted);
        if (faults.TakeLoss(path))
        {
            context.Abort();
            return;
        }
        if (faults.Rewrite is { } rewrite)
            answer = Rewritten(path, answer, rewrite);
        await Send(context, answer, faults.TakeLie(path));
    }

    static string Rewritten(string path, string answer, Action<string, Json> rewrite)
    {
        var envelope = Json.Parse(answer);
        rewrite(path, envelope);
        return envelope.ToString();
    }

    async Task Send(HttpContext context, string answer, Lie? lie)
    {
        var response = context.Response;
        if (lie == Lie.Torn)
            answer = answer.Replace("\"debugMsg\":\"", "\"debugMsg\":\"\\ud800", StringComparison.Ordinal);
        response.Headers["talvoh"] = game.Link.SignAnswer(answer);
        response.ContentType = "application/json; charset=utf-8";
        if (lie == Lie.Garbled)
            answer = answer[..^1] + "?";
        if (lie == Lie.Compressed)
            response.Headers.ContentEncoding = "gzip";
        var bytes = Encoding.UTF8.GetBytes(answer);
        if (lie == Lie.Endless)
            while (!context.RequestAborted.IsCancellationRequested)
                await response.Body.WriteAsync(bytes);
        else
        {
            response.ContentLength = bytes.Length;
            await response.Body.WriteAsync(bytes);
        }
    }

    string Handle(string path, string body, Fields fields)
    {
        lock (turn)
        {
            if (body.Length < LongestLogged)
                Log.Add(path, fields.Words);
            // Before the login a number proves nothing: in somebody else's place it would push out the answers that are kept for him
            var account = book.Open(path) is null ? Math.Max(0, fields.Int("account_idx", 0)) : 0;
            var key = Cipher.Sha1($"{path}\n{body}");
            try
            {
                if (game.Store.AnswerTo(account, key) is { } told)
                    return told;
                var answer = faults.RefusalOf(path) ?? Ask(path, fields, account);
                var text = answer.Envelope(game.Clock.Now);
                // A refusal may have come half way: what was touched until then is forgotten
                if (answer.Code != ResponseCode.OK || answer.Result >= 400)
                    game.Forget();
                if (answer.Code == ResponseCode.OK)
                    Save(account, key, text);
                return text;
            }
            catch (Exception e)
            {
                game.Forget();
                // Nothing here is broken by a full disk, so where it was noticed says nothing
                if (e is SqliteException { SqliteErrorCode: DiskFull })
                    game.Report($"{path}: the disk is full");
                else
                    game.Report(path, e);
                return Excuse(e).Envelope(game.Clock.Now);
            }
        }
    }

    void Save(int account, string key, string answer)
    {
        if (faults.IsDiskFull)
            throw new SqliteException("database or disk is full", DiskFull);
        game.Save(account, key, answer);
    }

    /// <summary>Nothing has happened, and the player can do something about a full disk.</summary>
    static Answer Excuse(Exception e) =>
        e switch
        {
            SqliteException { SqliteErrorCode: DiskFull } => new Answer { Code = ResponseCode.ERR_DB, Text = "ERR_DISK_FULL" },
            SqliteException => ResponseCode.ERR_DB,
            _ => ResponseCode.ERR_SERVER_EX,
        };

    Answer Ask(string path, Fields fields, int account)
    {
        if (book.Open(path) is { } open)
            return open(fields);
        if (!IsSignedIn(account, fields.Text("sess_id")) || game.Players.Find(account) is not { } player)
            return ResponseCode.ERR_TOKEN;
        if (fields.Int("seq", 0) > player.User["seq"].Int)
            return ResponseCode.ERR_SEQ;
        if (book.Find(path) is not { } request)
        {
            game.Report($"{path}: nobody answers that");
            return Answer.Refuse(ResultCode.ERR_UNLOCK, "ERR_NOT_OPEN_YET");
        }
        player.Attend();
        player.User["seq"] = player.User["seq"].Int + 1;
        var answer = request(player, fields);
        if (answer.Code == ResponseCode.OK && answer.Result == 0)
            player.TellNews(answer);
        return answer;
    }

    bool IsSignedIn(int account, string session) => session.Length > 0 && game.Players.Look(account)?.User["sess_id"].Text == session;

    /// <summary>Somebody says something in the chat.</summary>
    /// <returns>What he alone is told; null if this isn't his session.</returns>
    internal IReadOnlyList<string>? Hear(int account, string session, string name, Json what)
    {
        lock (turn)
            try
            {
                if (!IsSignedIn(account, session))
                    return null;
                var answer = game.Rooms.Hear(game.Players.Look(account)!, name, what);
                game.Save();
                return answer;
            }
            catch (Exception e)
            {
                game.Forget();
                game.Report($"The chat: {name}", e);
                return [];
            }
    }

    /// <summary>Changes players from outside, as no request could. The game hears of it with its next answer.</summary>
    public void Between(Action<Players> change)
    {
        lock (turn)
        {
            try
            {
                change(game.Players);
                game.Save();
            }
            catch
            {
                game.Forget();
                throw;
            }
        }
    }

    /// <summary>Does something while nobody is served.</summary>
    internal void Pause(Action action)
    {
        lock (turn)
            action();
    }

    static async Task<byte[]?> Read(HttpRequest request)
    {
        using var all = new MemoryStream();
        var part = new byte[16384];
        int read;
        while ((read = await request.Body.ReadAsync(part)) > 0)
        {
            all.Write(part, 0, read);
            if (all.Length > Largest)
                return null;
        }
        return all.ToArray();
    }

    static async Task<Fields?> Parse(HttpRequest request, byte[] body)
    {
        request.Body = new MemoryStream(body);
        if (!request.HasFormContentType)
            return Fields.None;
        try
        {
            var form = await request.ReadFormAsync();
            return new Fields(form.ToDictionary(field => field.Key, field => field.Value.ToString()), await ReadFile(form.Files));
        }
        catch (InvalidDataException)
        {
            // A form with thousands of fields or a broken boundary
            return Fields.None;
        }
    }

    static async Task<byte[]?> ReadFile(IFormFileCollection files)
    {
        if (files.Count != 1)
            return null;
        using var bytes = new MemoryStream();
        await files[0].CopyToAsync(bytes);
        return bytes.ToArray();
    }
}
