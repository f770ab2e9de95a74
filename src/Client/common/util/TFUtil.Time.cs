namespace Foothold.Client;

/// <summary>
/// Utilities that every part of the game needs: times and numbers formatted for people. A duration is written with
/// <see cref="ShownTime"/>, the age of something with <see cref="Ago"/>, and a fraction of a second with <see cref="ConvertShortFloat"/>.
/// </summary>
public static partial class TFUtil
{
    sealed class GameState
    {
        public string[] textToDisplay = new string[timeNames.Length];
    }

    public enum TimeUnit
    {
        AUTO,
        UNI,
        KOR,
    }

    public static readonly DateTime epochStart = DateTime.UnixEpoch;
    public static readonly int daybase = 86400;
    public static readonly int hourbase = 3600;
    public static readonly int minbase = 60;

    const int Days = 3;

    /// <summary>The length of a second, a minute, an hour and a day, in seconds.</summary>
    public static readonly float[] timebases = [1, minbase, hourbase, daybase];

    /// <summary>The text keys of a second, a minute, an hour and a day.</summary>
    internal static readonly string[] timeNames =
    [
        "ui_com_time_s_title",
        "ui_com_time_m_title",
        "ui_com_time_h_title",
        "ui_com_time_d_title",
    ];

    /// <summary>The text written last for each unit, with "{0}" for the number.</summary>
    public static ref string[] textToDisplay => ref World.Current.Of<GameState>().textToDisplay;

    /// <summary>The seconds from which a time is only shown as "99d+".</summary>
    public static readonly float longestShown = 99 * daybase;

    /// <summary>
    /// Returns a time in its largest non-zero unit, and in the next one if that isn't zero: "1d1h". On the screen, ShownTime is easier
    /// to read.
    /// </summary>
    public static string ConvertToReadablTime(float seconds)
    {
        for (var unit = 0; unit < timeNames.Length; unit++)
            textToDisplay[unit] = Lang.Get(timeNames[unit], "{0}");
        if (seconds == 0)
            return Write(0, "0");
        if (seconds >= longestShown)
            return Write(Days, "99") + "+";
        var (largest, whole, next) = Split(seconds);
        if (largest < 0)
            return "";
        if (largest == 0)
            return Write(0, World.Current.Language.Number(seconds, "F1"));
        return Write(largest, $"{whole}") + (next > 0 ? Write(largest - 1, $"{next}") : "");

        static string Write(int unit, string count) => textToDisplay[unit].Replace("{0}", count, StringComparison.Ordinal);
    }

    /// <summary>Returns a time as players read it: "2d 2h", and no tenths of a second.</summary>
    public static string ShownTime(double seconds)
    {
        if (seconds < 1)
            return Lang.Get("즉 시");
        if (seconds >= longestShown)
            return ConvertToReadablTime((float)seconds);
        var (largest, whole, next) = Split(seconds);
        var text = Lang.Get(timeNames[largest], $"{whole}");
        return next > 0 ? $"{text} {Lang.Get(timeNames[largest - 1], $"{next}")}" : text;
    }

    /// <summary>Says how long ago something happened: "10s ago".</summary>
    public static string Ago(double seconds) => Lang.Get("ui_pvp_log_event_time", ShownTime(seconds));

    /// <summary>Returns the largest unit that applies, how many of it, and how many of the next one remain.</summary>
    static (int Largest, int Whole, int Next) Split(double seconds)
    {
        var unit = Array.FindLastIndex(timebases, length => seconds >= length);
        if (unit <= 0)
            return (unit, (int)seconds, 0);
        return (unit, (int)(seconds / timebases[unit]), (int)(seconds % timebases[unit] / timebases[unit - 1]));
    }

    /// <summary>Returns seconds with their fraction: "1.5s".</summary>
    public static string ConvertShortFloat(float seconds) =>
        Lang.Get("ui_com_time_s_title", World.Current.Language.Number(seconds, "0.#######"));

    public static string NumberFormat(long value) => World.Current.Language.Number(value);

    public static string NumberFormat(float value) => NumberFormat((int)MathF.Floor(value));

    /// <summary>
    /// Returns a count out of all that are possible, wanted or allowed: "3 / 5". It stays in one piece among words that are read from
    /// right to left.
    /// </summary>
    public static string OutOf(long count, long all) => Markup.Escape($"{NumberFormat(count)} / {NumberFormat(all)}");

    public static string GetHumanBytes(long bytes)
    {
        var size = Math.Abs((double)bytes);
        if (size >= 1 << 20)
            return World.Current.Language.Number((bytes >> 10) / 1024.0, "0 ") + "MB";
        return size >= 1024 ? World.Current.Language.Number(bytes / 1024.0, "0 ") + "KB" : $"{bytes} B";
    }

    /// <summary>Returns the time of the device's own clock, in Unix seconds.</summary>
    public static double Time() => (World.Current.Clock.UtcNow.UtcDateTime - epochStart).TotalSeconds;
}
