namespace Foothold.Client;

public sealed partial class UserData
{
    /// <summary>A raid's report including its recording, for a server that expects both at once.</summary>
    public void FinishPVPBattle(string replayFilePath, Action<WWWHelper.Res> obj)
    {
        var form = ReportOf(qz_battleresource.currentStageResource!);
        form["__upload_file__"] = replayFilePath;
        Ask("/Pvp/FinishBattle_v2", obj, form);
    }
}
