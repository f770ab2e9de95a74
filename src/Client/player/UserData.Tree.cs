namespace Foothold.Client;

/// <summary>The tree itself: how the login fills it, and how everybody reads it.</summary>
public sealed partial class UserData
{
    protected override void OnCreated()
    {
        if (instance.Exists())
            Log.Warning("A second UserData takes over: was the login scene loaded again?");
        instance = this;
        chatManager = Get<ChatManager>();
        exitTime = TFUtil.Time();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public UserData GetInst() => this;

    /// <summary>Takes over a login's answer.</summary>
    public void SetData(Json answer, SettingComplete? complete = null, double delay = 0)
    {
        Log.Debug($"open_cnt {answer["engineer"]["open_cnt"].Text}");
        data ??= Json.NewObject();
        data["leagueUpDown"] = 0;
        ForgetChat();
        TakeIdentity(answer, "account_idx", ref account_idx);
        TakeIdentity(answer, "shard_no", ref shard_no);
        TakeIdentity(answer, "shard_no_log", ref shard_no_log);
        if (answer["user"] is { Exists: true } user)
        {
            TakeIdentity(user, "user_idx", ref user_idx);
            TakeIdentity(user, "clan_idx", ref clan_idx);
            if (user.Has("nick"))
                nick = user["nick"].Text;
            else
                Log.Error("The login answer has no nick");
        }
        else
            Log.Error("The login answer has no user");
        ResponseHandler(answer);
        complete?.Invoke();
        SetRefId();
        SetChangeData();
    }

    static void TakeIdentity(Json from, string key, ref int value)
    {
        if (from.Has(key))
            value = from[key].Int;
        else
            Log.Error($"The login answer has no {key}");
    }

    /// <summary>A section of the tree, or all of it. Null before the login.</summary>
    public static Json? StaticGetData(string? table = null)
    {
        if (instance.OrNone()?.data is { } data)
            return table is null ? data : data[table];
        Log.Warning($"{table ?? "The player's data"} was asked for before the login");
        return null;
    }

    public Json GetData(string? key = null) => key is null ? data! : data![key];

    /// <summary>The first element of a section whose key has this very text.</summary>
    public static Json? StaticGetDataArr(string table, string mainKey, string findValue)
    {
        if (StaticGetData(table) is not { } section)
            return null;
        if (!section.IsArray || section.Count == 0)
        {
            Log.Error($"{table} is {(section.Exists ? section.IsArray ? "empty" : "no array" : "missing")}");
            return null;
        }
        for (var i = 0; i < section.Count; i++)
        {
            if (!section[i].Has(mainKey))
            {
                Log.Error($"{table}[{i}] has no {mainKey}");
                return null;
            }
            if (section[i][mainKey].Text == findValue)
                return section[i];
        }
        return null;
    }

    /// <summary>The table row of a building record; none, said once, when a record names a row that the table lacks.</summary>
    static SpecBuilding.Info? RowOf(Json record) => RowOf(record["spec_bld_id"].Int);

    internal static SpecBuilding.Info? RowOf(int id)
    {
        if (id >= 0 && id < SpecBuilding.GetAllSpecs().Length)
            return SpecBuilding.GetSpec(id);
        if (unknownRows.Add(id))
            Log.Error($"No building row {id}");
        return null;
    }

    static readonly HashSet<int> unknownRows = [];

    /// <summary>Remembers the level of the first building of each kind.</summary>
    public void SetRefId()
    {
        refId = [];
        foreach (var record in data!["building"])
            if (RowOf(record) is { } row)
                refId.TryAdd(row.ex_type, record["lv"].Int);
    }

    public int GetRefId(SpecBuilding.exType kind)
    {
        if (refId.TryGetValue(kind, out var level))
            return level;
        Log.Debug($"No building of kind {kind}");
        return 0;
    }

    public int GetRefId(SpecBuilding.exType[] kinds) => kinds.Where(refId.ContainsKey).Select(kind => refId[kind]).FirstOrDefault();

    /// <summary>
    /// What a building that has just grown makes known. The server says the
    /// same, but not before it is next asked for something.
    /// </summary>
    public void MakeKnown(SpecBuilding.exType kind)
    {
        var level = GetRefId(kind);
        var nation = MyNation();
        foreach (var unit in SpecUnit.GetAllSpecs())
            if (unit.ComesWith(kind, level, nation) && TechOf(unit.id) is null)
                data!
                    ["tech_unit"]
                    .Add(New(("spec_unit_id", unit.id), ("tech_lv", 0), ("equip_idx0", 0), ("equip_idx1", 0), ("equip_idx2", 0)));
        foreach (var ship in SpecShip.GetAllSpecs())
            if (ship.ComesWith(kind, level, nation) && MyShip(ship.id) is null)
                data!
                    ["ship"]
                    .Add(New(("spec_ship_id", ship.id), ("spec_bld_id", ship.id), ("lv", 0), ("base_open_slot", 0), ("add_open_slot", 0)));

        static Json New(params (string Key, int Value)[] fields)
        {
            var record = Json.NewObject();
            foreach (var (key, value) in fields)
                record[key] = value;
            return record;
        }
    }

    /// <summary>Adds up what command centre and stores hold, and hands the wallet its amounts.</summary>
    public void SetmaxCapacity()
    {
        Res.ResetCapacity();
        foreach (var record in data!["building"])
        {
            if (
                RowOf(record) is not { ex_type: SpecBuilding.exType.COM or SpecBuilding.exType.RST } row
                || record["lv"].Int is not (> 0 and var level)
            )
                continue;
            var capacity = row.Capacity(level);
            for (var i = 0; i < 4; i++)
                Res.maxCapacity[i] += capacity[i];
            if (row.produceIncrease is { } increase)
                bonusPer = increase.At(level - 1);
        }
        VillageMain.res.OrNone()?.SetRes(MyResource());
    }
}
