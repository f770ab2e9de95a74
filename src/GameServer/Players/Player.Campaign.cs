using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The player's progress in the campaign.</summary>
public sealed partial class Player
{
    /// <summary>The player's record in a stage; null before their first attempt.</summary>
    /// <param name="stage">1010 is the tenth of the first campaign.</param>
    public Json? Stage(int stage) => tree.Campaign.FirstOrDefault(done => done["story"].Int * 1000 + done["stage"].Int == stage);

    /// <summary>Returns the player's record in a stage, and creates an empty one if there is none.</summary>
    public Json EnterStage(int stage)
    {
        if (Stage(stage) is { } known)
            return known;
        var progress = Json.NewObject();
        progress["story"] = stage / 1000;
        progress["stage"] = stage % 1000;
        progress["combined"] = stage;
        progress["clear_yn"] = "N";
        foreach (var mission in CampaignRules.MissionFields)
            progress[mission] = "N";
        for (var i = 0; i < 4; i++)
            progress[$"res_{i}"] = 0;
        tree.Campaign.Add(progress);
        return progress;
    }
}
