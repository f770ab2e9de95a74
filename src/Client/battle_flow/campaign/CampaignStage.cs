using System.Globalization;

namespace Foothold.Client;

/// <summary>A stage, which is one battle of a campaign: its table row, and what the player has won there.</summary>
public sealed record CampaignStage(int Story, int Number)
{
    public CampaignStage(string story, string number)
        : this(int.Parse(story, CultureInfo.InvariantCulture), int.Parse(number, CultureInfo.InvariantCulture)) { }

    public string Key => $"{Story * 1000 + Number}";

    public qz_pvedata.PVEStageSpec? Row => qz_pvedata.GetStageSpec(Key);

    /// <summary>The player's record of this stage. Null if they never got that far.</summary>
    public Json? Progress => UserData.instance.OrNull()?.GetPveStageData(Story, Number);

    public int Stars => StarsOf(Progress);

    /// <summary>
    /// Whether the player can fight here. The first stage is always open; each of the others needs a victory in the one before
    /// it.
    /// </summary>
    public bool IsOpen => Number < 2 || Progress is not null || Row is { } row && IsWon(row.need_clear_stage);

    /// <summary>Returns all stages of a campaign, in order.</summary>
    public static IEnumerable<CampaignStage> Of(int story) =>
        Enumerable.InfiniteSequence(1, 1).Select(number => new CampaignStage(story, number)).TakeWhile(stage => stage.Row is not null);

    /// <param name="needed">The key of the stage that must be won first; "0" for none.</param>
    public static bool IsReached(string needed) => needed == "0" || IsWon(needed);

    /// <summary>Tells the player which battle must be won first.</summary>
    public static string ExplainLock(string needed) => Lang.Get("ui_campaign_needs", Lang.Get(qz_pvedata.GetStageSpec(needed)?.desc ?? ""));

    public static bool IsWon(string key) => UserData.instance!.GetPveStageData(key) is { } won && !won["clear_yn"].Text.Contains('N');

    public static int StarsOf(Json? progress) =>
        progress is null ? 0 : CampaignRules.MissionFields.Count(order => progress[order].Text.Contains('Y'));
}
