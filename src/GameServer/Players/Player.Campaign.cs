using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>How far he is in the campaign.</summary>
public sealed partial class Player
{
    /// <summary>What he has done in a stage; null before he has been there.</summary>
    /// <param name="stage">1010 is the tenth of the first campaign.</param>
    public Json? Stage(int stage) =>
        tree["user_pve_progress"].FirstOrDefault(done => done["story"].Int * 1000 + done["stage"].Int == stage);

    /// <summary>The same. Where he hasn't been, it begins with nothing.</summary>
    public Json EnterStage(int stage)
    {
        if (Stage(stage) is { } known)
            return known;
        var progress = Json.NewObject();
        progress["story"] = stage / 1000;
        progress["stage"] = stage % 1000;
        progress["combined"] = stage;
        progress["clear_yn"] = "N";
        foreach (var mission in CampaignTerms.Orders)
            progress[mission] = "N";
        for (var i = 0; i < 4; i++)
            progress[$"res_{i}"] = 0;
        tree["user_pve_progress"].Add(progress);
        return progress;
    }
}
