using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// Village actions go to the server one at a time and in the order in which the player made them: each answer changes the
/// state that the next action builds on.
/// </summary>
public sealed partial class UserData
{
    public enum LazyNetworkType
    {
        RES, POS, MOD, CON, DIG, DES, BMU, Ship, ShipArrange, Complete, UnitCheck, UnitSpeedup, ShipMake, ShipUpgrade, ShipCancel, TechSpeed, ShipComplete, bldCancel, bldUpgrade, CUSTOM,
    }

    /// <summary>One action that waits for its turn.</summary>
    public sealed class LazyNetworkEntity
    {
        public bool isEnd, forceSync;
        public Json data = Json.NewObject();
        public LazyNetworkType type;
        public dataComplete? onEnd;
        /// <summary>The building whose record the answer changes or brings.</summary>
        public Building? caller;
        public string apiUrl = "";
        /// <summary>What the player pressed. It rests until the answer is there, so two presses are one order.</summary>
        internal Control? Key;
    }

    const string Action = "act_state act_start act_end act_spec_id act_lv act_cnt cost_time_unit res_upd_time res_hold holding_unit_id holding_units";
    const string Modify = "bd_idx cost_res_0 cost_res_1 cost_res_2 cost_res_3 cost_cash exp spec_bld_id bld_lv pos_x pos_z " + Action;

    /// <summary>Path and fields of each kind; "a>b" sends a under the name b, "a=" sends an empty text when a is missing.</summary>
    static readonly Dictionary<LazyNetworkType, (string Path, string[] Fields)> kinds = new()
    {
        [LazyNetworkType.RES] = Kind("/Building/Harvest_v1", "bd_idx gain_res_0 gain_res_1 gain_res_2 gain_res_3 gain_cash exp res_upd_time res_hold"),
        [LazyNetworkType.POS] = Kind("/Building/Move", "bd_idx pos_x= pos_z="),
        [LazyNetworkType.MOD] = Kind("/Building/Modify", Modify),
        [LazyNetworkType.CON] = Kind("/Building/Construct", "is_cash spec_bld_id pos_x pos_z"),
        [LazyNetworkType.DIG] = Kind("/VillObj/Collect", "bd_idx gain_res_0 gain_res_1 gain_res_2 gain_res_3 gain_cash exp pos_x pos_z is_cash"),
        [LazyNetworkType.DES] = Kind("/Building/Destroy", "bd_idx refund_res_0= refund_res_1= refund_res_2= refund_res_3= refund_cash= exp"),
        [LazyNetworkType.BMU] = Kind("/Building/Modify", Modify),
        [LazyNetworkType.Ship] = Kind("/Ship/", "cost_res_0 cost_res_1 cost_res_2 cost_res_3 cost_cash exp spec_ship_id ship_lv act_state act_start act_end act_lv"),
        [LazyNetworkType.ShipArrange] = Kind("/Ship/SetArrangeV2", "spec_ship_id slot"),
        [LazyNetworkType.Complete] = Kind("/Building/Complete", "bd_idx is_cash exp"),
        [LazyNetworkType.UnitCheck] = Kind("/Unit/UpdateBarrack", "bd_idx"),
        [LazyNetworkType.UnitSpeedup] = Kind("/Unit/SpeedUp_v1", "bd_idx>bd_idx_list cost_cash>is_cash"),
        [LazyNetworkType.ShipMake] = Kind("/Ship/Make_v1", "bd_idx spec_ship_id is_cash"),
        [LazyNetworkType.ShipUpgrade] = Kind("/ShipV2/UpgradeV2", "spec_ship_id is_cash"),
        [LazyNetworkType.ShipCancel] = Kind("/Ship/ActionCancel", "bd_idx spec_ship_id"),
        [LazyNetworkType.TechSpeed] = Kind("/Tech/Research", "bd_idx cost_res_0 cost_res_1 cost_res_2 cost_res_3 cost_cash exp spec_unit_id tech_lv"),
        [LazyNetworkType.ShipComplete] = Kind("/Ship/Complete_v1", "bd_idx spec_ship_id is_cash"),
        [LazyNetworkType.bldCancel] = Kind("/Building/ActionCancel", "bd_idx"),
        [LazyNetworkType.bldUpgrade] = Kind("/Building/Upgrade", "bd_idx transform_spec_id is_cash"),
    };

    static (string, string[]) Kind(string path, string fields) => (path, fields.Split(' '));

    public static readonly Queue<LazyNetworkEntity> lneQ = [];
    static LazyNetworkEntity? underWay;

    /// <summary>No queued request is under way.</summary>
    public bool callbackGet = true;

    /// <summary>Forgets all that waits, and whatever is still under way. For the way back to the launch scene.</summary>
    public static void ResetQueue()
    {
        while (lneQ.TryDequeue(out var entry)) entry.Key?.Wake();
        WWWHelper.BeginGeneration();
        if (instance.Exists()) instance.Reopen();
    }

