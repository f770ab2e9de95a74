using Foothold.Rules;
using Microsoft.Data.Sqlite;

namespace Foothold.GameServer;

/// <summary>
/// All players in one file. An action and the answer to it are written together or not at all, so a repeated request gets the
/// same answer, even from a server that crashed in between.
/// </summary>
public sealed partial class PlayerStore : IDisposable
{
    const int AnswersKept = 50;
    readonly PlayerFile place;
    readonly SqliteConnection file;

    /// <summary>The statements that write. There are few of them, so they stay compiled.</summary>
    readonly Dictionary<string, SqliteCommand> writing = [];
    SqliteTransaction? transaction;

    public PlayerStore(string path)
    {
        place = new(path);
        file = place.Open();
        file.CreateFunction<string, string, bool>("are_one", Lookalike.AreAlike, isDeterministic: true);
        // SQLite's own lower() knows only the English letters
        file.CreateFunction<string, string, bool>("has_part", HasPart, isDeterministic: true);
        try
        {
            // Together, or a crash in between would leave tables that don't match their checksum
            InTransaction(CreateTables);
        }
        catch (SqliteException e)
        {
            // The message is shown while the program still runs, and the next start needs the file
            file.Dispose();
            throw place.Unavailable(e);
        }
    }

    void CreateTables()
    {
        Run(
            """
            CREATE TABLE IF NOT EXISTS player (account INTEGER PRIMARY KEY, identity TEXT UNIQUE, nick TEXT NOT NULL UNIQUE COLLATE NOCASE, simulated INTEGER NOT NULL,
                nation TEXT NOT NULL, hq INTEGER NOT NULL, medals INTEGER NOT NULL, tree TEXT NOT NULL);
            CREATE INDEX IF NOT EXISTS match ON player (hq, medals);
            CREATE TABLE IF NOT EXISTS print (account INTEGER PRIMARY KEY, text TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS answer (id INTEGER PRIMARY KEY AUTOINCREMENT, account INTEGER NOT NULL, key TEXT NOT NULL, text TEXT NOT NULL);
            CREATE INDEX IF NOT EXISTS repeat ON answer (account, key);
            CREATE TABLE IF NOT EXISTS line (id INTEGER PRIMARY KEY AUTOINCREMENT, room TEXT NOT NULL, text TEXT NOT NULL);
            CREATE INDEX IF NOT EXISTS talk ON line (room, id);
            CREATE TABLE IF NOT EXISTS errand (id INTEGER PRIMARY KEY AUTOINCREMENT, due REAL NOT NULL, what TEXT NOT NULL, who INTEGER NOT NULL, whom INTEGER NOT NULL, more INTEGER NOT NULL);
            CREATE INDEX IF NOT EXISTS agenda ON errand (due);
            CREATE TABLE IF NOT EXISTS clan (clan_idx INTEGER PRIMARY KEY, code TEXT NOT NULL UNIQUE, name TEXT NOT NULL UNIQUE COLLATE NOCASE, tree TEXT NOT NULL);
            """
        );
        // Without changes nothing is written, so the game starts even if the disk is full, and can say so
        Run(
            "INSERT INTO print VALUES ($tables, $print) ON CONFLICT (account) DO UPDATE SET text = $print WHERE text <> $print",
            ("$tables", PlayerFile.Tables),
            ("$print", PlayerFile.ChecksumOfTables(file))
        );
    }

    /// <summary>Whether the players' file was damaged, and was restored from its latest copy.</summary>
    public bool IsFromCopy => place.Found == PlayerFile.State.FromCopy;

    /// <summary>Whether the players' file was damaged and had no copy, so that all players start again.</summary>
    public bool IsLost => place.Found == PlayerFile.State.Lost;

    /// <summary>Whether to behave as if the disk were full, for testing.</summary>
    public bool IsDiskFull { get; set; }

    /// <summary>Writes a second copy of everything, in case the first one gets damaged.</summary>
    public void BackUp() => place.BackUp(file);

    public string? AnswerTo(int account, string key) =>
        Ask("SELECT text FROM answer WHERE account = $account AND key = $key", ("$account", account), ("$key", key)).FirstOrDefault()?[0]
        as string;

    /// <summary>A player's data as it is on disk.</summary>
    public string? TextOf(int account) =>
        Ask("SELECT tree FROM player WHERE account = $account", ("$account", account)).FirstOrDefault()?[0] as string;

