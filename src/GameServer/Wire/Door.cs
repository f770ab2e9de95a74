using Foothold.Rules;
using Microsoft.Data.Sqlite;

namespace Foothold.GameServer;

/// <summary>
/// Where every request comes in: who asks is known or turned away, then the request is handled, saved and answered. One after the
/// other: no two actions ever see each other half done.
/// </summary>
public sealed class Door(Game game, RequestBook book, Faults faults)
{
    const int DiskFull = 13;
    readonly Lock turn = new();

    /// <summary>What was asked last, for whoever tests the game.</summary>
    public RequestLog Log { get; } = new();

    /// <summary>The answer to a request, as it is sent. One that comes again, byte for byte, is told the same and does nothing.</summary>
    internal string Serve(string path, string body, Fields fields)
    {
        lock (turn)
        {
            Log.Add(path, body);
            // Before the login a number proves nothing: in somebody else's place it would push out the answers that are kept for him
            var account = book.FindOpen(path) is not null ? 0 : Math.Max(0, fields.Int("account_idx", 0));
            var key = Cipher.Sha1($"{path}\n{body}");
            try
            {
                return game.Store.AnswerTo(account, key) ?? Handle(path, fields, account, key);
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

    string Handle(string path, Fields fields, int account, string key)
    {
        var answer = faults.RefusalOf(path) ?? Ask(path, fields, account);
        var text = answer.Envelope(game.Clock.Now);
        // It may have come half way: what was touched until then is forgotten
        if (answer.IsRefusal)
            game.Forget();
        if (answer.Code != ResponseCode.OK)
            return text;
        if (faults.IsDiskFull)
            throw new SqliteException("database or disk is full", DiskFull);
        game.Save(account, key, text);
        return text;
    }

    Answer Ask(string path, Fields fields, int account)
    {
        if (book.FindOpen(path) is { } open)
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

    /// <summary>Nothing has happened, and the player can do something about a full disk.</summary>
    static Answer Excuse(Exception e) =>
        e switch
        {
            SqliteException { SqliteErrorCode: DiskFull } => new Answer { Code = ResponseCode.ERR_DB, Text = "ERR_DISK_FULL" },
            SqliteException => ResponseCode.ERR_DB,
            _ => ResponseCode.ERR_SERVER_EX,
        };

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

    /// <summary>Does something while nobody is served.</summary>
    internal void Pause(Action action)
    {
        lock (turn)
            action();
    }
}
