using System.Diagnostics;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class StorageTests : IDisposable
{
    readonly DirectoryInfo home = Directory.CreateTempSubdirectory("foothold-");

    public void Dispose() => home.Delete(recursive: true);

    [Fact]
    public void Settings_come_back_as_they_were()
    {
        var settings = new Settings(new(home.FullName));
        settings.SetText("a=b\n", "x=1\\n\r\n가");
        settings.SetFloat("volume", 0.35f);
        settings.SetInt("count", -3);
        settings.SetText("gone", "x");
        settings.Delete("gone");
        settings.Flush();
        var again = new Settings(new(home.FullName));
        Assert.Equal(
            ("x=1\\n\r\n가", 0.35f, -3, false, 7),
            (again.GetText("a=b\n"), again.GetFloat("volume"), again.GetInt("count"), again.Has("gone"), again.GetInt("volume", 7))
        );
        Assert.Equal(settings.DeviceId, again.DeviceId);
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(home.FullName, "settings.txt")));
    }

    [Fact]
    public void A_value_can_only_be_read_as_the_type_it_was_stored_as()
    {
        var settings = new Settings(new(home.FullName));
        settings.SetInt("count", 3);
        settings.SetFloat("volume", 1);
        settings.SetText("level", "5");
        settings.Flush();
        foreach (var one in (Settings[])[settings, new(new(home.FullName))])
            Assert.Equal(
                (3, -1f, 1f, -1, "5", -1),
                (
                    one.GetInt("count"),
                    one.GetFloat("count", -1),
                    one.GetFloat("volume"),
                    one.GetInt("volume", -1),
                    one.GetText("level"),
                    one.GetInt("level", -1)
                )
            );
    }

    /// <summary>After a change, the next one isn't saved until a moment has passed.</summary>
    [Fact]
    public void Changed_settings_are_saved_automatically()
    {
        using var world = new World(data: new(home.FullName));
        foreach (var value in (int[])[1, 2])
        {
            world.Settings.SetInt("value", value);
            for (var end = Environment.TickCount64 + 60_000; new Settings(new(home.FullName)).GetInt("value") != value; Thread.Sleep(5))
            {
                Assert.True(Environment.TickCount64 < end);
                world.Advance(0.02);
            }
        }
    }

    [Fact]
    public void Settings_that_could_not_be_saved_are_saved_later()
    {
        var settings = new Settings(new(home.FullName));
        var obstacle = Directory.CreateDirectory(Path.Combine(home.FullName, "settings.txt.new"));
        settings.SetInt("count", 3);
        settings.Flush();
        Assert.False(new Settings(new(home.FullName)).Has("count"));
        obstacle.Delete();
        settings.Flush();
        Assert.Equal(3, new Settings(new(home.FullName)).GetInt("count"));
    }

    [Fact]
    public void A_truncated_file_is_set_aside()
    {
        var file = Path.Combine(home.FullName, "settings.txt");
        File.WriteAllText(file, "language=ko\nvol");
        Assert.False(new Settings(new(home.FullName)).Has("language"));
        Assert.True(File.Exists(file + ".broken"));
    }

    [Theory]
    [InlineData("../out")]
    [InlineData("/etc/passwd")]
    [InlineData("a/../../b")]
    [InlineData("")]
    public void No_file_name_leads_out_of_the_data_folder(string name) =>
        Assert.Throws<ArgumentException>(() => new DataFolder(home.FullName).PathTo(name));

    /// <summary>The process is this program itself; see SettingsWriter.</summary>
    [Fact]
    public void A_process_killed_while_writing_leaves_a_complete_file()
    {
        for (var i = 0; i < 25; i++)
        {
            using var writer = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!)
                {
                    Environment = { ["FOOTHOLD_WRITE_SETTINGS"] = home.FullName },
                    RedirectStandardOutput = true,
                }
            )!;
            writer.StandardOutput.ReadLine();
            Thread.Sleep(i % 7);
            writer.Kill();
            writer.WaitForExit();
            var settings = new Settings(new(home.FullName));
            Assert.Equal(2000, settings.GetText("long").Length);
            Assert.Equal((true, settings.GetInt("number")), (settings.Has("number"), settings.GetInt("again")));
        }
    }
}
