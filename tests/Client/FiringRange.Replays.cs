using Foothold.Client;
using Foothold.Rules;

namespace Foothold.Tests;

/// <summary>Battles on the firing range can be saved and replayed.</summary>
sealed partial class FiringRange
{
    public static bool IsReplayOver => qz_demomanager.replayendpopup is { IsDestroyed: false, Active: true };

    /// <summary>Ends the battle, goes home and returns the name of the recording.</summary>
    public string SaveRecording()
    {
        qz_demomanager.AddRecord(new() { recordType = RecordType.RECORD_END });
        var name = Path.GetFileNameWithoutExtension(qz_demomanager.SaveRecord());
        Until(() => qz_demomanager.saving!.IsDone, "the file");
        VillageMain.instance!.LevelChangePrepare();
        VillageMain.instance.LoadVillage("MyVillage", true, VillageMain.instance.ReadyToStartGame, false, false);
        Until(() => VillageMain.isReadyToPlay, "home");
        return name;
    }

    /// <summary>Starts a replay, at its usual speed.</summary>
    public void Replay(string name, Json? report = null)
    {
        qz_demomanager.ReplayPlay(name, true, report);
        Until(() => qz_demomanager.mode == qz_demomanager.RecordMode.PLAY && qz_demomanager.isloaded, "the replay");
    }
}
