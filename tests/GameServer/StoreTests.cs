using System.Text;
using Foothold.GameServer;
using Foothold.Rules;
using Microsoft.Data.Sqlite;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>The server's files when the disk is full, or when they are damaged or in use.</summary>
public sealed class StoreTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-");
    string DatabaseFile => Path.Combine(folder.FullName, "server.db");

    public void Dispose() => folder.Delete(recursive: true);

    LocalServer Open()
    {
        var server = new LocalServer(
            TestServer.Link,
            new(Path.Combine(TestServer.Content, "tables"), TestServer.Link.DataPassphrase),
            folder.FullName,
            0,
            new FrozenTime(),
            seed: 7,
            static (_, _) => { }
        );
        server.Start().GetAwaiter().GetResult();
        return server;
    }

    [Fact]
    public void An_order_that_could_not_be_saved_is_not_carried_out()
    {
        using var server = Open();
        var player = new TestPlayer(server.Address, "device");
        player.Login("U", "Harper");
        var gold = player.User.Gold;
        var body = player.Body(("bd_idx", player.Building(CommandCentre).UniqueId), ("transform_spec_id", -1), ("is_cash", 2));
        server.Game.Store.IsDiskFull = true;
        for (var attempt = 0; attempt < 4; attempt++)
        {
            var answer = Json.Parse(player.Send("/Building/Upgrade", body));
            Assert.Equal(((int)ResponseCode.ERR_DB, "ERR_DISK_FULL"), (answer["code"].Int, answer["msg"].Text));
        }
        server.Game.Store.IsDiskFull = false;
        var done = Json.Parse(player.Send("/Building/Upgrade", body))["data"];
        Assert.Equal(2, done.Buildings[0].Level);
        Assert.Equal(done.ToString(), Json.Parse(player.Send("/Building/Upgrade", body))["data"].ToString());
        Assert.Equal(gold, done.User.Gold);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(9000)]
    public void A_damaged_file_is_set_aside_and_its_copy_takes_over(int keptBytes)
    {
        using (var server = Open())
            new TestPlayer(server.Address, "device").Login("U", "Harper");
        using (var file = File.Open(DatabaseFile, FileMode.Open))
        {
            file.SetLength(keptBytes);
            file.SetLength(keptBytes * 3);
        }
        using (var server = Open())
        {
            Assert.True(server.IsFromCopy);
            var player = new TestPlayer(server.Address, "device");
            player.Login("G", "Somebody else");
            Assert.Equal("Harper", player.User.Nick);
        }
        Assert.True(File.Exists(DatabaseFile + ".damaged-1"));
        using (var server = Open())
            Assert.False(server.IsFromCopy);
    }

    /// <summary>The database itself wouldn't notice a changed text.</summary>
    [Theory]
    [InlineData("\"building\"", "#")]
    [InlineData("\"hq_lv\"", "\"Hq")]
    [InlineData("device", "D")]
    [InlineData("account INTEGER PRIMARY KEY, i", "account INTEGER PRIMARY_KEY")]
    [InlineData("We howl", "We Howl")]
    public void A_single_changed_character_is_noticed_and_the_copy_takes_over(string text, string instead)
    {
        using (var server = Open())
        {
            new TestPlayer(server.Address, "device").Login("U", "Harper");
            server.Handler.BetweenRequests(players => server.Game.Clans.Found(players.Find(1)!, "Sea Wolves", "3|0|7", "We howl", 0, 1));
        }
        var bytes = File.ReadAllBytes(DatabaseFile);
        for (var at = 0; bytes.AsSpan(at).IndexOf(Encoding.UTF8.GetBytes(text)) is >= 0 and var next; at += next + text.Length)
            Encoding.UTF8.GetBytes(instead).CopyTo(bytes, at + next);
        File.WriteAllBytes(DatabaseFile, bytes);
        using (var server = Open())
        {
            Assert.True(server.IsFromCopy);
            var player = new TestPlayer(server.Address, "device");
            player.Login("G", "Somebody else");
            Assert.Equal(("Harper", "We howl"), (player.User.Nick, player.Tree.Clan.Introduction));
        }
    }

    /// <param name="copiedBytes">The length of a copy that is damaged as well; -1 if there is none.</param>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(7000)]
    public void Without_a_sound_copy_all_players_start_over_and_the_damaged_file_is_kept(int copiedBytes)
    {
        File.WriteAllText(DatabaseFile, new string('x', 5000));
        if (copiedBytes >= 0)
            File.WriteAllText(DatabaseFile + ".copy", new string('x', copiedBytes));
        using var server = Open();
        Assert.True(server.IsLost);
        new TestPlayer(server.Address, "device").Login("U", "Harper");
        Assert.Equal(5000, new FileInfo(DatabaseFile + ".damaged-1").Length);
    }

    [Fact]
    public void Players_survive_an_update_that_adds_a_table()
    {
        using (var server = Open())
            new TestPlayer(server.Address, "device").Login("U", "Harper");
        using (var file = new SqliteConnection($"Data Source={DatabaseFile};Pooling=False"))
        {
            file.Open();
            Run("DROP TABLE clan");
            Run($"UPDATE print SET text = '{PlayerFile.ChecksumOfTables(file)}' WHERE account = {PlayerFile.Tables}");

            void Run(string sql)
            {
                using var command = file.CreateCommand();
                command.CommandText = sql;
                command.ExecuteNonQuery();
            }
        }
        using (var server = Open())
            Assert.False(server.IsLost);
    }

    /// <summary>Old reports still refer to the numbers of recordings that were deleted in the meantime.</summary>
    [Fact]
    public void Numbers_of_deleted_recordings_are_not_reused()
    {
        var old = Path.Combine(folder.FullName, $"{Add()}-5");
        File.SetLastWriteTimeUtc(old, DateTime.UtcNow.AddDays(-60));
        Assert.Equal((2, false), (Add(), File.Exists(old)));

        int Add() => new ReplayShelf(folder.FullName, static (_, _) => { }).Add(5, [1]);
    }

    [Fact]
    public void The_player_with_most_recordings_makes_room_for_everybody()
    {
        // Twenty accounts of one program, and a player who came first
        for (var i = 0; i <= 220; i++)
            Fill(i, i == 0 ? 7 : 100 + i % 20);
        new ReplayShelf(folder.FullName, static (_, _) => { }).Add(8, [1]);
        var left = folder.EnumerateFiles().Select(file => file.Name).ToHashSet();
        Assert.Subset(left, new HashSet<string> { "0-7", "220-100", "221-8" });
        Assert.DoesNotContain("1-101", left);
        Assert.InRange(left.Count, 190, 205);

        // These files take no room on the disk
        void Fill(int replay, int attacker)
        {
            var path = Path.Combine(folder.FullName, $"{replay}-{attacker}");
            using (var file = File.Create(path))
                file.SetLength(5_000_000);
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddMinutes(replay - 1000));
        }
    }

    /// <summary>Otherwise the game couldn't start with a full disk, and tell the player about it.</summary>
    [Fact]
    public void A_start_without_changes_writes_nothing()
    {
        new PlayerStore(DatabaseFile).Dispose();
        using var store = new PlayerStore(DatabaseFile);
        Assert.Equal(0, new FileInfo($"{DatabaseFile}-wal").Length);
    }

    [Fact]
    public void The_neighbours_report_a_full_disk_once_and_carry_on_when_there_is_room()
    {
        using var server = new TestServer();
        var store = server.Host.Game.Store;
        for (var i = 0; i < 3; i++)
            store.Write(new Errand(0, 0, "clan talk"));
        store.IsDiskFull = true;
        server.Host.Live();
        server.Host.Live();
        Assert.Equal("The neighbours: the disk is full: ", Assert.Single(server.Failures));
        store.IsDiskFull = false;
        server.Host.Live();
        Assert.Empty(store.Due(1, double.MaxValue));
    }

    /// <summary>If nothing about a failed errand can be saved, it can't even be deleted.</summary>
    [Fact]
    public void An_errand_that_can_be_neither_done_nor_deleted_does_not_stop_the_neighbours()
    {
        using (var server = Open())
            server.Game.Store.Write(new Errand(0, 0, "nobody knows how"));
        using (var file = new SqliteConnection($"Data Source={DatabaseFile};Pooling=False"))
        {
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText =
                "CREATE TRIGGER full BEFORE DELETE ON errand BEGIN SELECT RAISE(ABORT, 'full'); END; DELETE FROM print WHERE account = 0";
            command.ExecuteNonQuery();
        }
        using var again = Open();
        again.Live();
        Assert.Contains(again.Game.Store.Due(1, double.MaxValue), errand => errand.What == "nobody knows how");
    }

    [Theory]
    [InlineData("a;b")]
    [InlineData("Mode=Memory;'x\" y")]
    public void A_folder_can_have_any_name(string name)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows() && name.Contains('"'), "Windows forbids this name.");
        var path = Path.Combine(folder.CreateSubdirectory(name).FullName, "server.db");
        using (var store = new PlayerStore(path))
            store.BackUp();
        Assert.True(File.Exists(path) && File.Exists($"{path}.copy"));
    }

    [Fact]
    public void Two_servers_cannot_use_the_same_database()
    {
        using var first = new PlayerStore(DatabaseFile);
        Assert.Contains("Another game", Assert.Throws<PlayersUnavailableException>(() => new PlayerStore(DatabaseFile)).Message);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(DatabaseFile));
    }
}
