using System.Globalization;

namespace Foothold.Client;

/// <summary>How a request goes out.</summary>
public sealed partial class WWWHelper
{
    sealed class GameState
    {
        public bool cantouch;
        public readonly List<Attempt> waiting = [];
        public int generation;
        public int receivedBytes;
        public string lastComplaint = "";
    }

    /// <summary>Requests to these paths start with the same fields as a queued order.</summary>
    static readonly string[] pathsOfOrders = ["Shop/", "Spy/", "Game/", "User/ChangeNick", "User/Tutorial", "Cheatos/"];

    /// <summary>Whether the player can touch the screen while the next request waits.</summary>
    public static ref bool cantouch => ref World.Current.Of<GameState>().cantouch;

    /// <summary>The requests that were sent but not yet answered.</summary>
    static List<Attempt> waiting => World.Current.Of<GameState>().waiting;

    /// <summary>Increases with every login. Answers to requests from before it are ignored.</summary>
    static ref int generation => ref World.Current.Of<GameState>().generation;

    public static bool IsWaiting => waiting.Count > 0;

    /// <summary>Whether nothing can be touched until a request is answered.</summary>
    public static bool BlocksTouches => waiting.Exists(attempt => attempt.Blocks);

    /// <summary>One attempt at a request. A retry starts with everything the first one sent.</summary>
    internal sealed record Attempt(string Url, Form Data, HttpRequestEnd Answered, bool Async, UserData.LazyNetworkEntity? Queued)
    {
        public int Generation { get; } = generation;

        /// <summary>The clock's real time when the request was first sent.</summary>
        public double FirstSent { get; } = World.Current.Clock.RealTime;

        /// <summary>The button that the player pressed to send the request.</summary>
        public Button? Button { get; } = (Queued is null ? World.Current.Interface.TappedControl : Queued.PressedButton) as Button;

        public required RequestOrigin Origin { get; init; }

        public int RetryCount { get; init; }

        /// <summary>
        /// Whether the request blocks all touches until it is answered. Village actions wait in their own queue, so the player
        /// may carry on.
        /// </summary>
        public bool Blocks { get; init; }

        /// <summary>When the request was sent; the alerts show this for support.</summary>
        public string Time { get; set; } = "";
    }

    /// <summary>Begins a new login: requests still under way are ignored from now on.</summary>
    public static void BeginGeneration()
    {
        generation++;
        waiting.Clear();
        instance.OrNull()?.alerts.Clear();
    }

    /// <summary>Returns the address of a path. A leading slash makes no difference.</summary>
    internal static string AddressOf(string path) => $"{Talvo.ServerConfigure.GAME_SERVER_HOST}/{path.TrimStart('/')}";

    static bool BeginsLikeAnOrder(string path) =>
        Array.Exists(pathsOfOrders, start => path.TrimStart('/').StartsWith(start, StringComparison.Ordinal));

    /// <param name="answered">Called with every answer, refusals included.</param>
    internal static void Post(
        string url,
        Form data,
        HttpRequestEnd answered,
        bool async = true,
        UserData.LazyNetworkEntity? linQ = null,
        Component? caller = null
    )
    {
        var blocks = linQ is null && !cantouch && !data.MayFail;
        Send(new(url, data, answered, async, linQ) { Blocks = blocks, Origin = linQ?.Origin ?? new(caller) });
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
        WaitForWebReq(attempt, World.Current.Transfers.Post(attempt.Url, body, type, REQ_TIMEOUT_SHORT, [.. headers]));
    }

    /// <summary>Handles the answer when it arrives. If the request isn't asynchronous, the game stands still until then.</summary>
    static void WaitForWebReq(Attempt attempt, Transfer transfer)
    {
        transfer.Done += answer => FinalizeWebReq(attempt, answer);
        if (attempt.Async && instance.Exists())
            return;
        Log.Debug("<color=green>┖</color> RUN AS SYNC");
        World.Current.Transfers.WaitFor(transfer);
    }

    /// <summary>Adds the player's identity. Fields set by the caller are kept.</summary>
    static void Identify(Form form, string time)
    {
        form.TryAdd("cl_version", $"{client_build_version}");
        AddIfKnown(form, "account_idx", UserData.account_idx);
        AddIfKnown(form, "user_idx", UserData.user_idx);
        AddIfKnown(form, "shard_no", UserData.shard_no);
        AddIfKnown(form, "shard_no_log", UserData.shard_no_log);
        if (UserData.instance.OrNull()?.data?.User is { } user && user.Has("sess_id"))
            form.TryAdd("sess_id", user.SessionId);
        form.TryAdd("_t", time);
    }

    static void AddIfKnown(Form form, string key, int number)
    {
        if (number > 0)
            form.TryAdd(key, number.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Returns what to send for a form; null if a file that belongs to it is gone.</summary>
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

    /// <summary>Answers a request that can't be sent the way the server would refuse it.</summary>
    static void Refuse(Attempt attempt)
    {
        var answer = new Res();
        answer.data.ResultCode = (int)ResultCode.ERR_NOT_FOUND;
        attempt.Answered(answer);
    }

    /// <summary>Shows the waiting sign as long as any request is waiting for its answer, or for its turn to be sent.</summary>
    static void ShowWaiting() => UICommon.instance.OrNull()?.SetLoadingProgress(IsWaiting || UserData.lneQ.Count > 0, BlocksTouches);
}
