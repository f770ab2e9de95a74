using System.Globalization;
using Foothold.Rules;
using Microsoft.Data.Sqlite;

namespace Foothold.GameServer;

/// <summary>
/// Opens the players' file for this server alone, and keeps a second copy beside it. A file that turns out to be damaged is
/// set aside, and the copy takes its place.
/// </summary>
sealed class PlayerFile(string path)
{
    public enum State
    {
        Sound,
        FromCopy,
        Lost,
    }

    const string InMemory = ":memory:";

    /// <summary>How long a game that is just closing may still hold the file.</summary>
    const int PatienceSeconds = 3;
    const int Senseless = 1;
    const int Busy = 5;
    const int Corrupt = 11;
    const int NoDatabase = 26;

    /// <summary>Where the print of the tables themselves stands, among those of the accounts.</summary>
    public const int Tables = 0;

    readonly string copy = path + ".copy";

    /// <summary>How the file was found.</summary>
    public State Found { get; private set; }

    public SqliteConnection Open()
    {
        if (path == InMemory)
            return Connect(path);
        try
        {
            // After a crash of the machine a file can be there and empty; to the database that is a new one
            if (File.Exists(copy) && new FileInfo(path) is not { Exists: true, Length: > 0 })
                throw new SqliteException("The file is empty.", Corrupt);
            return Connect(path);
        }
        // Questions that make no sense here, as about a column that isn't there, mean damaged tables
        catch (SqliteException e) when (e.SqliteErrorCode is Senseless or Corrupt or NoDatabase)
        {
            SetAside();
            Found = File.Exists(copy) ? State.FromCopy : State.Lost;
            if (Found == State.FromCopy)
                File.Copy(copy, path);
            return Connect(path);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new PlayersUnavailableException(
                e is SqliteException { SqliteErrorCode: Busy }
                    ? $"Another game is using the players in {path}."
                    : $"The players in {path} can't be used: {e.Message}",
                e
            );
        }
    }

    /// <summary>Writes the copy anew. Only a sound one takes the place of the last.</summary>
    public void Keep(SqliteConnection file)
    {
        if (path == InMemory)
            return;
        var fresh = copy + ".new";
        File.Delete(fresh);
        Protect(fresh);
        try
        {
            using (var to = new SqliteConnection($"Data Source={fresh};Pooling=False"))
            {
                to.Open();
                file.BackupDatabase(to);
                Check(to);
            }
            File.Move(fresh, copy, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);
        }
    }

    static SqliteConnection Connect(string path)
    {
        if (path != InMemory)
            Protect(path);
        var file = new SqliteConnection($"Data Source={path};Pooling=False;Default Timeout={PatienceSeconds}");
        try
        {
            file.Open();
            Run(file, "PRAGMA locking_mode=EXCLUSIVE; PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL; BEGIN EXCLUSIVE; COMMIT;");
            Check(file);
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>The database knows whether its pages fit together, but not whether a letter in them has changed.</summary>
    static void Check(SqliteConnection file)
    {
        if (Ask(file, "PRAGMA integrity_check(1)") is not "ok" and var fault)
            throw Damage($"{fault}");
        // An older file has no prints yet
        if (Ask(file, "SELECT count(*) FROM sqlite_master WHERE name = 'print'") is 0L)
            return;
        if (Ask(file, $"SELECT text FROM print WHERE account = {Tables}") is string print && print != PrintOfTables(file))
            throw Damage("its tables aren't as they were made");
        using var question = file.CreateCommand();
        question.CommandText = "SELECT player.account, identity, nick, tree, text FROM player JOIN print USING (account)";
        using (var rows = question.ExecuteReader())
            while (rows.Read())
                if (rows.GetString(4) != PrintOf(rows.GetValue(1), rows.GetString(2), rows.GetString(3)))
                    throw Damage($"account {rows.GetInt64(0)} isn't as it was written");
        // Their prints stand beside those of the accounts, below zero
        question.CommandText = "SELECT clan_idx, tree, text FROM clan JOIN print ON account = -clan_idx";
        using var clans = question.ExecuteReader();
        while (clans.Read())
            if (clans.GetString(2) != Cipher.Sha1(clans.GetString(1)))
                throw Damage($"clan {clans.GetInt64(0)} isn't as it was written");
    }

    static SqliteException Damage(string what) => new($"The players' file is damaged: {what}", Corrupt);

    static object? Ask(SqliteConnection file, string sql)
    {
        using var question = file.CreateCommand();
        question.CommandText = sql;
        return question.ExecuteScalar();
    }

    /// <summary>Tells whether a player is still as he was written: with one other letter it is another one.</summary>
    public static string PrintOf(object identity, string nick, string tree) =>
        // Long texts that are interpolated leave a buffer of their length with every thread that ever served somebody
        Cipher.Sha1(string.Join('\n', identity.ToString(), nick, tree));

    /// <summary>A column with another name is as good as any to the database, until somebody asks for it.</summary>
    public static string PrintOfTables(SqliteConnection file)
    {
        const string All =
            "SELECT group_concat(type || name || tbl_name || coalesce(sql, ''), char(10)) FROM (SELECT * FROM sqlite_master ORDER BY name)";
        return Cipher.Sha1($"{Ask(file, All)}");
    }

    static void Run(SqliteConnection file, string sql)
    {
        using var command = file.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>Nobody but its owner reads who plays here. The database gives the files beside it the same rights.</summary>
    static void Protect(string path)
    {
        const UnixFileMode onlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (OperatingSystem.IsWindows())
            return;
        if (!File.Exists(path))
            new FileStream(
                path,
                new FileStreamOptions
                {
                    Mode = FileMode.CreateNew,
                    Access = FileAccess.Write,
                    UnixCreateMode = onlyOwner,
                }
            ).Dispose();
        else if (File.GetUnixFileMode(path) != onlyOwner)
            File.SetUnixFileMode(path, onlyOwner);
    }

    /// <summary>Somebody may still be able to read something in it.</summary>
    void SetAside()
    {
        var number = 1;
        while (File.Exists(Damaged(number)))
            number++;
        if (File.Exists(path))
            File.Move(path, Damaged(number));
        foreach (var part in (string[])["-wal", "-shm"])
            if (File.Exists(path + part))
                File.Move(path + part, Damaged(number) + part, overwrite: true);
    }

    string Damaged(int number) => string.Create(CultureInfo.InvariantCulture, $"{path}.damaged-{number}");
}
