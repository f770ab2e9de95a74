namespace Foothold.Client;

/// <summary>
/// The only way to the game server. Whoever wants something asks in one of two ways. Now, while the player waits:
/// <code>
/// WWWHelper.Post2GameServer(
///     "/Clan/GetBoard",
///     new() { ["clan_idx"] = clan },
///     granted: answer => Show(answer.data["board"]),
///     asker: this
/// );
/// </code>
/// Or in turn, for orders that change his village, his army or his purse. They wait for each other, and he plays on:
/// <code>
/// WWWHelper.PostQueue(
///     "Clan/Create",
///     new() { ["name"] = name, ["is_cash"] = paidWith },
///     granted: _ => Close(),
///     refused: _ => input.Focus(),
///     asker: this
/// );
/// </code>
/// That is all. What the answer says about the player stands in his tree before anybody sees it. Whoever is refused has read why.
/// A lost line is tried again by itself, then with the player's consent, and ends at the login, so nobody has to care for it;
/// <see cref="Form.MustArrive"/> and <see cref="Form.MayFail"/> are for what is worth more or less than that.
/// <para>
/// How a request goes out stands in WWWHelper.Sending.cs, how its answer is read in WWWHelper.Answers.cs, and what happens
/// when there is none in WWWHelper.Failures.cs.
/// </para>
/// </summary>
public sealed partial class WWWHelper : Component
{
    public const int client_build_version = 200517001;

    /// <summary>In seconds.</summary>
    public const int REQ_TIMEOUT_SHORT = 5;
    public const int REQ_TIMEOUT_LONG = 10;

    public static WWWHelper? instance => World.The<WWWHelper>();

    public delegate void HttpRequestEnd(Res res);

    /// <summary>Asks at once, whatever else is under way.</summary>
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
        var address = AddressOf(url);
        if (fields.MustArrive)
            Keep(address, fields);
        if (BeginsLikeAnOrder(url) && UserData.instance.OrNone() is { data: not null } user)
            fields = fields.Behind(user.CommonSetter());
        Post(
            address,
            fields,
            answer =>
            {
                if (asker is not { IsDestroyed: true })
                    (answer.IsRefused ? refused : granted)?.Invoke(answer);
            },
            async
        );
    }

    /// <summary>Asks in turn: after everything that the player has ordered before.</summary>
    /// <param name="apiUrl">The path: "Clan/Create".</param>
    /// <param name="granted">Runs when the server has agreed.</param>
    /// <param name="refused">Runs when the player has been told why not: for giving back what was taken.</param>
    /// <param name="asker">Who asks. Once it is gone, neither runs.</param>
    /// <param name="building">Whose order this is: its record is the one that the answer changes or brings.</param>
    public static void PostQueue(
        string apiUrl,
        Form fields,
        UserData.dataComplete? granted = null,
        UserData.dataComplete? refused = null,
        Component? asker = null,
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
                if (asker is not { IsDestroyed: true })
                    (answer.IsRefused ? refused : granted)?.Invoke(answer);
            }
        );
    }

    protected override void OnCreated()
    {
        CoInit();
        ForgetOldLogs();
    }

    protected override void OnDestroyed() => Log.Debug("WWWHelper is gone");

    static void CoInit()
    {
        Log.Debug("---------- INIT NET -----------");
        if (!CryptoUtil.hit)
            CryptoUtil.Begin(Talvo.ServerConfigure.Link);
    }
}
