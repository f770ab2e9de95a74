using Foothold.Rules;
using Microsoft.Data.Sqlite;

namespace Foothold.GameServer;

/// <summary>
/// Where every request comes in. The sender is identified or turned away; then the request is handled, saved and answered.
/// Requests run one at a time, so no action ever sees another half done.
/// </summary>
public sealed class RequestHandler(Game game, RequestBook book, Faults faults)
{
    /// <summary>How many unknown requests are reported. Anybody can invent more, and would fill the disk with the log.</summary>
    const int MaxUnknown = 100;

    readonly Lock turn = new();
    readonly HashSet<string> unknown = [];

    /// <summary>The latest requests, for testing the game.</summary>
    public RequestLog Log { get; } = new();

    /// <summary>
    /// Identifies the sender by something that nobody else knows. An account number could be anybody's: a program would use it to
    /// make its owner wait.
    /// </summary>
    internal string SenderOf(string path, Fields fields) => book.FindOpen(path) is null ? fields.SessionId : Identity.Read(fields);

    /// <summary>
    /// Handles a request, and returns the answer as it is sent. If the same request arrives again, byte for byte, it gets the
    /// same answer and changes nothing.
    /// </summary>
    internal string Serve(string path, string body, Fields fields)
    {
        lock (turn)
        {
            Log.Add(path, body);
            // Before the login an account number proves nothing: somebody else's would push out the answers stored for them
            var account = book.FindOpen(path) is not null ? 0 : Math.Max(0, fields.Account);
            var key = Cipher.Sha1(path, "\n", body);
            try
            {
                return game.Store.AnswerTo(account, key) ?? Handle(path, fields, account, key);
            }
            catch (Exception e)
            {
                game.Rollback();
                game.Report(path, e);
                return ErrorFor(e).Envelope(game.Clock.Now);
            }
        }
    }

    string Handle(string path, Fields fields, int account, string key)
    {
        var answer = faults.RefusalOf(path) ?? Execute(path, fields, account);
        var text = answer.Envelope(game.Clock.Now);
        // A refused request may have been partly carried out: discard everything it touched
        if (answer.IsRefusal)
            game.Rollback();
        if (answer.Code != ResponseCode.OK)
            return text;
        game.Save(account, key, text);
        return text;
    }

    Answer Execute(string path, Fields fields, int account)
    {
        if (book.FindOpen(path) is { } open)
            return open(fields);
        if (!IsSignedIn(account, fields.SessionId) || game.Players.Find(account) is not { } player)
            return ResponseCode.ERR_TOKEN;
        if (fields.Int("seq", 0) > player.User["seq"].Int)
            return ResponseCode.ERR_SEQ;
        if (book.Find(path) is not { } request)
        {
            if (unknown.Count < MaxUnknown && unknown.Add(path))
                game.Report($"{path}: unknown request");
            return Answer.Refuse(ResultCode.ERR_UNLOCK, "ERR_NOT_OPEN_YET");
        }
        player.MarkActive();
        player.User["seq"] = player.User["seq"].Int + 1;
        var answer = request(player, fields);
        if (answer.Code == ResponseCode.OK && answer.Result == 0)
            player.AddNews(answer);
        // Answers can overtake each other: the game can tell from this which one is newer
        return answer.With("seq", player.User["seq"].Int);
    }

    bool IsSignedIn(int account, string session) => session.Length > 0 && game.Players.Peek(account)?.User.SessionId == session;

    /// <summary>
    /// The answer after an error. A full disk has its own message, because the player can do something about it.
    /// </summary>
    static Answer ErrorFor(Exception e) =>
        e switch
        {
            _ when PlayerFile.IsDiskFull(e) => new Answer { Code = ResponseCode.ERR_DB, Text = "ERR_DISK_FULL" },
            SqliteException => ResponseCode.ERR_DB,
            _ => ResponseCode.ERR_SERVER_EX,
        };

    /// <summary>Receives a chat message.</summary>
    /// <returns>The reply for this player alone; null if the session isn't theirs.</returns>
    internal IReadOnlyList<string>? Receive(int account, string session, string name, Json what)
    {
        lock (turn)
            try
            {
                if (!IsSignedIn(account, session))
                    return null;
                var answer = game.ChatRooms.Receive(game.Players.Peek(account)!, name, what);
                game.Save();
                return answer;
            }
            catch (Exception e)
            {
                game.Rollback();
                game.Report($"The chat: {name}", e);
                return [];
            }
    }

    /// <summary>Changes players without a request. The next answer tells their games.</summary>
    public void BetweenRequests(Action<Players> change)
    {
        lock (turn)
            try
            {
                change(game.Players);
                game.Save();
            }
            catch
            {
                game.Rollback();
                throw;
            }
    }

    /// <summary>Runs an action while no requests are being served.</summary>
    internal void Pause(Action action)
    {
        lock (turn)
            action();
    }
}