    public int AccountOf(string identity) => Number("SELECT account FROM player WHERE identity = $identity", ("$identity", identity));

    public int AccountNamed(string nick) => Number("SELECT account FROM player WHERE nick = $nick", ("$nick", nick));

    /// <summary>Whether nobody else has this name, or one that looks like it.</summary>
    /// <param name="account">Who wants it; 0 for a new player.</param>
    public bool IsNickFree(string nick, int account = 0) =>
        Number("SELECT count(*) FROM player WHERE account <> $account AND are_one(nick, $nick)", ("$account", account), ("$nick", nick))
        == 0;

    public int NextAccount() => Number("SELECT coalesce(max(account), 0) + 1 FROM player");

    /// <summary>Accounts whose command centre and medals are close to these, the closest first.</summary>
    /// <param name="onlySimulated">Whether to leave out real players.</param>
    public List<int> Near(int hq, int medals, int count, bool onlySimulated) =>
        Numbers(
            "SELECT account FROM player WHERE hq BETWEEN $hq - 1 AND $hq + 1 AND simulated >= $simulated ORDER BY abs(medals - $medals) + 60 * abs(hq - $hq) LIMIT $count",
            ("$simulated", onlySimulated ? 1 : 0),
            ("$hq", hq),
            ("$medals", medals),
            ("$count", count)
        );

    /// <summary>The accounts of players with medals, the best first.</summary>
    public List<int> Ranked(int count) =>
        Numbers("SELECT account FROM player WHERE medals > 0 ORDER BY medals DESC, account LIMIT $count", ("$count", count));

    /// <summary>Runs an action whose changes are written together or not at all.</summary>
    internal void InTransaction(Action write)
    {
        using var whole = transaction = file.BeginTransaction();
        try
        {
            write();
            if (IsDiskFull)
                throw new SqliteException("database or disk is full", PlayerFile.DiskFull);
            whole.Commit();
        }
        finally
        {
            transaction = null;
        }
    }

    internal void KeepAnswer(int account, string key, string answer)
    {
        Run(
            "INSERT INTO answer (account, key, text) VALUES ($account, $key, $text)",
            ("$account", account),
            ("$key", key),
            ("$text", answer)
        );
        Run(
            "DELETE FROM answer WHERE account = $account AND id <= (SELECT id FROM answer WHERE account = $account ORDER BY id DESC LIMIT 1 OFFSET $kept)",
            ("$account", account),
            ("$kept", AnswersKept)
        );
    }

    internal void Write(Player player)
    {
        var identity = player.Identity is { Length: > 0 } known ? (object)known : DBNull.Value;
        var nick = player.User.Nick;
        var tree = player.Tree.ToString();
        Run(
            """
            INSERT INTO player VALUES ($account, $identity, $nick, $simulated, $nation, $hq, $medals, $tree)
            ON CONFLICT (account) DO UPDATE SET identity = $identity, nick = $nick, hq = $hq, medals = $medals, tree = $tree;
            INSERT OR REPLACE INTO print VALUES ($account, $print)
            """,
            ("$account", player.Account),
            ("$identity", identity),
            ("$nick", nick),
            ("$simulated", player.IsSimulated ? 1 : 0),
            ("$nation", player.Nation),
            ("$hq", player.User.CentreLevel),
            ("$medals", player.User.Medals),
            ("$tree", tree),
            ("$print", PlayerFile.ChecksumOf(identity, nick, tree))
        );
    }

    List<int> Numbers(string sql, params (string, object)[] values) => [.. Ask(sql, values).Select(row => (int)(long)row[0])];

    int Number(string sql, params (string, object)[] values) => Ask(sql, values).FirstOrDefault() is [long number] ? (int)number : 0;

    List<object[]> Ask(string sql, params (string, object)[] values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var rows = new List<object[]>();
        while (reader.Read())
        {
            var row = new object[reader.FieldCount];
            reader.GetValues(row);
            rows.Add(row);
        }
        return rows;
    }

    void Run(string sql, params (string Name, object Value)[] values)
    {
        if (!writing.TryGetValue(sql, out var command))
            writing.Add(sql, command = Command(sql, values));
        command.Transaction = transaction;
        foreach (var (name, value) in values)
            command.Parameters[name].Value = value;
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string sql, (string Name, object Value)[] values)
    {
        var command = file.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    public void Dispose()
    {
        foreach (var command in writing.Values)
            command.Dispose();
        file.Dispose();
    }
}
