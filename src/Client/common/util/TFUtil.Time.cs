using System.Globalization;

namespace Foothold.Client;

/// <summary>Functions that every room needs: times and numbers as people read them.</summary>
public static partial class TFUtil
{
    public enum TimeUnit
    {
        AUTO,
        UNI,
        KOR,
    }

    const float LongestShown = 99 * 86400;

    public static readonly DateTime epochStart = DateTime.UnixEpoch;
    public static readonly int daybase = 86400;
    public static readonly int hourbase = 3600;
    public static readonly int minbase = 60;
    public static readonly float[] timebases = [1, 60, 3600, 86400];
    public static string[] textToDisplay = new string[4];

    /// <summary>The largest unit that counts, and the next one if it is not zero: "1d1h".</summary>
    public static string ConvertToReadablTime(float seconds)
    {
        string[] keys = ["ui_com_time_s_title", "ui_com_time_m_title", "ui_com_time_h_title", "ui_com_time_d_title"];
        for (var i = 0; i < keys.Length; i++)
            textToDisplay[i] = Lang.Get(keys[i], "{0}");
        static string Show(int unit, string value) => textToDisplay[unit].Replace("{0}", value, StringComparison.Ordinal);
        if (seconds == 0)
            return Show(0, "0");
        if (seconds >= LongestShown)
            return Show(3, "99") + "+";
        var rest = seconds;
        for (var unit = 3; unit >= 0; unit--)
        {
            var whole = (int)MathF.Floor(rest / timebases[unit]);
            if (whole > 0)
            {
                if (unit == 0)
                    return Show(0, World.Current.Language.Number(rest, "F1"));
                var next = (int)MathF.Floor(rest % timebases[unit] / timebases[unit - 1]);
                return Show(unit, $"{whole}") + (next > 0 ? Show(unit - 1, $"{next}") : "");
            }
            rest %= timebases[unit];
        }
        return "";
    }

    /// <summary>The same for keys and cards, where people read it: "2d 2h", and no tenths of a second.</summary>
    public static string ShownTime(double seconds)
    {
        if (seconds < 1)
            return Lang.Get("즉 시");
        if (seconds >= LongestShown)
            return ConvertToReadablTime((float)seconds);
        var unit = Array.FindLastIndex(timebases, length => seconds >= length);
        var whole = (int)(seconds / timebases[unit]);
        var rest = unit == 0 ? 0 : (int)(seconds % timebases[unit] / timebases[unit - 1]);
        string Part(int unit, int count) =>
            Lang.Get(
                unit switch
                {
                    0 => "ui_com_time_s_title",
                    1 => "ui_com_time_m_title",
                    2 => "ui_com_time_h_title",
                    _ => "ui_com_time_d_title",
                },
                $"{count}"
            );
        return rest > 0 ? $"{Part(unit, whole)} {Part(unit - 1, rest)}" : Part(unit, whole);
    }

    public static string HumanTimeCompact(double seconds, TimeUnit style = TimeUnit.AUTO) => ConvertToReadablTime((float)seconds);

    public static string ConvertShortFloat(float seconds) =>
        Lang.Get("ui_com_time_s_title", World.Current.Language.Number(seconds, "0.#######"));

    public static string NumberFormat(int value) => World.Current.Language.Number(value);

    public static string NumberFormat(float value) => NumberFormat((int)MathF.Floor(value));

    public static string GetHumanBytes(long bytes)
    {
        var size = Math.Abs((double)bytes);
        if (size >= 1 << 20)
            return World.Current.Language.Number((bytes >> 10) / 1024.0, "0 ") + "MB";
        return size >= 1024 ? World.Current.Language.Number(bytes / 1024.0, "0 ") + "KB" : $"{bytes} B";
    }

    /// <summary>Unix seconds of the device's own clock.</summary>
    public static double Time() => (World.Current.Clock.UtcNow.UtcDateTime - epochStart).TotalSeconds;

    public static string FromUnixtime(double seconds) =>
        TimeZoneInfo
            .ConvertTime(new DateTimeOffset(epochStart.AddSeconds(seconds)), World.Current.Clock.Source.LocalTimeZone)
            .ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
}
