using System.Globalization;

namespace Foothold.Client;

/// <summary>How many gift crates are left today.</summary>
public sealed partial class UserData
{
    const string admobVer = "1.0";

    /// <summary>The counters of one kind of crate, as they are kept on the disk.</summary>
    public sealed class SpecAdmobCount
    {
        /// <summary>Day of the month on which they were last set back.</summary>
        public string admob_day = "";

        /// <summary>How many are left, and films seen for the next one.</summary>
        public int admob_type;
        public int viewCount;
        public int accumulateCount;

        /// <summary>Server time until which a kind rests that is used up.</summary>
        public double resetTime;
    }

    /// <summary>By crate: what the server has counted.</summary>
    Json? adsData;

    static string AdmobKey(int admob_type) => string.Create(CultureInfo.InvariantCulture, $"admob_type_{admobVer}_{admob_type}");

    string AdmobDay => Clock.LocalNow.ToString("dd", CultureInfo.InvariantCulture);

    /// <summary>Seconds until there is something new everywhere.</summary>
    public static double LeftOfDay => World.Current.Clock.LocalNow is var now ? (now.Date.AddDays(1) - now.DateTime).TotalSeconds : 0;

    public void GetAdsServerData(Action complete) =>
        WWWHelper.Post2GameServer(
            "/Ads/List",
            new(),
            answer =>
            {
                adsData = answer.data["user_ads_progress"];
                // Another machine may have opened some
                foreach (var (type, box) in pell.SpecAdmbbBoxList.GetInfo())
                {
                    var record = GetMyAdmobCount(type);
                    record.viewCount = Math.Max(0, box.max_watch_num - adsData[type]["opened_cnt"].Int);
                    SaveAdmobCount(record, type);
                }
                complete();
            }
        );

    public SpecAdmobCount GetMyAdmobCount(int admob_type)
    {
        var stored = Json.TryParse(World.Settings.GetText(AdmobKey(admob_type)));
        if (stored is not { IsObject: true })
            return SetAdmobFirst(admob_type);
        var record = new SpecAdmobCount
        {
            admob_day = stored["admob_day"].Text,
            admob_type = admob_type,
            viewCount = stored["viewCount"].Int,
            resetTime = stored["resetTime"].Double,
        };
        if (record.admob_day != AdmobDay)
        {
            record.admob_day = AdmobDay;
            record.viewCount = pell.SpecAdmbbBoxList.GetInfo(admob_type)?.max_watch_num ?? 0;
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
            viewCount = pell.SpecAdmbbBoxList.GetInfo(admob_type)?.max_watch_num ?? 0,
        };
        SaveAdmobCount(record, admob_type);
        return record;
    }

    public void SaveAdmobCount(SpecAdmobCount record, int admob_type)
    {
        var stored = Json.NewObject();
        stored["admob_day"] = record.admob_day;
        stored["admob_type"] = record.admob_type;
        stored["viewCount"] = record.viewCount;
        stored["accumulateCount"] = record.accumulateCount;
        stored["resetTime"] = record.resetTime;
        World.Settings.SetText(AdmobKey(admob_type), stored.ToString());
    }

    /// <param name="count">By how many there are more or fewer.</param>
    public void SetAdmobViewCount(int admob_type, int count)
    {
        var record = GetMyAdmobCount(admob_type);
        record.viewCount = Math.Max(0, record.viewCount + count);
        if (record.viewCount == 0)
            record.resetTime = ServerTime() + (pell.SpecAdmbbBoxList.GetInfo(admob_type)?.refresh_time ?? 0);
        SaveAdmobCount(record, admob_type);
    }

    /// <summary>A film begins.</summary>
    public void SetAdmobAccumulateCount(int admob_type, Action complete) =>
        WWWHelper.Post2GameServer(
            "/Ads/AddWatchCount",
            new() { ["ad_id"] = admob_type, ["last_watch_hash"] = Clock.Time },
            _ => complete()
        );

    /// <summary>Kinds of crates that can be called now.</summary>
    public int CratesToCall() => pell.SpecAdmbbBoxList.GetInfo().Keys.Count(type => GetMyAdmobCount(type).viewCount > 0);
}
