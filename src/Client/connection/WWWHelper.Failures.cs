using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>What can go wrong, how often a request is retried, and what the player is told in the end.</summary>
public sealed partial class WWWHelper
{
    const int AutomaticRetries = 3;

    /// <summary>The log messages for codes that somebody has to look into.</summary>
    static readonly FrozenDictionary<ResponseCode, string> complaints = new Dictionary<ResponseCode, string>
    {
        [ResponseCode.ERR_PARAM_MISSING] = "Missing parameter",
        [ResponseCode.ERR_DB] = "서버 DB 오류",
        [ResponseCode.ERR_PARAM_TYPE] = "Parameter type error",
        [ResponseCode.ERR_SERVER_PARAM] = "파라미터 값 오류",
        [ResponseCode.ERR_SERVER_CACHE] = "캐시서버 오류",
        [ResponseCode.ERR_SERVER_EX] = "Server error occurred",
        [ResponseCode.ERR_POST_HASH] = "파라미터 조작 의심",
        [ResponseCode.ERR_TOKEN] = "토큰 오류",
        [ResponseCode.ERR_BLOCK_CL_VERSION] = "해당 클라이언트 버전은 플레이 불가능",
    }.ToFrozenDictionary();

    /// <summary>A message with a single button.</summary>
    sealed class Alert(string text)
    {
        public string Text => text;
        public Action? Confirmed;
        public SceneObject? Box;

        /// <summary>
        /// The field and window that sent the request. Null if the game can't continue without the player: then the message keeps
        /// coming back until it is confirmed.
        /// </summary>
        public RequestOrigin? Origin;

        /// <summary>Whether something else has taken the message's place, or the player has left the field.</summary>
        public bool IsPast => Origin is not null && (Box is { IsDestroyed: true } || !Origin.IsOnField);
    }

    readonly List<Alert> alerts = [];

    protected override void OnFrame()
    {
        if (alerts.Count > 0)
            ShowNext();
    }

    /// <summary>
    /// Shows a message that must not be missed: the game waits until it is confirmed. If the player is reading another one, that
    /// comes first.
    /// </summary>
    public void ShowUntilConfirmed(string text, Action? ok = null) => Queue(text, ok, null);

    /// <summary>
    /// Restarts the game for a change that only shows after a new login. If the player is in a battle by now, or has given orders,
    /// these come first.
    /// </summary>
    public static void RestartAtHome() => UserData.instance!.Run(WaitAndRestart());

    static IEnumerator<Wait> WaitAndRestart()
    {
        while (!VillageMain.isReadyToPlay || !TFGrid.gridMyVill || UserData.HasOrders)
            yield return Wait.Seconds(1);
        instance!.ShowUntilConfirmed(Lang.Get("ui_popup_ios_restart_desc"), SendToLoginScene);
    }

    void Queue(string text, Action? ok, RequestOrigin? origin)
    {
        alerts.RemoveAll(static alert => alert.IsPast);
        // A refusal is shown anyway; whatever has to wait until the player has read it is added to that message
        if (alerts.Find(alert => alert.Text == text) is not { } alert)
            alerts.Add(alert = new(text) { Origin = origin });
        alert.Confirmed += ok;
        if (origin is null)
            alert.Origin = null;
        ShowNext();
    }

    void ShowNext()
    {
        alerts.RemoveAll(static alert => alert.IsPast);
        if (alerts.Count == 0 || PopUp.IsShown)
            return;
        var alert = alerts[0];
        alert.Box = PopUp.ShowAlert(
            alert.Text,
            () =>
            {
                alerts.Remove(alert);
                alert.Confirmed?.Invoke();
            }
        );
        if (alert.Origin is not null)
            return;
        // Escape closes a message that leads to nothing
        alert.Box.Require<MessageBox>().MustBeRead = alert.Confirmed is not null;
        alert.Box.Require<Canvas>().Order = Screens.Quitting;
    }

    /// <summary>
    /// Sends the same request again: three times automatically, once more if the player agrees. After that only a new login
    /// helps. Requests that can't be repeated after a login are sent whenever the player agrees, as long as the server
    /// recognises the session.
    /// </summary>
    static Json? Fail(Attempt attempt, string text, string why, ResponseCode code = ResponseCode.ERR_UNKNOWN)
    {
        Log.Warning($"{attempt.Url} failed ({attempt.RetryCount}): {why}");
        var again = attempt with { RetryCount = attempt.RetryCount + 1 };
        if (attempt.Data.MayFail)
            instance.OrNull()?.Run(SendLater(again));
        else if (attempt.RetryCount < AutomaticRetries)
            Send(again);
        else if (attempt.RetryCount == AutomaticRetries || attempt.Data.MustArrive && code != ResponseCode.ERR_TOKEN)
            instance.OrNull()?.ShowUntilConfirmed(text, () => Send(again));
        else
            instance.OrNull()?.ShowUntilConfirmed(text, SendToLoginScene);
        return null;
    }

    /// <summary>Gives the connection time to recover, a little more each time.</summary>
    static IEnumerator<Wait> SendLater(Attempt again)
    {
        if (again.RetryCount > AutomaticRetries)
        {
            Log.Warning($"Giving up on {again.Url}");
            Refuse(again);
            yield break;
        }
        yield return Wait.RealSeconds(1 << again.RetryCount);
        if (again.Generation == generation)
            Send(again);
    }

    /// <summary>The text key that explains an envelope's code.</summary>
    public static string ErrorHandler(int code)
    {
        var known = (ResponseCode)code;
        if (known == ResponseCode.OK)
            return "";
        if (complaints.TryGetValue(known, out var complaint))
            Log.Error(complaint);
        if (Enum.GetName(known) is { } name)
            return name;
        Log.Error("알 수 없는 오류 발생");
        return "ERR_UNKNOWN";
    }

    static string NameOf(int code) => Enum.GetName((ResponseCode)code) ?? $"{code}";

    public static void SendToLoginScene()
    {
        Log.Debug("로그인 화면으로 보내자");
        qz_demomanager.mode = qz_demomanager.RecordMode.STOP;
        World.Current.Scenes.LoadAsync("Intro");
    }
}
