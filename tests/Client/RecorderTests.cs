using System.ComponentModel;
using System.Diagnostics;
using Foothold.Client;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>Records a raid, saves it and opens it again.</summary>
public sealed class RecorderTests : IDisposable
{
    /// <summary>How many fields follow the type, for each kind of line.</summary>
    static readonly int[] lengths = [5, 6, 6, 9, 5, 3, 4, 4, 10, 1, 5, 3, 2, 5, 3, 4, 6, 5, 3, 4, 4];

    readonly TestClient client = new();

    public RecorderTests()
    {
        client.EnterVillage();
        client.User.pvpData = client.User.data!.Copy();
        qz_battleresource.currentStageResource = new()
        {
            isPVP = true,
            goldLeft = 70,
            opponent_name = "Ann \"A|$\" é",
        };
        VillageMain.instance!.LoadVillage("MyVillage", false, null, true, false);
        client.Until(() => qz_demomanager.isloaded, "the other base");
    }

    public void Dispose()
    {
        qz_battleresource.currentStageResource = null;
        client.Dispose();
    }

    static Building Mine => Building.bldList.First(building => building.specId == GoldMine);

    /// <summary>Records two seconds of preview and three of battle, in which a mine falls. Returns the file's path.</summary>
    string Fight()
    {
        qz_demomanager.RefreshRecordableResources();
        qz_battleresource.currentStageResource!.targetTotalHp = 300.9f;
        Mine.AddDamage(1);
        client.Play(2);
        qz_demomanager.StartRecord();
        client.Play(2);
        Mine.AddDamage(Mine.maxHp / 2);
        Mine.Destroyed(true);
        client.Play(1);
        qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
        return qz_demomanager.SaveRecord();
    }

    [Fact]
    public void A_recording_can_be_unpacked_by_other_programs()
    {
        var place = Fight();
        client.Play(0.1);
        Assert.True(qz_demomanager.saving!.Result);
        using var file = new BinaryReader(Unpack(place));
        Assert.Equal((2, 2, "record", 1), (file.ReadByte(), file.ReadInt32(), file.ReadString(), file.ReadByte()));
        var lines = new string[file.ReadInt32()][];
        for (var i = 0; i < lines.Length; i++)
        {
            Assert.Equal(3, file.ReadByte());
            lines[i] = file.ReadString().Split('$');
            Assert.Equal(lengths[int.Parse(lines[i][0])], lines[i].Length - 1);
        }
        Assert.Equal(("basedata", 3), (file.ReadString(), file.ReadByte()));
        var head = Json.Parse(file.ReadString());
        Assert.Equal(file.BaseStream.Length, file.BaseStream.Position);

        Assert.Equal(["recordFileName", "demoSceneName", "recordEndTime", "battleData"], head.Keys);
        Assert.Equal((Path.GetFileName(place), "MyVillage"), (head["recordFileName"].Text + ".gz", head["demoSceneName"].Text));
        var battle = Json.Parse(head["battleData"].Text);
        Assert.Equal(
            ("Ann \"A|$\" é", 70, 300, "[]"),
            (battle["defender_name"].Text, battle["defenderres_0"].Int, battle["totaldestroyHP"].Int, battle["deadUnit"].Text)
        );

        // The initial objects come first; the shot fired during the preview isn't recorded
        var births = lines.TakeWhile(line => line[0] is "1" or "10" or "2").ToList();
        Assert.All(births, line => Assert.Equal("0", line[^1]));
        Assert.Equal(Enumerable.Range(0, births.Count).Select(id => $"{id}"), births.Select(line => line[1]));
        Assert.Equal(["6", "7", "9"], lines.Skip(births.Count).Select(line => line[0]));
        var hurt = lines[^3];
        var fallen = lines[^2];
        var end = lines[^1];
        Assert.Equal(("0", ""), (fallen[2], hurt[^1]));
        Assert.Equal(2, RecordLine.ToFloat(hurt[^2]), 0.05f);
        Assert.Equal(3, RecordLine.ToFloat(end[1]), 0.05f);
        Assert.Equal(end[1], head["recordEndTime"].Text);
    }

    static MemoryStream Unpack(string place)
    {
        var plain = new MemoryStream();
        try
        {
            using var bzip2 = Process.Start(new ProcessStartInfo("bzip2", ["-dc", place]) { RedirectStandardOutput = true })!;
            bzip2.StandardOutput.BaseStream.CopyTo(plain);
            bzip2.WaitForExit();
            Assert.Equal(0, bzip2.ExitCode);
        }
        catch (Win32Exception)
        {
            Assert.Skip("This machine has no bzip2");
        }
        plain.Position = 0;
        return plain;
    }

    [Fact]
    public void A_saved_battle_can_be_opened_and_a_damaged_one_is_refused()
    {
        var place = Fight();
        client.Play(0.1);
        var name = Path.GetFileNameWithoutExtension(place);
        Assert.Equal(name, client.World.Settings.GetText("RecordStore"));
        Assert.Equal(3, qz_demomanager.OpenReplayFileData(name)!["recordEndTime"].Float, 0.05f);
        Assert.Equal(RecordType.RECORD_END, qz_demomanager.recordList[^1].recordType);

        // The battle is downloaded again, but the file is incomplete
        Assert.False(qz_demomanager.SaveRecordToBase64("<html>", name));
        Assert.True(qz_demomanager.SaveRecordToBase64(Convert.ToBase64String(File.ReadAllBytes(place)[..^9]), name));
        Assert.Null(qz_demomanager.OpenReplayFileData(name));
        Assert.False(qz_demomanager.CheckReplayFileData(name));
    }

    [Theory]
    [InlineData("../settings")]
    [InlineData("/tmp/battle")]
    [InlineData("a\\b")]
    [InlineData(".battle")]
    [InlineData("")]
    public void A_recordings_name_never_leads_out_of_its_folder(string name)
    {
        Assert.False(qz_demomanager.SaveRecordRaw([.. "BZh91"u8], name));
        Assert.False(qz_demomanager.CheckReplayFileData(name));
        Assert.Null(qz_demomanager.OpenReplayFileData(name));
    }

    [Fact]
    public void A_recording_that_cannot_be_saved_does_not_stop_the_game()
    {
        var folder = Path.Combine(client.World.Data.Path, "demo");
        File.WriteAllText(folder, "no folder");
        Fight();
        client.Play(0.1);
        Assert.False(qz_demomanager.saving!.Result);
    }

    [Fact]
    public void A_recorded_shot_takes_no_more_memory_than_its_line()
    {
        const int Shots = 20_000;
        qz_demomanager.StartRecord();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Shots; i++)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.ACT_UNIT,
                    recordId = i,
                    objectPosition = new(i / 7f),
                    targetPosition = new(i / 9f),
                    health = 0.5f,
                }
            );
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / Shots, 40, 70);
    }

    [Fact]
    public void Nothing_is_recorded_at_home()
    {
        Assert.Equal(qz_demomanager.RecordMode.RECORD, qz_demomanager.mode);
        var isHome = false;
        VillageMain.instance!.LoadVillage("MyVillage", true, () => isHome = true, false, false);
        client.Until(() => isHome, "home");
        Assert.Equal(qz_demomanager.RecordMode.STOP, qz_demomanager.mode);
    }
}
