using System.Collections.Frozen;
using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// Village actions are sent to the server one at a time, in the order the player made them: each answer changes the state that the
/// next action builds on.
/// </summary>
public sealed partial class UserData
{
    /// <summary>
    /// The kinds of order. Each has its own path on the server, see <see cref="paths"/>; the path of a CUSTOM order is chosen by
    /// the caller.
    /// </summary>
    public enum LazyNetworkType
    {
        RES,
        POS,
        MOD,
        CON,
        DIG,
        DES,
        BMU,
        Ship,
        ShipArrange,
        Complete,
        UnitCheck,
        UnitSpeedup,
        ShipMake,
        ShipUpgrade,
        ShipCancel,
        TechSpeed,
        ShipComplete,
        bldCancel,
        bldUpgrade,
        CUSTOM,
    }

    static readonly FrozenDictionary<LazyNetworkType, string> paths = new Dictionary<LazyNetworkType, string>
    {
        [LazyNetworkType.RES] = "Building/Harvest_v1",
        [LazyNetworkType.POS] = "Building/Move",
        [LazyNetworkType.MOD] = "Building/Modify",
        [LazyNetworkType.CON] = "Building/Construct",
        [LazyNetworkType.DIG] = "VillObj/Collect",
        [LazyNetworkType.DES] = "Building/Destroy",
        [LazyNetworkType.BMU] = "Building/Modify",
        [LazyNetworkType.Complete] = "Building/Complete",
        [LazyNetworkType.bldCancel] = "Building/ActionCancel",
        [LazyNetworkType.bldUpgrade] = "Building/Upgrade",
        [LazyNetworkType.Ship] = "Ship",
        [LazyNetworkType.ShipArrange] = "Ship/SetArrangeV2",
        [LazyNetworkType.ShipMake] = "Ship/Make_v1",
        [LazyNetworkType.ShipUpgrade] = "ShipV2/UpgradeV2",
        [LazyNetworkType.ShipCancel] = "Ship/ActionCancel",
        [LazyNetworkType.ShipComplete] = "Ship/Complete_v1",
        [LazyNetworkType.UnitCheck] = "Unit/UpdateBarrack",
        [LazyNetworkType.UnitSpeedup] = "Unit/SpeedUp_v1",
        [LazyNetworkType.TechSpeed] = "Tech/Research",
    }.ToFrozenDictionary();

    /// <summary>One queued action.</summary>
    /// <param name="apiUrl">The path it is sent to.</param>
    /// <param name="caller">The building whose record the answer updates or creates.</param>
    /// <param name="onEnd">Called with the answer, even if it is a refusal.</param>
    public sealed record LazyNetworkEntity(LazyNetworkType type, string apiUrl, WWWHelper.Form data, Building? caller, dataComplete? onEnd)
    {
        /// <summary>
        /// The button that the player pressed for an order. It is disabled until the answer arrives, so that two presses are one
        /// order.
        /// </summary>
        internal Control? PressedButton { get; } = data.OnlyAsks ? null : World.Current.Interface.TappedControl;

        internal RequestOrigin Origin { get; init; } = new();

        /// <summary>
        /// Whether the building has to wait for the answer before its next order. Moving and clearing don't block other orders.
        /// </summary>
        internal bool BlocksBuilding => type is not (LazyNetworkType.POS or LazyNetworkType.DIG);
    }

    public static Queue<LazyNetworkEntity> lneQ => Session.Now.Of<SessionState>().lneQ;
    static ref Departure? departure => ref Session.Now.Of<SessionState>().departure;
    static ref LazyNetworkEntity? underWay => ref Session.Now.Of<SessionState>().underWay;

    /// <summary>Whether the next order can be sent, because none is waiting for its answer.</summary>
    public bool callbackGet = true;

    /// <summary>Discards everything queued or under way. Used when returning to the launch scene.</summary>
    public static void ResetQueue()
    {
        while (lneQ.TryDequeue(out var entry))
            entry.PressedButton?.EndBusy();
        departure = null;
        WWWHelper.BeginGeneration();
        if (instance.Exists())
            instance.Reopen();
    }

    /// <summary>Appends an order to the queue. For <see cref="WWWHelper.PostQueue"/> and orders with a kind of their own.</summary>
    internal static void Enqueue(
        LazyNetworkType type,
        string path,
        WWWHelper.Form fields,
        Building? caller,
        dataComplete? onEnd,
        Component? sender = null
    )
    {
        UICommon.instance.OrNull()?.Wait(InputBlock.Order, true);
        qz_tutorialmanager.tutorialWaitForNetwork = true;
        var entry = new LazyNetworkEntity(type, WWWHelper.AddressOf(path), fields, caller, onEnd) { Origin = new(sender) };
        entry.PressedButton?.BeginBusy(staysPressed: true);
        lneQ.Enqueue(entry);
    }

    /// <param name="completion">Called with the answer, even if it is a refusal.</param>
    static void Order(LazyNetworkType type, Building? building, WWWHelper.Form fields, dataComplete? completion) =>
        Enqueue(type, paths[type], fields, building, completion);

    /// <summary>The orders that the server hasn't answered yet.</summary>
    static IEnumerable<LazyNetworkEntity> Unanswered => underWay is { } first ? lneQ.Prepend(first) : lneQ;

    /// <summary>Whether any order is unanswered. Until then, the player's resources may still change.</summary>
    public static bool HasOrders => underWay is not null || lneQ.Count > 0;

    /// <summary>Whether an order for this building is still unanswered. Moving the building doesn't count.</summary>
    public static bool IsOrdered(Building building)
    {
        var bd_idx = building.infoJson?.UniqueId ?? 0;
        foreach (var order in Unanswered)
            if (order.BlocksBuilding && (order.caller == building || bd_idx > 0 && order.data.UniqueId == bd_idx))
                return true;
        return false;
    }

