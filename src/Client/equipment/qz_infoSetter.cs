using System.Globalization;

namespace Foothold.Client;

/// <summary>Tells what something is: its picture, its words, and its values as the table lists them.</summary>
public sealed partial class qz_infoSetter : Component
{
    public sealed record StatusItem(string parameter, string string_tag, string icon);
    public sealed record StatusInfo(List<StatusItem> statusList);

    public static Dictionary<int, StatusInfo> unitInfo = [], buildingInfo = [], shipInfo = [], skillInfo = [];

    public Label title = null!;
    public Label? description;
    public Surface mainImage = null!;
    public SceneObject infoParent = null!;
    Label level = null!;

    /// <summary>Gives a screen its window: the model at one side, its values beside it, and room for more below.</summary>
    internal static qz_infoSetter Put(Component screen, Action close, float height, out Box page)
    {
        screen.Dim();
        var window = screen.Case(Case.Medium, "").PoppingIn();
        window.Closing += close;
        page = window.Page.Group().Fill(24, 24, 24, 24);
        var setter = page.Object.Add<qz_infoSetter>();
        setter.title = window.Title;
        setter.Build(page.Group("Model").At(0, 0, 408, height), page.Column(10.5f, name: "Stats").AtTop(0, height, 444));
        return setter;
    }

    void Build(Box model, Column rows)
    {
        mainImage = model.Surface(Recipes.Scene(null)).Fill(3, 3, 3, 66);
        mainImage.IsUpright = true;
        var plate = model.Tint(Look.Slate, 12).AtBottom(0, 51);
        level = plate.Text("", Look.OnDark(Look.Body, Weight.Heavy), Align.Center).Fill();
        infoParent = rows.Object;
    }

    const int UsualRows = 6;

    public static void InitSpec()
    {
        if (unitInfo.Count > 0) return;
        var table = Json.Parse(qz_bundlemanager.GetCachedSpec("SpecStatus")!);
        (unitInfo, buildingInfo, shipInfo, skillInfo) = (Read("SpecUnit"), Read("SpecBuilding"), Read("SpecShip"), Read("SpecSkill"));

        Dictionary<int, StatusInfo> Read(string kind) => table[kind].Keys.ToDictionary(id => int.Parse(id, CultureInfo.InvariantCulture),
            id => new StatusInfo([.. table[kind][id].Select(row => new StatusItem(row["parameter"].Text, row["string_tag"].Text, row["icon"].Text))]));
    }

    void Begin(string? name, string? desc, string picture, int currentLevel, bool isUpgrade)
    {
        InitSpec();
        TFUtil.SetUiText(title, Lang.Get(name), true, false);
        mainImage.Recipe = Recipes.Scene(World.Interface.Pictures[picture]);
        level.Text = isUpgrade ? $"{Lang.Get("ui_level_val", Text(currentLevel))}  {(World.Language.RightToLeft ? '←' : '→')}  {Lang.Get("ui_level_val", Text(currentLevel + 1))}" : Lang.Get("ui_level_val", Text(currentLevel));
        if (!isUpgrade && description is not null) TFUtil.SetUiText(description, Lang.Get(desc), true, false);
        TFUtil.DestroyChildren(infoParent);
    }

    static string Text(float number) => number == MathF.Floor(number) ? TFUtil.NumberFormat(number) : number.ToString("0.##", CultureInfo.CurrentCulture);

    public void CheckStatAndAddStatinfo(string statname, string current, string? next, string? equipVal, string? icon, bool isUpgrade) =>
        qz_upgradestatitem.Template.Make<qz_upgradestatitem>(infoParent).SetData(statname, current, isUpgrade ? next : null, equipVal, icon);

    void Add(StatusItem item, float current, float? next, bool isUpgrade, string? bonus = null) => CheckStatAndAddStatinfo(Lang.Get(item.string_tag), Text(current), next is { } later ? Text(later) : null, bonus, item.icon, isUpgrade);

    static string? Percent(float part) => part > 0 ? $"+ {Text(part * 100)}%" : null;

