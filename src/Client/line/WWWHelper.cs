using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// The only way to the game server. Whoever wants something asks in one of two ways. Now, while the player waits:
/// <code>
/// WWWHelper.Post2GameServer("/Clan/GetBoard", new() { ["clan_idx"] = clan }, answer => Show(answer.data["board"]), asker: this);
/// </code>
/// Or in turn, for orders that change his village, his army or his purse. They wait for each other, and he plays on:
/// <code>
/// WWWHelper.PostQueue("Clan/Create", new() { ["name"] = name, ["is_cash"] =
/// paidWith }, _ => Close(), refused: _ => input.Focus(), asker: this);
/// </code>
/// That is all. What the answer says about the player stands in his tree before anybody sees it. Whoever is refused has read why.
/// A lost line is tried again by itself, then with the player's consent, and ends at the login, so nobody has to care for it;
/// <see cref="Form.MustArrive"/> and <see cref="Form.MayFail"/> are for what is worth more or less than that.
/// </summary>
public sealed partial class WWWHelper : Component
{
    public delegate void HttpRequestEnd(Res res);

    public enum ErrorAction
    {
        NULL,
        POP,
        RESTART,
        QUIT,
        QUIT_FORCE,
        SET_ABUSER,
    }

    public const int client_build_version = 200517001;
    public const int REQ_TIMEOUT_SHORT = 5;
    public const int REQ_TIMEOUT_LONG = 10;
    public const string ResStrFormat = "    RESPONSE CODE: {0}, MSG: {1}, DEBUGMSG: {2}, ERRORACTION: {3},\n        DATA: {4}";
    const int LoggedWhole = 2000;

    public static WWWHelper? instance;

    /// <summary>The next request lets touches through while it waits.</summary>
    public static bool cantouch;
    public static int receivedBytes;

    /// <summary>An answer, as every callback gets it.</summary>
    public sealed class Res
    {
        public int code;
        public string msg = "";
        public string debugMsg = "";
        public Json data = Json.NewObject();
        public ErrorAction errorAction;

        /// <summary>The server understood, and said no. It has told the player why; what was wished for didn't happen.</summary>
        public bool IsRefused => data["result_code"].Int >= (int)ResultCode.ERR_ACT_STATE;

        /// <summary>
        /// Goes on when the player has read what the server says. Without this,
        /// whatever closes the windows closes its words, too.
        /// </summary>
        public void Explain(PopUp.OnCompleteDeleNoParams goOn) =>
            PopUp.ShowAlert(Lang.Get(msg is "" or "OK" ? nameof(ResponseCode.ERR_UNKNOWN) : msg), goOn);

        public override string ToString() =>
            string.Format(CultureInfo.InvariantCulture, ResStrFormat, NameOf(code), msg, debugMsg, errorAction, data);
    }

    /// <summary>One attempt at a request. A second one begins with everything that the first one sent.</summary>
    sealed record Attempt(string Url, Form Data, HttpRequestEnd Answered, bool Async, UserData.LazyNetworkEntity? Queued)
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

    static int generation;

    /// <summary>Sent and not answered.</summary>
    static readonly List<Attempt> waiting = [];
    public static bool IsWaiting => waiting.Count > 0;

    /// <summary>A new login begins: whatever is still under way belongs to nobody any more.</summary>
    public static void BeginGeneration()
    {
        generation++;
        waiting.Clear();
        instance.OrNone()?.pending.Clear();
    }

    protected override void OnCreated()
    {
        instance = this;
        Run(CoInit());
        ForgetOldLogs();
    }

    protected override void OnDestroyed()
    {
        Log.Debug("WWWHelper is gone");
        if (instance == this)
            instance = null;
    }

    static IEnumerator<Wait> CoInit()
    {
        Log.Debug("---------- INIT NET -----------");
        if (!CryptoUtil.hit)
        {
            var link = Talvo.ServerConfigure.Link;
            CryptoUtil.secretKey = link.DataPassphrase;
            CryptoUtil.postReqHashKey = link.RequestSuffix;
            CryptoUtil.resHashKey = link.AnswerSuffix;
            CryptoUtil.hit = true;
            CryptoUtil.PostDataHash = bytes =>
                CryptoUtil.hit
                    ? Cipher.Sha1(System.Text.Encoding.UTF8.GetString(bytes) + CryptoUtil.postReqHashKey)
                    : CryptoUtil.Refuse("PC");
            CryptoUtil.ResponseDataHash = text => CryptoUtil.hit ? Cipher.Sha1(text + CryptoUtil.resHashKey) : CryptoUtil.Refuse("RC");
        }
        yield return Wait.Frame;
    }

    public static void LoadingCanTouch()
    {
        Log.Debug("::LoadingCanTouch::");
        cantouch = true;
    }

    public static void LogTransferredSize(int curBytes) => receivedBytes += curBytes;

