namespace Foothold.Client;

/// <summary>Some defences can be turned into others at the same level.</summary>
public sealed partial class UI_PopupBuildingChange : Component
{
    public sealed record ChangeRequirement(int[] resource, float requiretime, int changeId);

    public static readonly Template Template = new(
        "UI_2/PopupBuildingChange_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupBuildingChange>().Build()
    )
    {
        Sample = root => root.Need<UI_PopupBuildingChange>().Init(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, 3),
    };

    public SpecBuilding.Info specInfo = null!;
    public int currentLevel;
    public int currentIndex;
    public ChangeRequirement? currentChangeInfo;
    Label titleLabel = null!;
    Label targetNameLabel = null!;
    Label description = null!;
    Label costTimeLabel = null!;
    Case window = null!;
    Row grid = null!;
    readonly Cost[] costFields = new Cost[4];
    Button btnChange = null!;
    Building? building;

    void Build()
    {
        this.Dim();
        window = this.Case(new(Case.Medium.X, 0), "").PoppingIn();
        window.Closing += Close;
        titleLabel = window.Title;
        var page = window.Page.Object.Add<Column>(column =>
        {
            column.Spacing = 15;
            column.Padding = new(24);
        });
        grid = page.Row(24, along: Align.Center);
        targetNameLabel = page.Text("", Look.OnPaper(Look.Heading, Weight.Heavy), Align.Center);
        description = page.Text("", Look.OnPaper(Look.Body), Align.Center, Wrap.Words).High(66);
        var costs = page.Row(18, along: Align.Center);
        for (var i = 0; i < costFields.Length; i++)
            costFields[i] = costs.Cost(Res.Icons[i], "", buy: TryTransform);
        var keys = page.Row(along: Align.Center);
        btnChange = keys.PriceKey(Lang.Get("ui_btn_change"), TryTransform, "clock", Look.Amber).Sized(696, 99);
        costTimeLabel = btnChange.Costs;
        this.Shows(
            () =>
            {
                if (currentChangeInfo is { } change && change.changeId != specInfo.id)
                    SetCosts(change.resource, change.requiretime);
            },
            "user"
        );
    }

    public void Init(SpecBuilding.Info paramSpecInfo, int curLevel)
    {
        specInfo = paramSpecInfo;
        currentLevel = curLevel;
        building = Building.selectedBuilding.OrNone()?.Get<Building>();
        if (curLevel > paramSpecInfo.levelLimit)
        {
            Close();
            return;
        }
        TFUtil.SetUiText(titleLabel, Lang.Get("ui_change_bld_brd_title", Lang.Get(paramSpecInfo.name)));
        foreach (var id in paramSpecInfo.transformTo.Where(id => id > 0).Append(paramSpecInfo.id))
            qz_uichangableItem.Template.Make<qz_uichangableItem>(grid.Object).SetData(SpecBuilding.GetSpec(id), this);
        SetCosts([0, 0, 0, 0], 0);
        grid.Object[0].Need<qz_uichangableItem>().Select();
    }

    public void Select(qz_uichangableItem selected)
    {
        foreach (var item in grid.Object.Children)
            item.Need<qz_uichangableItem>().Deselect();
        currentIndex = selected.Object.Index;
        SelectWeapon(selected.GetData());
    }

    protected override void OnFrame()
    {
        if (World.Interface.FrontWindow != window)
            return;
        var (next, previous) = World.Interface.RightToLeft ? (Key.Left, Key.Right) : (Key.Right, Key.Left);
        if (World.Input.Pressed(next))
            ShiftRight();
        else if (World.Input.Pressed(previous))
            ShiftLeft();
    }

    public void ShiftLeft() => Shift(-1);

    public void ShiftRight() => Shift(1);

    /// <summary>Looks at a neighbour; beyond the last one there is nobody.</summary>
    void Shift(int step)
    {
        var next = currentIndex + step;
        if (next >= 0 && next < grid.Object.Children.Count)
            grid.Object[next].Need<qz_uichangableItem>().Select();
    }

    public void SelectWeapon(SpecBuilding.Info data)
    {
        var isOther = data.id != specInfo.id;
        TFUtil.SetUiText(targetNameLabel, isOther ? Lang.Get("{0}(으)로 변경", Lang.Get(data.name)) : Lang.Get(data.name));
        TFUtil.SetUiText(description, Lang.Get(data.desc));
        var step = Math.Clamp(currentLevel - 1, 0, data.costTime.Length - 1);
        currentChangeInfo = new(data.Price(step), data.costTime[step], data.id);
        // Nobody pays for what it is already
        if (isOther)
            SetCosts(currentChangeInfo.resource, currentChangeInfo.requiretime);
        costFields[0].Object.Parent!.Active = btnChange.Object.Parent!.Active = isOther;
    }

    public void SetCosts(int[] costs, float buildTime)
    {
        TFUtil.SetUiText(costTimeLabel, TFUtil.ShownTime(buildTime));
        costFields.Show(costs);
    }

    public void TryTransform()
    {
        if (currentChangeInfo is not { } change || change.changeId == specInfo.id || building is not { IsDestroyed: false } target)
            return;
        VillageMain.res!.Pay(
            change.resource,
            is_cash =>
                UserData.instance!.BuildingChange(
                    target,
                    is_cash,
                    change.changeId,
                    answer =>
                    {
                        Close();
                        if (!answer.IsRefused && !target.IsDestroyed)
                            DoTransform(target, change);
                    }
                ),
            closeTop: false
        );
    }

    static void DoTransform(Building target, ChangeRequirement change)
    {
        target.underConstruct = true;
        target.constructTargetLevel = target.infoJson!["lv"].Int;
        target.SetUpgrade(target.infoJson["lv"].Int, change.requiretime, 1, change.changeId);
        if (target.isSelected)
            target.UnsetSelectionState();
    }

    public void Close() => Object.Destroy();
}
