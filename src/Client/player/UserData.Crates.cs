using System.Globalization;
using Foothold.Client.pell;

namespace Foothold.Client;

/// <summary>How many gift crates are left today.</summary>
public sealed partial class UserData
{
    const string admobVer = "1.0";

    /// <summary>The server's counts for each kind of crate.</summary>
    Json? adsData;

    static string AdmobKey(int admob_type) => string.Create(CultureInfo.InvariantCulture, $"admob_type_{admobVer}_{admob_type}");

    string AdmobDay => Clock.LocalNow.ToString("dd", CultureInfo.InvariantCulture);

    static int MaxCrates(int admob_type) => SpecAdmbbBoxList.GetInfo(admob_type)?.max_watch_num ?? 0;

    /// <summary>The server time of the player's next midnight. Then there are new crates.</summary>
    public static double Midnight
    {
        get
        {
            var clock = World.Current.Clock;
            var left = clock.Source.LocalTimeZone.UntilMidnight(clock.UtcNow);
            return ServerTime() + left.TotalSeconds;
        }
    }

    public void GetAdsServerData(Action complete) =>
        WWWHelper.Post2GameServer(
            "/Ads/List",
            new(),
            answer =>
            {
                UpdateCrates(answer.data["user_ads_progress"]);
                complete();
            }
        );

    /// <summary>Updates the counts: some crates may have been opened on another machine.</summary>
    void UpdateCrates(Json counted)
    {
        adsData = counted;
        foreach (var (type, box) in SpecAdmbbBoxList.GetInfo())
        {
            var record = GetMyAdmobCount(type);
            record.viewCount = Math.Max(0, box.max_watch_num - counted[type]["opened_cnt"].Int);
            SaveAdmobCount(record, type);
        }
    }

    /// <summary>How many crates of a kind are left. On a new day, all of them are available again.</summary>
    public SpecAdmobCount GetMyAdmobCount(int admob_type)
    {
        if (SpecAdmobCount.Read(World.Settings.GetText(AdmobKey(admob_type))) is not { } record)
            return SetAdmobFirst(admob_type);
        if (record.admob_day != AdmobDay)
        {
            record.admob_day = AdmobDay;
            record.viewCount = MaxCrates(admob_type);
            SaveAdmobCount(record, admob_type);
        }
        record.accumulateCount = adsData?[admob_type]["watch_cnt"].Int ?? 0;
        return record;
    }

    public SpecAdmobCount SetAdmobFirst(int admob_type)
    {
        var record = new SpecAdmobCount
        {
            admob_day = AdmobDay,
            admob_type = admob_type,
            viewCount = MaxCrates(admob_type),
        };
        SaveAdmobCount(record, admob_type);
        return record;
    }

    public void SaveAdmobCount(SpecAdmobCount record, int admob_type) => World.Settings.SetText(AdmobKey(admob_type), record.Write());

    /// <param name="count">The change: positive for more, negative for fewer.</param>
    public void SetAdmobViewCount(int admob_type, int count)
    {
        var record = GetMyAdmobCount(admob_type);
        record.viewCount = Math.Max(0, record.viewCount + count);
        if (record.viewCount == 0)
            record.resetTime = ServerTime() + (SpecAdmbbBoxList.GetInfo(admob_type)?.refresh_time ?? 0);
        SaveAdmobCount(record, admob_type);
    }

    /// <summary>Tells the server that the film before a crate begins.</summary>
    public void SetAdmobAccumulateCount(int admob_type, Action complete) =>
        WWWHelper.Post2GameServer(
            "/Ads/AddWatchCount",
            new() { ["ad_id"] = admob_type, ["last_watch_hash"] = Clock.Time },
            _ => complete()
        );

    /// <summary>How many kinds of crate can be ordered now.</summary>
    public int CratesToCall() => SpecAdmbbBoxList.GetInfo().Keys.Count(type => GetMyAdmobCount(type).viewCount > 0);
}