    /// <summary>Asks at once, whatever else is under way. See <see cref="WWWHelper"/>.</summary>
    /// <param name="url">The path: "/Clan/GetBoard".</param>
    /// <param name="granted">Runs when the server has agreed.</param>
    /// <param name="refused">Runs when the player has been told why not.</param>
    /// <param name="asker">Who asks. Once it is gone, neither runs.</param>
    /// <param name="async">Otherwise the whole game stands still until the answer is there.</param>
    public static void Post2GameServer(
        string url,
        Form fields,
        HttpRequestEnd? granted = null,
        HttpRequestEnd? refused = null,
        Component? asker = null,
        bool async = true
    )
    {
        if (fields.MustArrive)
            Keep(AddressOf(url), fields);
        var isCounted = Array.Exists(counted, path => url.StartsWith(path, StringComparison.Ordinal));
        Post(
            AddressOf(url),
            isCounted && UserData.instance.OrNone() is { data: not null } user ? fields.Behind(user.CommonSetter()) : fields,
            answer =>
            {
                if (asker is not { IsDestroyed: true })
                    (answer.IsRefused ? refused : granted)?.Invoke(answer);
            },
            async
        );
    }

    /// <summary>What is asked there begins with the same fields as an order that waits for its turn.</summary>
    static readonly string[] counted = ["/Shop/", "/Spy/", "/Game/", "/User/Tutorial", "/Cheatos/"];

    internal static string AddressOf(string path) => $"{Talvo.ServerConfigure.GAME_SERVER_HOST}/{path.TrimStart('/')}";

    /// <param name="answered">Gets every answer, whatever the server says.</param>
    internal static void Post(string url, Form data, HttpRequestEnd answered, bool async = true, UserData.LazyNetworkEntity? linQ = null) =>
        Send(new(url, data, answered, async, linQ) { Blocks = linQ is null && !cantouch && !data.MayFail });

    static void Send(Attempt attempt)
    {
        Log.Debug($"Post() {attempt.Url}");
        var form = attempt.Data;
        var transfers = World.Current.Transfers;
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
        var transfer = transfers.Post(attempt.Url, body, type, REQ_TIMEOUT_SHORT, [.. headers]);
        transfer.Done += answer => FinalizeWebReq(attempt, answer);
        if (!attempt.Async || !instance.Exists())
        {
            Log.Debug("<color=green>┖</color> RUN AS SYNC");
            transfers.WaitFor(transfer);
        }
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

    /// <summary>Who asks. What the caller has already said stays.</summary>
    static void Identify(Form form, string time)
    {
        form.TryAdd("cl_version", $"{client_build_version}");
        foreach (
            var (key, value) in ((string, int)[])
                [
                    ("account_idx", UserData.account_idx),
                    ("user_idx", UserData.user_idx),
                    ("shard_no", UserData.shard_no),
                    ("shard_no_log", UserData.shard_no_log),
                ]
        )
            if (value > 0)
                form.TryAdd(key, value.ToString(CultureInfo.InvariantCulture));
        if (UserData.instance.OrNone()?.data?["user"]["sess_id"] is { Exists: true } session)
            form.TryAdd("sess_id", session.Text);
        form.TryAdd("_t", time);
    }

    static void FinalizeWebReq(Attempt attempt, Transfer answer)
    {
        waiting.RemoveAll(other => ReferenceEquals(other, attempt));
        ShowWaiting();
        cantouch = false;
        if (attempt.Generation != generation)
            return;
        if (Check(attempt, answer) is not { } envelope)
            return;
        if (attempt.Data.MustArrive)
            ForgetUnsent();
        var res = new Res
        {
            code = 1,
            data = envelope["data"],
            msg = envelope["msg"].Text,
            debugMsg = envelope["debugMsg"].Text,
            errorAction = (ErrorAction)envelope["error"]["action"].Int,
        };
        var result = res.data["result_code"].Int;
        if (result > 399)
        {
            Log.Warning($"result_code Error server message: {res.msg}");
            if (!attempt.Data.MayFail)
                attempt.Key.OrNone()?.Deny();
            // Whoever is busy reads it in passing
            if (!attempt.Data.MayFail)
                UserData.ResultHasErrorCode(result, res.msg);
            else if (res.msg is not ("" or "OK"))
                UI_VillageMenu.SayOverWindows(Lang.Get(res.msg));
        }
        qz_tutorialmanager.tutorialWaitForNetwork = false;
        if (res.data.Has("server_time"))
            UserData.SetServerTime(res.data["server_time"].Double);
        // Neither may keep the queue closed. A login is taken over by whoever signs in
        if (UserData.instance.OrNone() is { data: not null } user)
            Guard("An answer could not be merged", () => user.ResponseHandler(res.data, attempt.Queued?.caller.OrNone()));
        if (attempt.Queued is { } entry)
            Guard("The end of an action failed", () => entry.onEnd?.Invoke(res));
        attempt.Answered(res);
        if (qz_tutorialmanager.instance.Exists())
            qz_tutorialmanager.instance.fdtr?.Invoke();
    }

    static void Guard(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error(what, e);
        }
    }
}