    /// <summary>
    /// Whether an order to this part of the server is still unanswered: until then, nothing that it changes can be relied on.
    /// </summary>
    /// <param name="counts">Which of these orders count. Without it, all of them do.</param>
    public static bool IsOrdered(string path, Predicate<WWWHelper.Form>? counts = null) =>
        Unanswered.Any(order => order.apiUrl.Contains(path, StringComparison.Ordinal) && counts?.Invoke(order.data) != false);

    /// <summary>Returns how many buildings of this kind the player has ordered that aren't in their data yet.</summary>
    internal static int CountOrdered(int kind) =>
        Unanswered.Count(order =>
            order is { type: LazyNetworkType.CON, caller.infoJson.UniqueId: <= 0 } && order.caller.infoJson.BuildingType == kind
        );

    /// <summary>Returns how many builders are needed for orders that the server hasn't answered yet.</summary>
    internal static int CountOrderedWork() =>
        Unanswered.Count(order =>
            order is { type: LazyNetworkType.CON or LazyNetworkType.bldUpgrade, caller: { infoJson: { } record, specBldInfo: { } row } }
            && record.ActionState != ActState.Building
            && order.data.PaymentType != UI_PopupUpgrade.AtOnce
            && row.costTime.At(record.Level) > 0
        );

    /// <summary>
    /// Continues once the server has answered every order, so that the player leaves with everything that they have ordered. Until
    /// then, nothing can be touched.
    /// </summary>
    /// <param name="caller">The component that wants to continue. Once it is destroyed, nothing happens any more.</param>
    /// <param name="withArmy">
    /// Whether the player relies on the army. If the server refuses soldiers or ships, they may want to change their plans, and
    /// nothing happens either. After any other refusal the player continues, once they have read it.
    /// </param>
    public static void AfterOrders(Action next, Component? caller = null, bool withArmy = false)
    {
        if (!HasOrders)
        {
            next();
            return;
        }
        departure = new(next, caller, withArmy);
        UICommon.instance.OrNull()?.Wait(InputBlock.Departure, true);
    }

    /// <summary>What the player is about to do once all orders are answered.</summary>
    sealed record Departure(Action Next, Component? Caller, bool WithArmy)
    {
        static readonly string[] armyPaths = ["/UnitDeck/", "/Ship/", "/ShipV2/", "/Tech/"];

        readonly Control? tapped = World.Current.Interface.TappedControl;

        public bool DependsOn(LazyNetworkEntity order) =>
            WithArmy && Array.Exists(armyPaths, path => order.apiUrl.Contains(path, StringComparison.Ordinal));

        public void Begin()
        {
            if (Caller is not { IsDestroyed: true })
                World.Current.Interface.OnBehalfOf(tapped, Next);
        }
    }

    /// <summary>Called when the server has refused an order.</summary>
    internal static void HandleRefusal(LazyNetworkEntity order)
    {
        if (departure?.DependsOn(order) != true)
            return;
        departure = null;
        UICommon.instance.OrNull()?.Wait(InputBlock.Departure, false);
    }

    /// <summary>Forgets what the player wanted to do once all orders are answered.</summary>
    internal static void CancelDeparture() => departure = null;

    static void Depart()
    {
        if (departure is not { } next)
            return;
        UICommon.instance.OrNull()?.Wait(InputBlock.Departure, false);
        // Players first read why an order was refused
        if (PopUp.IsShown)
            return;
        departure = null;
        next.Begin();
    }

    /// <summary>The fields that all village actions have in common.</summary>
    public WWWHelper.Form CommonSetter()
    {
        var user = data!.User;
        var form = new WWWHelper.Form
        {
            SessionId = user.SessionId,
            ["seq"] = user["seq"].Text,
            ["cl_server_time"] = ServerTime().ToString("G15", CultureInfo.InvariantCulture),
            ["seq_hash"] = "test",
        };
        for (var i = 0; i < 4; i++)
            form[$"_capa_res_{i}"] = Res.maxCapacity[i].ToString("G7", CultureInfo.InvariantCulture);
        return form;
    }

    protected override void OnPhysicsStep() => Pump();

    /// <summary>
    /// Sends orders while time is slowed or paused: there are too few physics steps then, and the tutorial is waiting for the
    /// answers.
    /// </summary>
    protected override void OnFrame()
    {
        if (Clock.Scale < 1)
            Pump();
    }

    void Pump()
    {
        if (!HasOrders)
            Depart();
        if (lneQ.Count == 0 || !callbackGet || data is null)
            return;
        callbackGet = false;
        var entry = underWay = lneQ.Dequeue();
        Log.Debug($"&& QUEUE MESSAGES SENT && {entry.type}");
        try
        {
            if (
                entry.type is LazyNetworkType.ShipArrange or LazyNetworkType.ShipComplete
                && GetExTypeBuildingSc(SpecBuilding.exType.HAR)?.infoJson is { } navalBase
            )
                entry.data["naval_bd_idx"] = navalBase.UniqueId;
            WWWHelper.Post(entry.apiUrl, entry.data.AppendTo(CommonSetter()), _ => Reopen(), linQ: entry);
        }
        catch (Exception e)
        {
            Log.Error($"The order {entry.apiUrl} could not be sent and is dropped", e);
            UICommon.instance.OrNull()?.SetLoadingProgress(false, false);
            qz_tutorialmanager.tutorialWaitForNetwork = false;
            Reopen();
        }
    }

    void Reopen()
    {
        underWay?.PressedButton?.EndBusy();
        underWay = null;
        callbackGet = true;
    }
}
