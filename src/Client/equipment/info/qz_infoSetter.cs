using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// Describes a building, unit, ship or part: its picture, its description, and the values that the table lists.
/// </summary>
public sealed partial class qz_infoSetter : Component
{
    sealed class GameState
    {
        public Dictionary<int, StatusInfo> unitInfo = [];
        public Dictionary<int, StatusInfo> buildingInfo = [];
        public Dictionary<int, StatusInfo> shipInfo = [];
        public Dictionary<int, StatusInfo> skillInfo = [];
    }

    public sealed record StatusItem(string parameter, string string_tag, string icon);

    public sealed record StatusInfo(List<StatusItem> statusList);

    /// <summary>With more rows than this, the bars are left out so that the window doesn't grow too large.</summary>
    const int MaxWithBars = 6;

    /// <summary>With fewer rows than this, there is room for the description even beside an upgrade.</summary>
    const int FewRows = 4;

    /// <summary>Beside a list there is only room for this many rows.</summary>
    const int MaxBesideList = 3;

    public static ref Dictionary<int, StatusInfo> unitInfo => ref World.Current.Of<GameState>().unitInfo;
    public static ref Dictionary<int, StatusInfo> buildingInfo => ref World.Current.Of<GameState>().buildingInfo;
    public static ref Dictionary<int, StatusInfo> shipInfo => ref World.Current.Of<GameState>().shipInfo;
    public static ref Dictionary<int, StatusInfo> skillInfo => ref World.Current.Of<GameState>().skillInfo;

    public Label title = null!;
    public Label description = null!;
    public Surface? mainImage;
    public SceneObject infoParent = null!;

    /// <summary>A ship's skills. Windows without ships have none.</summary>
    public qz_skillinfoObject[] skillInfoList = [];
    public qz_skillinfoballoon? infoballoon;

    /// <summary>Shows the price of the next upgrade and orders it. Windows that can't order upgrades have none.</summary>
    public qz_upgradeinfo? upgradeinfo;
    Image[] figures = [];
    Label level = null!;
    Label? nextLevel;
    SceneObject? arrow;

    /// <summary>The description and the panel behind it.</summary>
    SceneObject sentence = null!;

    /// <summary>If there are more rows than this, they are arranged in two columns.</summary>
    internal int MaxInColumn = MaxWithBars;
    int maxWithBars = MaxWithBars;
    int maxRows = int.MaxValue;

    public static void InitSpec()
    {
        if (unitInfo.Count > 0)
            return;
        var table = Json.Parse(qz_bundlemanager.GetCachedSpec("SpecStatus")!);
        unitInfo = Read("SpecUnit");
        buildingInfo = Read("SpecBuilding");
        shipInfo = Read("SpecShip");
        skillInfo = Read("SpecSkill");

        Dictionary<int, StatusInfo> Read(string kind) =>
            table[kind]
                .Keys.ToDictionary(
                    id => int.Parse(id, CultureInfo.InvariantCulture),
                    id => new StatusInfo([
                        .. table[kind][id].Select(row => new StatusItem(row["parameter"].Text, row["string_tag"].Text, row["icon"].Text)),
                    ])
                );
    }

    void Begin(string? name, string? desc, string picture, bool atSea, int currentLevel, bool isUpgrade)
    {
        InitSpec();
        TFUtil.SetUiText(title, Lang.Get(name));
        if (mainImage is not null)
            mainImage.Recipe = atSea
                ? ArmySurfaces.Sea(qz_imagepreloader.GetSprite(picture))
                : Recipes.Scene(qz_imagepreloader.GetSprite(picture));
        foreach (var figure in figures)
            figure.Picture = picture;
        TFUtil.SetUiText(level, LevelOf(currentLevel));
        if (arrow is not null && nextLevel is not null)
            arrow.Active = nextLevel.Object.Active = isUpgrade;
        if (isUpgrade)
            TFUtil.SetUiText(nextLevel, Lang.Get("ui_level_val", TFUtil.NumberFormat(currentLevel + 1)));
        TFUtil.SetUiText(description, Lang.Get(desc));
        TFUtil.DestroyChildren(infoParent);
        foreach (var skill in skillInfoList)
            skill.Object.Active = false;
    }

    /// <summary>The text for a level. For level 0 it says that the unit has to be trained first.</summary>
    internal static string LevelOf(int level) =>
        level > 0 ? Lang.Get("ui_level_val", TFUtil.NumberFormat(level)) : Lang.Get("ui_msg_cant_insert_skill");

    /// <summary>Completes the description once all rows have been added.</summary>
    void End(bool isUpgrade)
    {
        sentence.Active = !isUpgrade || infoParent.Children.Count < Math.Min(FewRows, maxRows);
        if (infoParent.Get<Grid>() is { } grid)
            grid.Columns = infoParent.Children.Count <= MaxInColumn ? 1 : 2;
    }

    public void CheckStatAndAddStatinfo(string statname, string current, string? next, string? equipVal, string? icon, bool isUpgrade) =>
        AddRow().SetData(statname, current, isUpgrade ? next : null, equipVal, icon);

    qz_upgradestatitem AddRow() => qz_upgradestatitem.Template.Make<qz_upgradestatitem>(infoParent);

    public void SetData(SpecBuilding.Info info, int currentLevel, bool isUpgrade, Json binfo)
    {
        var picture = PictureNames.Portrait(info, isUpgrade ? currentLevel + 1 : currentLevel);
        Begin(info.name, info.desc, picture, atSea: false, currentLevel, isUpgrade);
        var worn = binfo[UICommon.BUILDING_EQUIP_KEY];
        if (isUpgrade && info.xpAdd.Length >= currentLevel && currentLevel > 0)
            CheckStatAndAddStatinfo(
                Lang.Get("ui_status_com_gain_exp"),
                $"+{Fact.Text(info.xpAdd[currentLevel - 1])}",
                next: null,
                equipVal: null,
                "icon_stat_09",
                isUpgrade: true
            );
        AddAll([.. BuildingFact.Of(info, worn)], currentLevel, isUpgrade);
        var def = worn[SpecEquipParts.C_def].Float;
        if (def > 0)
            AddEquipmentBonus("param_def", "", $"+{Fact.Share(def)}{World.Language.PercentSign}");
        var repair = worn[SpecEquipParts.C_repair].Float;
        if (repair > 0)
            AddEquipmentBonus("param_repair", Fact.Text(repair), null);
        End(isUpgrade);
    }

    void AddAll(IReadOnlyList<Fact> facts, int level, bool grows)
    {
        foreach (var fact in facts)
            AddRow().Show(fact, level, grows, facts.Count <= maxWithBars);
    }

    void AddEquipmentBonus(string key, string value, string? bonus)
    {
        if (SpecVars.GetParamEquip(key) is { } entry)
            CheckStatAndAddStatinfo(Lang.Get(entry.langKey), value, next: null, bonus, entry.iconName, isUpgrade: false);
    }
}
