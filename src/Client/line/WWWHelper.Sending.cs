using System.Globalization;

namespace Foothold.Client;

/// <summary>How a request goes out.</summary>
public sealed partial class WWWHelper
{
    /// <summary>Requests to these places carry the same fields in front as an order that waits for its turn.</summary>
    static readonly string[] pathsOfOrders = ["Shop/", "Spy/", "Game/", "User/Tutorial", "Cheatos/"];

    /// <summary>The next request lets touches through while it waits.</summary>
    public static ref bool cantouch => ref Launch.Now.letsTouch;

    /// <summary>Sent and not answered.</summary>
    static List<Attempt> waiting => Launch.Now.waiting;

    /// <summary>Grows with every login. An answer to an older one concerns nobody any more.</summary>
    static ref int generation => ref Launch.Now.logins;

    public static bool IsWaiting => waiting.Count > 0;

    /// <summary>One attempt at a request. A second one begins with everything that the first one sent.</summary>
    internal sealed record Attempt(string Url, Form Data, HttpRequestEnd Answered, bool Async, UserData.LazyNetworkEntity? Queued)
    {
        public int Generation { get; } = generation;

        /// <summary>What the player pressed for it.</summary>
        public Button? Key { get; } = (Queued is null ? World.Current.Interface.Asking : Queued.Key) as Button;

        public int RetryCount { get; init; }

        /// <summary>Nothing can be touched until it is answered. Village actions wait in their queue, so the player may go on.</summary>
        public bool Blocks { get; init; }

        /// <summary>When it was sent; the alerts show it for support.</summary>
        public string Time { get; set; } = "";
    }

    /// <summary>A new login begins: whatever is still under way belongs to nobody any more.</summary>
    public static void BeginGeneration()
    {
        generation++;
        waiting.Clear();
        instance.OrNone()?.pending.Clear();
    }

    public static void LoadingCanTouch()
    {
        Log.Debug("::LoadingCanTouch::");
        cantouch = true;
    }

    /// <summary>Whether a path begins with a slash makes no difference.</summary>
    internal static string AddressOf(string path) => $"{Talvo.ServerConfigure.GAME_SERVER_HOST}/{path.TrimStart('/')}";

    static bool BeginsLikeAnOrder(string path) =>
        Array.Exists(pathsOfOrders, start => path.TrimStart('/').StartsWith(start, StringComparison.Ordinal));

    /// <param name="answered">Gets every answer, whatever the server says.</param>
    internal static void Post(string url, Form data, HttpRequestEnd answered, bool async = true, UserData.LazyNetworkEntity? linQ = null)
    {
        var blocks = linQ is null && !cantouch && !data.MayFail;
        Send(new(url, data, answered, async, linQ) { Blocks = blocks });
    }

    static void Send(Attempt attempt)
    {
        Log.Debug($"Post() {attempt.Url}");
        var form = attempt.Data;
        attempt.Time = World.Current.Clock.UtcNow.Ticks.ToString(CultureInfo.InvariantCulture);
        Identify(form, attempt.Time);
        LogRequest(attempt.Url, form);
        if (Encode(form) is not var (body, type))
        {
            Refuse(attempt);
            return;
        }
        if (!form.MayFail)
            waiting.Add(attempt);
        ShowWaiting();

        List<(string, string)> headers = [("talvoh", CryptoUtil.PostDataHash!(body))];
        if (form.UploadPath is { } path)
            headers.Add(("__mul_talvoh__", CryptoUtil.ResponseDataHash!(path)));
        var transfers = World.Current.Transfers;
        var transfer = transfers.Post(attempt.Url, body, type, REQ_TIMEOUT_SHORT, [.. headers]);
        transfer.Done += answer => FinalizeWebReq(attempt, answer);
        if (!attempt.Async || !instance.Exists())
        {
            Log.Debug("<color=green>┖</color> RUN AS SYNC");
            transfers.WaitFor(transfer);
        }
    }

    /// <summary>Says who asks. What the caller has already said stays.</summary>
    static void Identify(Form form, string time)
    {
        form.TryAdd("cl_version", $"{client_build_version}");
        AddIfKnown(form, "account_idx", UserData.account_idx);
        AddIfKnown(form, "user_idx", UserData.user_idx);
        AddIfKnown(form, "shard_no", UserData.shard_no);
        AddIfKnown(form, "shard_no_log", UserData.shard_no_log);
        if (UserData.instance.OrNone()?.data?["user"]["sess_id"] is { Exists: true } session)
            form.TryAdd("sess_id", session.Text);
        form.TryAdd("_t", time);
    }

    static void AddIfKnown(Form form, string key, int number)
    {
        if (number > 0)
            form.TryAdd(key, number.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>None if a file that should travel along is gone.</summary>
    static (byte[] Body, string Type)? Encode(Form form)
    {
        try
        {
            return form.Encode();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A file can't be sent: {e.Message}");
            return null;
        }
    }

    /// <summary>Ends a request that can't be sent as the server would end one that it can't fulfil.</summary>
    static void Refuse(Attempt attempt)
    {
        var answer = new Res();
        answer.data["result_code"] = (int)ResultCode.ERR_NOT_FOUND;
        attempt.Answered(answer);
    }

    /// <summary>One answer doesn't take the sign away from the requests that still wait.</summary>
    static void ShowWaiting() =>
        UICommon.instance.OrNone()?.SetLoadingProgress(waiting.Count > 0, waiting.Exists(attempt => attempt.Blocks));
}
