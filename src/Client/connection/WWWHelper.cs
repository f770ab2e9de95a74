namespace Foothold.Client;

/// <summary>
/// The only way to talk to the game server. There are two ways to send a request. Immediately, while the player waits:
/// <code>
/// WWWHelper.Post2GameServer(
///     "/Clan/GetBoard",
///     new() { ClanId = clan },
///     granted: answer => Show(answer.data["board"]),
///     caller: this
/// );
/// </code>
/// Or queued, for orders that change the player's village, army or resources. They wait for each other while the player carries on:
/// <code>
/// WWWHelper.PostQueue(
///     "Clan/Create",
///     new() { ["name"] = name, PaymentType = paidWith },
///     granted: _ => Close(),
///     refused: _ => input.Focus(),
///     caller: this
/// );
/// </code>
/// That is all. The player's data is updated before any callback runs, and a refused player has already read why.
/// They may have moved on by then: <see cref="Res.Tell"/> shows a message that isn't in the way, and only an answer that
/// <see cref="Res.IsAwaited"/> should open a window.
/// Lost connections are retried automatically, then with the player's consent, and end at the login, so callers needn't handle them;
/// <see cref="Form.MustArrive"/> and <see cref="Form.MayFail"/> are for requests that matter more or less than that.
/// <para>
/// Sending is in WWWHelper.Sending.cs, reading answers in WWWHelper.Answers.cs, and what happens
/// when there is none in WWWHelper.Failures.cs.
/// </para>
/// </summary>
public sealed partial class WWWHelper : Component
{
    public const int client_build_version = 200517001;

    /// <summary>Timeouts in seconds.</summary>
    public const int REQ_TIMEOUT_SHORT = 5;
    public const int REQ_TIMEOUT_LONG = 10;

    public static WWWHelper? instance => World.The<WWWHelper>();

    public delegate void HttpRequestEnd(Res res);

    /// <summary>Sends a request immediately, whatever else is under way.</summary>
    /// <param name="url">The path: "/Clan/GetBoard".</param>
    /// <param name="granted">Runs when the server has agreed.</param>
    /// <param name="refused">Runs when the player has been told why not.</param>
    /// <param name="caller">The component that sends the request. Once it is destroyed, neither callback runs.</param>
    /// <param name="async">If false, the whole game freezes until the answer arrives.</param>
    public static void Post2GameServer(
        string url,
        Form fields,
        HttpRequestEnd? granted = null,
        HttpRequestEnd? refused = null,
        Component? caller = null,
        bool async = true
    )
    {
        var address = AddressOf(url);
        if (fields.MustArrive)
            Keep(address, fields);
        if (BeginsLikeAnOrder(url) && UserData.instance.OrNull() is { data: not null } user)
            fields = fields.AppendTo(user.CommonSetter());
        Post(
            address,
            fields,
            answer =>
            {
                if (caller is not { IsDestroyed: true })
                    (answer.IsRefused ? refused : granted)?.Invoke(answer);
            },
            async,
            caller: caller
        );
    }

    /// <summary>Queues a request behind everything the player has already ordered.</summary>
    /// <param name="apiUrl">The path: "Clan/Create".</param>
    /// <param name="granted">Runs when the server has agreed.</param>
    /// <param name="refused">Runs when the player has been told why not: use it to undo what was done in advance.</param>
    /// <param name="caller">The component that sends the request. Once it is destroyed, neither callback runs.</param>
    /// <param name="building">The building that the order is for: the answer updates or creates its record.</param>
    public static void PostQueue(
        string apiUrl,
        Form fields,
        UserData.dataComplete? granted = null,
        UserData.dataComplete? refused = null,
        Component? caller = null,
        Building? building = null
    )
    {
        Log.Debug(apiUrl);
        UserData.Enqueue(
            UserData.LazyNetworkType.CUSTOM,
            apiUrl,
            fields,
            building,
            answer =>
            {
                if (caller is not { IsDestroyed: true })
                    (answer.IsRefused ? refused : granted)?.Invoke(answer);
            },
            caller
        );
    }

    protected override void OnCreated()
    {
        CoInit();
        ForgetOldLogs();
    }

    protected override void OnDestroyed() => Log.Debug("WWWHelper has been destroyed");

    static void CoInit()
    {
        Log.Debug("---------- INIT NET -----------");
        if (!CryptoUtil.hit)
            CryptoUtil.Begin(Talvo.ServerConfigure.Link);
    }
}
