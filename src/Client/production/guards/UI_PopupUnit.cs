namespace Foothold.Client;

/// <summary>
/// The units a building can train, each with a sentence about it: for players who like to read before they choose.
/// </summary>
public sealed partial class UI_PopupUnit : Component, IUnitInformation
{
    public enum DisableReason
    {
        NONE,
        NotResearched,
        NotEnoughCapacity,
        NotRevealed,
    }

    public static readonly Template Template = new("UI_2/PopupUnit_tr", root => root.OnCanvas(Screens.Popups).Add<UI_PopupUnit>().Build());

    public Label titleLabel = null!;
    public SpecUnit.TechType currentTech;
    public string currentCont = "U";
    public SpecBuilding.Info bldSpecInfo = null!;
    public Building bld = null!;
    List<SpecUnit.Info> units = [];
    RowList scrollView = null!;
    Tabs kinds = null!;
    NationTabs tabs = null!;
    Row groups = null!;

    void Build()
    {
        var window = this.Window(Window.Full, "", Close, strip: Window.TabStrip);
        titleLabel = window.Title;
        kinds = window.Strip.KindTabs();
        kinds.SelectionChanged += kind =>
        {
            if (bld is not null && kind != (int)currentTech)
                ShowKind((SpecUnit.TechType)kind);
        };
        groups = window.Strip.Row(9, name: "Groups").At(651, 0, 0, 60);
        tabs = window.Strip.NationTabs(ShowNation);
        scrollView = window.Page.List(
            UI_UnitListScrollItem.Template,
            (row, i) => Fill(row.Require<UI_UnitListScrollItem>(), units[i]),
            132,
            spacing: 12,
            padding: new(18)
        );
        scrollView.View.Fill(right: 21);
        window.Page.ScrollBar(scrollView.View).AtEnd(9, 15, 18, 18);
        this.Shows(scrollView.ShowAgain, "user", "building", "tech_unit", "tech_unit_spy");
    }

    /// <param name="kind">0 soldiers, 1 vehicles.</param>
    public void Init(Building building, SpecBuilding.Info record, int kind)
    {
        bld = building;
        bldSpecInfo = record;
        currentTech = (SpecUnit.TechType)kind;
        var title = record.ex_type switch
        {
            SpecBuilding.exType.TRN => "격납고 강하유닛",
            SpecBuilding.exType.BAR => "부대막사 상륙유닛",
            SpecBuilding.exType.DUB => "수비대 유닛",
            _ => null,
        };
        if (title is null)
            Log.Error($"ERROR !!! UNKNOWN buildingSpecId: {record.id}");
        else
            TFUtil.SetUiText(titleLabel, Lang.Get(title));
        ShowNation(UserData.instance!.MyNation());
    }

    void ShowNation(string nation)
    {
        currentCont = nation;
        tabs.Nation = nation;
        ShowKind(currentTech);
    }

    /// <summary>Lists soldiers or vehicles. There are many vehicles, so each group of them has a button.</summary>
    void ShowKind(SpecUnit.TechType kind)
    {
        ShowGroup((int)kind, qz_productiveListTankItem.AllGroups);
        TFUtil.DestroyChildren(groups.Object);
        var heads = units.DistinctBy(unit => unit.tech_group).ToList();
        if (kind != SpecUnit.TechType.Factory || heads.Count < 2)
            return;
        var all = qz_productiveListTankItem.Put(groups, this);
        all.SetAllBtn();
        foreach (var head in heads)
            qz_productiveListTankItem.Put(groups, this).SetData(head);
        all.SetList();
    }

    internal qz_productiveListTankItem? PressedGroup =>
        groups.Object.GetInChildren<qz_productiveListTankItem>().FirstOrDefault(item => item.isSelected);

    /// <param name="group">One group of vehicles, or all.</param>
    public void ShowGroup(int kind, int group)
    {
        currentTech = (SpecUnit.TechType)kind;
        kinds.Selected = kind;
        units =
        [
            .. UserData
                .instance!.GetUnitData(currentCont, currentTech)
                .Where(unit =>
                    unit.showList
                    && unit.trainbd_id?.Contains(bldSpecInfo.id) == true
                    && (group == qz_productiveListTankItem.AllGroups || unit.tech_group == group)
                ),
        ];
        scrollView.Count = units.Count;
        scrollView.ShowAgain();
        scrollView.View.Offset = Vector2.Zero;
    }

    void Fill(UI_UnitListScrollItem row, SpecUnit.Info unit)
    {
        var post = bld.Object.Require<BuildingUnitMake>();
        var level = UserData.instance!.GetUnitTechLevel(unit.id);
        var held = post.Held(unit);
        var free = post.CountThatFits(unit);
        row.parentbarrack = this;
        row.isCompleted = free < 1 && held > 0;
        var reason = ReasonOf(unit, level, free) switch
        {
            DisableReason.NotRevealed => Lang.Get("정보국에서 연구해주세요."),
            DisableReason.NotResearched => Lang.Get(
                unit.techType == SpecUnit.TechType.Academy ? "사관학교에서 훈련해주세요." : "병기 연구소에서 연구해주세요."
            ),
            DisableReason.NotEnoughCapacity when row.isCompleted => TFUtil.OutOf(held, held),
            DisableReason.NotEnoughCapacity => Requirement.Room(bldSpecInfo, unit),
            _ => "",
        };
        row.Show(
            unit,
            level,
            held > 0 ? $"{TFUtil.NumberFormat(held)} ({post.Gain(unit)})" : post.Gain(unit),
            Math.Max(0, free) * UserData.instance.TrainCost(unit),
            free * unit.trainTime,
            reason
        );
    }

    static DisableReason ReasonOf(SpecUnit.Info unit, int level, int free)
    {
        if (!UserData.instance!.IsRevealed(unit))
            return DisableReason.NotRevealed;
        return level < 1 ? DisableReason.NotResearched
            : free < 1 ? DisableReason.NotEnoughCapacity
            : DisableReason.NONE;
    }

    public void ShowInfo(SpecUnit.Info unit, int level, bool isUpgrade) =>
        UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(unit, level);

    public void Close() => Object.Destroy();
}