    /// <summary>Puts an order behind those that wait already.</summary>
    public static void Enqueue(LazyNetworkEntity entry)
    {
        entry.Key = World.Current.Interface.Asking;
        entry.Key?.Rest();
        lneQ.Enqueue(entry);
    }

    /// <summary>Whether something that the player wants of this building hasn't been answered yet. It may move meanwhile.</summary>
    public static bool IsOrdered(Building building)
    {
        if (IsAwaited(underWay, building)) return true;
        foreach (var entry in lneQ)
            if (IsAwaited(entry, building)) return true;
        return false;
    }

    /// <summary>Whether an order to this part of the server hasn't been answered yet: what it changes can't be judged before.</summary>
    public static bool IsOrdered(string path) => underWay?.apiUrl?.Contains(path, StringComparison.Ordinal) == true || lneQ.Any(entry => entry.apiUrl?.Contains(path, StringComparison.Ordinal) == true);

    static bool IsAwaited(LazyNetworkEntity? entry, Building building) =>
        entry is { type: not (LazyNetworkType.POS or LazyNetworkType.DIG) } && (entry.caller == building || building.infoJson?["bd_idx"].Int is > 0 and var bd_idx && entry.data["bd_idx"].Int == bd_idx);

    /// <summary>The fields that every village action starts with.</summary>
    public WWWHelper.Form CommonSetter()
    {
        var user = data!["user"];
        var form = new WWWHelper.Form
        {
            ["sess_id"] = user["sess_id"].Text,
            ["seq"] = user["seq"].Text,
            ["cl_server_time"] = ServerTime().ToString("G15", CultureInfo.InvariantCulture),
            ["seq_hash"] = "test",
        };
        for (var i = 0; i < 4; i++) form[$"_capa_res_{i}"] = Res.maxCapacity[i].ToString("G7", CultureInfo.InvariantCulture);
        return form;
    }

    protected override void OnPhysicsStep() => Pump();

    /// <summary>A slow or stopped clock must not hold actions back: the tutorial waits for them.</summary>
    protected override void OnFrame()
    {
        if (Clock.Scale < 1) Pump();
    }

    void Pump()
    {
        if (lneQ.Count == 0 || !callbackGet || data is null) return;
        callbackGet = false;
        var entry = underWay = lneQ.Dequeue();
        Log.Debug("&& QUEUE MESSAGES SENT &&");
        try
        {
            var form = CommonSetter();
            if (entry.type == LazyNetworkType.CUSTOM)
            {
                // A parameter that repeats a common field holds over it
                foreach (var key in entry.data.Keys) form[key] = entry.data[key].Text;
                WWWHelper.Post(100, entry.apiUrl, form, _ => Reopen(), null, async: true, entry, 0);
                return;
            }
            var (path, fields) = kinds[entry.type];
            foreach (var field in fields) AddField(form, entry.data, field);
            if (entry.type is LazyNetworkType.ShipArrange or LazyNetworkType.ShipComplete && GetExTypeBuildingSc(SpecBuilding.exType.HAR) is { infoJson: { } navalBase }) form["naval_bd_idx"] = navalBase["bd_idx"].Text;
            if (entry.type == LazyNetworkType.Ship) path += entry.data["url"].Text;
            WWWHelper.Post2GameServer(path, form, _ => Reopen(), null, async: true, entry, 0);
        }
        catch (Exception e)
        {
            Log.Error($"The action {entry.type} could not be sent and is dropped", e);
            UICommon.instance.OrNone()?.SetLoadingProgress(false, false);
            Reopen();
        }
    }

    void Reopen()
    {
        underWay?.Key?.Wake();
        underWay = null;
        callbackGet = true;
    }

    static void AddField(WWWHelper.Form form, Json from, string field)
    {
        var (key, name) = field.Split('>') is [var left, var right] ? (left, right) : (field.TrimEnd('='), field.TrimEnd('='));
        form[name] = from.Has(key) ? from[key].Text : field.EndsWith('=') ? "" : null;
    }

    static void Enqueue(LazyNetworkType type, Building? caller, dataComplete? onEnd, params (string Key, Json Value)[] values)
    {
        var entry = new LazyNetworkEntity { type = type, caller = caller, onEnd = onEnd, forceSync = true };
        foreach (var (key, value) in values) entry.data[key] = value;
        Enqueue(entry);
    }

    /// <summary>The answer to the full save: what the game had built by itself learns its number.</summary>
    void CallBack(WWWHelper.Res res)
    {
        if (res.code != 1)
        {
            Log.Debug($"[Error] {res.data}");
            return;
        }
        foreach (var known in res.data["my_info"]["building"])
            foreach (var record in data!["building"])
                if (Same("pos_x", "pos_z")(known, record)) record["bd_idx"] = known["bd_idx"].Int;
        SetChangeData();
    }
}
