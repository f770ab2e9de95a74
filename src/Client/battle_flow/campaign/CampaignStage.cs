using System.Globalization;

namespace Foothold.Client;

/// <summary>A battle of the campaign: its row in the table, and what the player has won there.</summary>
public sealed record CampaignStage(int Story, int Number)
{
    public CampaignStage(string story, string number)
        : this(int.Parse(story, CultureInfo.InvariantCulture), int.Parse(number, CultureInfo.InvariantCulture)) { }

    public qz_pvedata.PVEStageSpec? Row => qz_pvedata.GetStageSpec($"{Story * 1000 + Number}");

    /// <summary>None when the player never came that far.</summary>
    public Json? Progress => UserData.instance.OrNone()?.GetPveStageData(Story, Number);

    public int Stars => StarsOf(Progress);

    /// <summary>The first one always is; the others wait for the one before them.</summary>
    public bool IsOpen => Number < 2 || Progress is not null || Row is { } row && IsWon(row.need_clear_stage);

    /// <summary>All that a campaign has, in their order.</summary>
    public static IEnumerable<CampaignStage> Of(int story) =>
        Enumerable.InfiniteSequence(1, 1).Select(number => new CampaignStage(story, number)).TakeWhile(stage => stage.Row is not null);

    /// <param name="needed">The battle that has to be won first: "0" if there is none.</param>
    public static bool IsReached(string needed) => needed == "0" || IsWon(needed);

    public static bool IsWon(string key) => UserData.instance!.GetPveStageData(key) is { } won && !won["clear_yn"].Text.Contains('N');

    public static int StarsOf(Json? progress) =>
        progress is null ? 0 : CampaignTerms.Orders.Count(order => progress[order].Text.Contains('Y'));
}
