using System.Globalization;

namespace Foothold.Client;

/// <summary>Tells what something is: its picture, its words, and its values as the table lists them.</summary>
public sealed partial class qz_infoSetter : Component
{
    public sealed record StatusItem(string parameter, string string_tag, string icon);
    public sealed record StatusInfo(List<StatusItem> statusList);

    /// <summary>More rows than these do without bars, so that the window stays a window.</summary>
    const int MostWithBars = 6;
    /// <summary>With fewer, there is room for a sentence beside an upgrade, too.</summary>
    const int Many = 4;

    public static Dictionary<int, StatusInfo> unitInfo = [], buildingInfo = [], shipInfo = [], skillInfo = [];

    public Label title = null!;
    public Label description = null!;
    public Surface? mainImage;
    public SceneObject infoParent = null!;
    Image[] figures = [];
    Label level = null!;
    Label? later;
    SceneObject? arrow;
    int mostWithBars = MostWithBars;
    bool hasBars;

    /// <summary>Gives a screen its window: the model at one side, its values and its words beside it, and room for more below.</summary>
    internal static qz_infoSetter Put(Component screen, Action close, out Column page)
    {
        screen.Dim();
        var window = screen.Case(new(Case.Medium.X, 0), "").PoppingIn();
        window.Closing += close;
        page = window.Page.Object.Add<Column>(column => (column.Spacing, column.Padding) = (18, new(24)));
        var head = page.Row(24, name: "Head");
        head.Stretches = true;
        var setter = head.Object.Add<qz_infoSetter>();
        setter.title = window.Title;
        setter.BuildModel(head.Group("Model").Sized(408, 303));
        var words = head.Column(12, name: "Words").Growing();
        setter.infoParent = words.Column(3, name: "Stats").Object;
        var sentence = words.Well().High(96).Growing();
        setter.description = sentence.Text("", Look.OnPaper(Look.Body), wrap: Wrap.Words).Fill(24, 9, 24, 9);
        return setter;
    }

    /// <summary>The same in a window that shows the thing large. There is room for all values, side by side.</summary>
    internal static qz_infoSetter Put(Portrait portrait, Box values, float top, int rows)
    {
        var setter = portrait.Stage.Object.Add<qz_infoSetter>();
        (setter.title, setter.description, setter.figures, setter.mostWithBars) = (portrait.Title, portrait.Words, portrait.Figures, 2 * rows);
        var stats = values.Grid(0, 66, 0, 2, "Stats").AtTop(top, 66 * rows);
        (stats.Spacing, setter.infoParent) = (new(42, 0), stats.Object);
        var tag = portrait.Stage.Surface(Recipes.Tag(), "Level").Hang(1, 1, 0, 54, -15, -15);
        tag.Object.Add<Row>(row => row.Padding = new(18, 0));
        setter.level = tag.Text("", Look.OnDark(Look.Strong, Weight.Heavy));
        return setter;
    }

    void BuildModel(Box model)
    {
        mainImage = model.Surface(Recipes.Scene(null)).Fill(3, 3, 3, 66);
        mainImage.IsUpright = true;
        var plate = model.Tint(Look.Slate, 12).AtBottom(0, 51);
        var levels = plate.Row(15, along: Align.Center).Fill();
        level = levels.Text("", Look.OnDark(Look.Body, Weight.Heavy));
        arrow = levels.Picture("next", 27).Object;
        later = levels.Text("", Look.OnDark(Look.Body, Weight.Heavy).In(Look.GoodOnDark));
    }

    public static void InitSpec()
    {
        if (unitInfo.Count > 0) return;
        var table = Json.Parse(qz_bundlemanager.GetCachedSpec("SpecStatus")!);
        (unitInfo, buildingInfo, shipInfo, skillInfo) = (Read("SpecUnit"), Read("SpecBuilding"), Read("SpecShip"), Read("SpecSkill"));

        Dictionary<int, StatusInfo> Read(string kind) => table[kind].Keys.ToDictionary(id => int.Parse(id, CultureInfo.InvariantCulture),
            id => new StatusInfo([.. table[kind][id].Select(row => new StatusItem(row["parameter"].Text, row["string_tag"].Text, row["icon"].Text))]));
    }

