namespace Foothold.Rules;

/// <summary>What raids cost and bring.</summary>
public static class RaidRules
{
    /// <summary>Gold for one search, by level of the command centre.</summary>
    // csharpier-ignore
    public static readonly int[] SearchPrices =
    [
        0, 30, 30, 40, 80, 120, 150, 180, 220, 330, 430, 470, 530, 620, 800, 880, 1080, 1250, 1420, 1500, 1600,
    ];

    /// <summary>How long a raid's report and its recording are kept.</summary>
    public const int ReportSeconds = 30 * 86400;

    /// <summary>How many parts each star brings. Later levels of soldiers take many more.</summary>
    public static int PartsOfStar(int centre) => Math.Max(5 + centre / 2, centre * centre * centre / 160);
}
