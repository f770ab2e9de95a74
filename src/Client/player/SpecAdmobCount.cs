namespace Foothold.Client.pell;

/// <summary>How many gift crates of one kind are left today, as it is kept on this machine.</summary>
public sealed class SpecAdmobCount
{
    /// <summary>Day of the month for which it counts.</summary>
    public string admob_day = "";
    public int admob_type;

    /// <summary>Crates that are left.</summary>
    public int viewCount;

    /// <summary>Films seen for the next one. The server knows it better than this machine.</summary>
    public int accumulateCount;

    /// <summary>Server time until which a kind rests that is used up.</summary>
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