    void Begin(string? name, string? desc, string picture, bool atSea, int currentLevel, bool isUpgrade)
    {
        InitSpec();
        TFUtil.SetUiText(title, Lang.Get(name), true, false);
        if (mainImage is not null) mainImage.Recipe = atSea ? Recipes.Sea(World.Interface.Pictures[picture]) : Recipes.Scene(World.Interface.Pictures[picture]);
        foreach (var figure in figures) figure.Picture = picture;
        TFUtil.SetUiText(level, Lang.Get("ui_level_val", World.Language.Number(currentLevel)), true, false);
        if (arrow is not null && later is not null) arrow.Active = later.Object.Active = isUpgrade;
        if (isUpgrade) TFUtil.SetUiText(later, Lang.Get("ui_level_val", World.Language.Number(currentLevel + 1)), true, false);
        TFUtil.SetUiText(description, Lang.Get(desc), true, false);
        TFUtil.DestroyChildren(infoParent);
    }

    /// <summary>Once all rows are there.</summary>
    void End(bool isUpgrade)
    {
        description.Object.Parent!.Active = !isUpgrade || infoParent.Children.Count < Many;
        if (infoParent.Get<Grid>() is { } grid) grid.Columns = infoParent.Children.Count <= MostWithBars ? 1 : 2;
    }

    public void CheckStatAndAddStatinfo(string statname, string current, string? next, string? equipVal, string? icon, bool isUpgrade) => AddRow(statname, current, isUpgrade ? next : null, equipVal, icon);

    qz_upgradestatitem AddRow(string name, string current, string? next, string? bonus, string? icon)
    {
        var row = qz_upgradestatitem.Template.Make<qz_upgradestatitem>(infoParent);
        row.SetData(name, current, next, bonus, icon);
        return row;
    }

    public void SetData(SpecBuilding.Info info, int currentLevel, bool isUpgrade, Json binfo)
    {
        Begin(info.name, info.desc, Looks.Portrait(info, isUpgrade ? currentLevel + 1 : currentLevel), false, currentLevel, isUpgrade);
        var worn = binfo[UICommon.BUILDING_EQUIP_KEY];
        if (isUpgrade && info.xpAdd.Length >= currentLevel && currentLevel > 0) CheckStatAndAddStatinfo(Lang.Get("ui_status_com_gain_exp"), BuildingFact.Text(info.xpAdd[currentLevel - 1]), null, null, "icon_stat_09", true);
        var facts = BuildingFact.Of(info);
        hasBars = facts.Count <= mostWithBars;
        foreach (var fact in facts) Add(fact, currentLevel, isUpgrade, worn);
        if (worn["def"].Float is > 0 and var def) AddWorn("param_def", "", $"+{BuildingFact.Percent(def)}%");
        if (worn["repair"].Float is > 0 and var repair) AddWorn("param_repair", BuildingFact.Text(repair), null);
        End(isUpgrade);
    }

    /// <summary>Of a ship the table tells its share of the fleet's energy.</summary>
    public void SetData(SpecShip.Info info, int currentLevel, bool isUpgrade)
    {
        Begin(info.name, info.desc, info.Icon, true, currentLevel, isUpgrade);
        var step = Math.Max(0, currentLevel - 1);
        foreach (var item in shipInfo.GetValueOrDefault(info.id)?.statusList ?? [])
            if (item.parameter == "energy")
            {
                var (now, next) = (SpecBuilding.Info.At(info.energy, step), SpecBuilding.Info.At(info.energy, isUpgrade ? step + 1 : step));
                AddRow(Lang.Get(item.string_tag), TFUtil.NumberFormat(now), next > now ? TFUtil.NumberFormat(next) : null, null, item.icon).SetBar((float)now / info.energy[^1], (float)next / info.energy[^1]);
            }
        End(isUpgrade);
    }

    void Add(BuildingFact fact, int level, bool isUpgrade, Json worn)
    {
        var (now, next) = (fact.At(level), isUpgrade && fact.Levels.Length > level ? fact.At(level + 1) : fact.At(level));
        var row = AddRow(fact.Name, fact.Show(now), next > now ? fact.Show(next) : null, fact.Bonus(worn), fact.Icon);
        if (hasBars) row.SetBar(fact.Length(now), fact.Length(next));
    }

    void AddWorn(string key, string value, string? bonus)
    {
        if (SpecVars.GetParamEquip(key) is { } entry) CheckStatAndAddStatinfo(Lang.Get(entry.langKey), value, null, bonus, entry.iconName, false);
    }
}
