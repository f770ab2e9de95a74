using System.Globalization;
using Foothold.Rules;
using Microsoft.Data.Sqlite;

namespace Foothold.GameServer;

/// <summary>
/// Opens the players' file for exclusive use, and keeps a second copy of it. A file that turns out to be damaged is set aside
/// and replaced by the copy.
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

    /// <summary>How long to wait for a game that is just closing and may still hold the file.</summary>
    const int PatienceSeconds = 3;
    const int WrongQuery = 1;
    const int Busy = 5;
    const int Corrupt = 11;
    public const int DiskFull = 13;
    const int NoDatabase = 26;

    /// <summary>The extended code of a failed write, for example because the user's quota is exceeded.</summary>
    const int FailedWrite = 778;

    /// <summary>The key of the tables' own checksum, among those of the accounts.</summary>
    public const int Tables = 0;

    readonly string copy = path + ".copy";

    /// <summary>The condition in which the file was found.</summary>
    public State Found { get; private set; }

    public SqliteConnection Open()
    {
        if (path == InMemory)
            return Connect(path);
        try
        {
            return OpenSound() ?? OpenCopy() ?? OpenFresh();
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw Unavailable(e);
        }
    }

    public PlayersUnavailableException Unavailable(Exception e) =>
        new(
            e is SqliteException { SqliteErrorCode: Busy } ? $"Another game is using the players in {path}."
                : IsDiskFull(e) ? $"The disk is full, so the players in {path} can't be saved."
                : $"The players in {path} can't be read or written: {e.Message}",
            e
        );

    /// <summary>Whether an error means that the disk is full, or the user's part of it.</summary>
    public static bool IsDiskFull(Exception? e) =>
        e is SqliteException { SqliteErrorCode: DiskFull } or SqliteException { SqliteExtendedErrorCode: FailedWrite };

    /// <summary>Opens the file. If it is damaged, it is set aside, and the result is null.</summary>
    SqliteConnection? OpenSound()
    {
        try
        {
            // After a machine crash the file may exist but be empty, which the database would take for a new one
            if (File.Exists(copy) && new FileInfo(path) is not { Exists: true, Length: > 0 })
                throw new SqliteException("The file is empty.", Corrupt);
            return Connect(path);
        }
        // Errors about things that must exist, such as a missing column, mean damaged tables
        catch (SqliteException e) when (e.SqliteErrorCode is WrongQuery or Corrupt or NoDatabase)
        {
            SetAside();
            return null;
        }
    }

    /// <summary>Opens the copy in place of the file. The result is null if that is damaged as well, or there is none.</summary>
    SqliteConnection? OpenCopy()
    {
        if (!File.Exists(copy))
            return null;
        File.Copy(copy, path);
        Found = State.FromCopy;
        return OpenSound();
    }

    SqliteConnection OpenFresh()
    {
        Found = State.Lost;
        return Connect(path);
    }

    /// <summary>Replaces the copy, but only by one that is undamaged.</summary>
    public void BackUp(SqliteConnection file)
    {
        if (path == InMemory)
            return;
        var fresh = copy + ".new";
        File.Delete(fresh);
        Protect(fresh);
        try
        {
            using (var to = new SqliteConnection(AddressOf(fresh)))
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

    /// <summary>The path may contain any character, also those that have a meaning in such an address.</summary>
    static string AddressOf(string path) =>
        new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = PatienceSeconds,
        }.ToString();

    static SqliteConnection Connect(string path)
    {
        if (path != InMemory)
            Protect(path);
        var file = new SqliteConnection(AddressOf(path));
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

    /// <summary>
    /// Throws an exception if the file is damaged. The database itself would notice inconsistent pages, but not a changed
    /// letter.
    /// </summary>
    static void Check(SqliteConnection file)
    {
        if (Ask(file, "PRAGMA integrity_check(1)") is not "ok" and var fault)
            throw Damage($"{fault}");
        if (!Has(file, "print"))
            return;
        if (Ask(file, $"SELECT text FROM print WHERE account = {Tables}") is string print && print != ChecksumOfTables(file))
            throw Damage("its tables have been changed");
        using var question = file.CreateCommand();
        question.CommandText = "SELECT player.account, identity, nick, tree, text FROM player JOIN print USING (account)";
        using (var rows = question.ExecuteReader())
            while (rows.Read())
                if (rows.GetString(4) != ChecksumOf(rows.GetValue(1), rows.GetString(2), rows.GetString(3)))
                    throw Damage($"the checksum of account {rows.GetInt64(0)} is wrong");
        if (!Has(file, "clan"))
            return;
        // Their checksums are stored with those of the accounts, below zero
        question.CommandText = "SELECT clan_idx, tree, text FROM clan JOIN print ON account = -clan_idx";
        using var clans = question.ExecuteReader();
        while (clans.Read())
            if (clans.GetString(2) != Cipher.Sha1(clans.GetString(1)))
                throw Damage($"the checksum of clan {clans.GetInt64(0)} is wrong");
    }

    /// <summary>A file from an older version doesn't have every table yet.</summary>
    static bool Has(SqliteConnection file, string table) => Ask(file, $"SELECT 1 FROM sqlite_master WHERE name = '{table}'") is not null;

    static SqliteException Damage(string what) => new($"The players' file is damaged: {what}", Corrupt);

    static object? Ask(SqliteConnection file, string sql)
    {
        using var question = file.CreateCommand();
        question.CommandText = sql;
        return question.ExecuteScalar();
    }

    /// <summary>The checksum of a player, which changes if a single letter does.</summary>
    public static string ChecksumOf(object identity, string nick, string tree) => Cipher.Sha1(identity.ToString()!, "\n", nick, "\n", tree);

    /// <summary>
    /// A checksum of the tables' definitions. The database itself wouldn't notice a changed column name until somebody queries
    /// it.
    /// </summary>
    public static string ChecksumOfTables(SqliteConnection file)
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

    /// <summary>Lets only its owner read the file. The database gives the files next to it the same permissions.</summary>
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

    /// <summary>Moves the damaged file aside: somebody may still be able to recover something from it.</summary>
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
