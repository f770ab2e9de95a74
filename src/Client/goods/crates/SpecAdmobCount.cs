namespace Foothold.Client.pell;

/// <summary>How many gift crates of one kind are left today, as stored on this machine.</summary>
public sealed class SpecAdmobCount
{
    /// <summary>The day of the month that the count is for.</summary>
    public string admob_day = "";
    public int admob_type;

    /// <summary>How many crates are left today.</summary>
    public int viewCount;

    /// <summary>Films already watched towards the next crate. The server's count takes precedence.</summary>
    public int accumulateCount;

    /// <summary>The server time until which a used-up kind is unavailable.</summary>
    public double resetTime;

    public static SpecAdmobCount? Read(string text) =>
        Json.TryParse(text) is { IsObject: true } stored
            ? new()
            {
                admob_day = stored["admob_day"].Text,
                admob_type = stored["admob_type"].Int,
                viewCount = stored["viewCount"].Int,
                resetTime = stored["resetTime"].Double,
            }
            : null;

    public string Write()
    {
        var stored = Json.NewObject();
        stored["admob_day"] = admob_day;
        stored["admob_type"] = admob_type;
        stored["viewCount"] = viewCount;
        stored["accumulateCount"] = accumulateCount;
        stored["resetTime"] = resetTime;
        return stored.ToString();
    }
}
