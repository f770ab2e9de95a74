using System.Globalization;

namespace Foothold.Client;

/// <summary>A battle of the campaign: its row in the table, and what the player has won there.</summary>
public sealed record CampaignStage(int Story, int Number)
{
    /// <summary>The three orders, as records of what was won name them.</summary>
    public static readonly string[] Orders = ["mission_a", "mission_b", "mission_c"];

    public CampaignStage(string story, string number)
        : this(int.Parse(story, CultureInfo.InvariantCulture), int.Parse(number, CultureInfo.InvariantCulture)) { }

    public qz_pvedata.PVEStageSpec? Row => qz_pvedata.GetStageSpec($"{Story * 1000 + Number}");

    /// <summary>None when the player never came that far.</summary>
    public Json? Progress => UserData.instance.OrNone()?.GetPveStageData(Story, Number);

    public int Stars => StarsOf(Progress);

    /// <summary>The first one always is; the others wait for the one before them.</summary>
    public bool IsOpen => Number < 2 || Progress is not null || Row is { } row && IsWon(row.need_clear_stage);

    public static bool IsWon(string key) => UserData.instance!.GetPveStageData(key) is { } won && !won["clear_yn"].Text.Contains('N');

    public static int StarsOf(Json? progress) => progress is null ? 0 : Orders.Count(order => progress[order].Text.Contains('Y'));
}