    public void SetData(SpecBuilding.Info info, int currentLevel, bool isUpgrade, Json binfo)
    {
        Begin(info.name, info.desc, LookAt(info, isUpgrade ? currentLevel + 1 : currentLevel), currentLevel, isUpgrade);
        var worn = binfo[UICommon.BUILDING_EQUIP_KEY];
        if (isUpgrade && info.xpAdd.Length >= currentLevel && currentLevel > 0) CheckStatAndAddStatinfo(Lang.Get("ui_status_com_gain_exp"), Text(info.xpAdd[currentLevel - 1]), null, null, "icon_stat_09", true);
        if (buildingInfo.GetValueOrDefault(info.id) is not { } status) return;
        foreach (var item in status.statusList) AddRow(info, item, currentLevel, isUpgrade, worn);
        // The command centre has more to tell than others
        if (infoParent.Children.Count > UsualRows) infoParent.Need<Column>().Spacing = 1;
        if (worn["def"].Float is > 0 and var def) AddWorn("param_def", "", $"+{(int)(def * 100)}%");
        if (worn["repair"].Float is > 0 and var repair) AddWorn("param_repair", Text(repair), null);
    }

    /// <summary>Icons show how a building begins. What it looks like later is worth seeing before it is paid.</summary>
    static string LookAt(SpecBuilding.Info info, int level) =>
        Looks.Levels(Looks.Of(info.art, info.nation, FieldScene.Side)).LastOrDefault(look => look.Level <= level) is { Level: > 1 } later ? later.Picture : info.Icon;

    void AddWorn(string key, string value, string? bonus)
    {
        if (SpecVars.GetParamEquip(key) is { } entry) CheckStatAndAddStatinfo(Lang.Get(entry.langKey), value, null, bonus, entry.iconName, false);
    }

    void AddRow(SpecBuilding.Info info, StatusItem item, int lv, bool isUpgrade, Json worn)
    {
        var key = item.parameter.ToLowerInvariant();
        var output = Percent(worn["increaseoutput"].Float);
        (float[]? Levels, string? Bonus) row = key switch
        {
            "damageshot" => (info.damageShot, null), "dps" => (info.dps, null), "adddamage" => (info.addDamage, null), "adddmagetime" => (info.addDamageTime, null), "hp" => (Whole(info.hp), null),
            "capacitygold" => (Whole(info.capacityGold), null), "capacityiron" => (Whole(info.capacityIron), null), "capacitygas" => (Whole(info.capacityGas), null), "capacitytitanium" => (Whole(info.capacityTitanium), null),
            "creategold" => (Whole(info.createGold), output), "createiron" => (Whole(info.createIron), output), "creategas" => (Whole(info.createGas), output), "createtitanium" => (Whole(info.createTitanium), output),
            "unitcapacity" => (info.produceIncrease ?? Whole(info.unitCapacity), null),
            "atkdelay" => ([info.atkDelay], null), "shootnum" => ([info.shootNum], null), "atkminrange" => ([info.atkMinRange], null), "damagerange" => ([info.damageRange], Percent(worn["damageRange"].Float)),
            "atkmaxrange" => ([info.atkMaxRange], worn["atkMaxRange"].Float is > 0 and var far ? $"+ {Text(far)}" : null), _ => (null, null),
        };
        if (row.Levels is not { Length: > 0 } levels) return;
        var (now, next) = levels.Length == 1 ? (levels[0], (float?)null) : (levels[Math.Clamp(lv - 1, 0, levels.Length - 1)], lv < levels.Length ? levels[lv] : null);
        if (key == "unitcapacity" && info.produceIncrease is not null) CheckStatAndAddStatinfo(Lang.Get(item.string_tag), Text(now * 100) + "%", next is { } later ? Text(later * 100) + "%" : null, null, item.icon, isUpgrade);
        else Add(item, now, next, isUpgrade, row.Bonus);
    }

    static float[]? Whole(int[]? levels) => levels is null ? null : [.. levels.Select(level => (float)level)];
}
