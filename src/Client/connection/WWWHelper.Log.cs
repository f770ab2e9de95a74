using System.Globalization;
using System.Text.RegularExpressions;

namespace Foothold.Client;

/// <summary>One log file a day with everything that was sent and received, but without anyone's secrets.</summary>
public sealed partial class WWWHelper
{
    const string LogPrefix = "log_web_request_";
    const int LogDays = 7;

    // The Korean words for "request" and "answer" are part of the file's format
    const string RequestHeading = "------------ ▲ 요청 ";
    const string AnswerHeading = "------------ ▼ 응답 ";

    static ref string lastComplaint => ref World.Current.Of<GameState>().lastComplaint;

    [GeneratedRegex(
        """(?<=(?:^|[&"])(?:sess_id|\w*platform_user_id|push_token|applelogin_authorizationCode|applelogin_identityToken)(?:=|"\s*:\s*"))[^&"]+"""
    )]
    private static partial Regex Secret();

    /// <summary>Keeps the field names and masks the value of anything that could be used to sign in.</summary>
    public static string Mask(string text) => Secret().Replace(text, "***");

    /// <summary>Deletes old log files. Those of the last week are kept, in case there is a problem to investigate.</summary>
    void ForgetOldLogs()
    {
        var oldest = LogName(World.Clock.LocalNow.AddDays(-LogDays));
        foreach (var file in Directory.EnumerateFiles(World.Data.Path, LogPrefix + "*.log"))
            if (string.CompareOrdinal(Path.GetFileName(file), oldest) < 0)
                Try(() => File.Delete(file));
    }

    static string LogName(DateTimeOffset day) => $"{LogPrefix}{day.ToString("yyyy_MM_dd", CultureInfo.InvariantCulture)}.log";

    static void LogRequest(string url, Form form) => Append($"{RequestHeading}{url}\n{Mask(form.Text)}\n{Now()}\n");

    static void LogAnswer(string url, string text) => Append($"{AnswerHeading}{url}\n{Mask(text)}\n{Now()}\n\n\n");

    static string Now() => World.Current.Clock.LocalNow.DateTime.ToString(CultureInfo.CurrentCulture);

    static void Append(string block)
    {
        var data = World.Current.Data;
        Try(() => data.Append(data.PathTo(LogName(World.Current.Clock.LocalNow)), block));
    }

    static void Try(Action action, string trouble = "The request log can't be written")
    {
        try
        {
            action();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Once is enough: a full disk stays full for a while
            if (e.Message == lastComplaint)
                return;
            lastComplaint = e.Message;
            Log.Warning($"{trouble}: {e.Message}");
        }
    }
}
