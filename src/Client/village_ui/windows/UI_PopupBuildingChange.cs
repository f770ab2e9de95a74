namespace Foothold.Client;

/// <summary>Converts some defences to others of the same level.</summary>
public sealed partial class UI_PopupBuildingChange : Component
{
    public sealed record ChangeRequirement(int[] resource, float requiretime, int changeId);

    public static readonly Template Template = new(
        "UI_2/PopupBuildingChange_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupBuildingChange>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupBuildingChange>().Init(SpecBuilding.GetSpec(SpecBuilding.exType.DFB)!, 3),
    };

    public SpecBuilding.Info specInfo = null!;
    public int currentLevel;
    public int currentIndex;
    public ChangeRequirement? currentChangeInfo;

    /// <summary>The tile that was selected last.</summary>
    internal SceneObject? SelectedTile;

    Label titleLabel = null!;
    Label targetNameLabel = null!;
    Label description = null!;
    Label costTimeLabel = null!;
    Window window = null!;
    Row grid = null!;
    readonly Cost[] costFields = new Cost[4];
    Button btnChange = null!;

    /// <summary>The price and the button. They keep their room while they are hidden, so that the tiles don't move under the mouse.</summary>
    Layer[] offer = [];
    Building? building;

    void Build()
    {
        window = this.Window(new(Window.Medium.X, 0), "", Close);
        titleLabel = window.Title;
        var page = window.Page.AsColumn(15, new(24));
        grid = page.Row(24, along: Align.Center);
        targetNameLabel = page.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center);
        description = page.Text("", Theme.OnPaper(Theme.Body), Align.Center, Wrap.Words).Height(66);
        var costs = page.Row(18, along: Align.Center);
        for (var i = 0; i < costFields.Length; i++)
            costFields[i] = costs.Cost(Res.Icons[i], "", buy: TryTransform);
        var buttons = page.Row(along: Align.Center);
        btnChange = buttons.PriceButton(Lang.Get("ui_btn_change_building"), TryTransform, "clock", Theme.Amber).Sized(696, 99);
        costTimeLabel = btnChange.PriceLabel;
        offer = [costs.Object.Add<Layer>(), buttons.Object.Add<Layer>()];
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
        building = Building.selectedBuilding.OrNull()?.Get<Building>();
        if (curLevel > paramSpecInfo.levelLimit)
        {
            Close();
            return;
        }
        TFUtil.SetUiText(titleLabel, Lang.Get("ui_change_bld_brd_title", Lang.Get(paramSpecInfo.name)));
        foreach (var id in paramSpecInfo.transformTo.Where(id => id > 0).Append(paramSpecInfo.id))
            qz_uichangableItem.Template.Make<qz_uichangableItem>(grid.Object).SetData(SpecBuilding.GetSpec(id), this);
        SetCosts([0, 0, 0, 0], 0);
        grid.Object[0].Require<qz_uichangableItem>().Select();
    }

    public void Select(qz_uichangableItem selected)
    {
        foreach (var item in grid.Object.Children)
            item.Require<qz_uichangableItem>().Deselect();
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

    /// <summary>Selects the next or the previous building in the row, and stops at either end.</summary>
    void Shift(int step)
    {
        var next = currentIndex + step;
        if (next >= 0 && next < grid.Object.Children.Count)
            grid.Object[next].Require<qz_uichangableItem>().Select();
    }

    public void SelectWeapon(SpecBuilding.Info data)
    {
        var isOther = data.id != specInfo.id;
        TFUtil.SetUiText(targetNameLabel, isOther ? Lang.Get("{0}(으)로 변경", Lang.Get(data.name)) : Lang.Get(data.name));
        TFUtil.SetUiText(description, Lang.Get(data.desc));
        var step = Math.Clamp(currentLevel - 1, 0, data.costTime.Length - 1);
        currentChangeInfo = new(data.Price(step), data.costTime[step], data.id);
        // There is no point in paying for the type that the building already has
        if (isOther)
            SetCosts(currentChangeInfo.resource, currentChangeInfo.requiretime);
        foreach (var row in offer)
            (row.Alpha, row.Touchable) = (isOther ? 1 : 0, isOther);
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
        if (UserData.IsOrdered(target))
        {
            btnChange.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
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
                        if (answer.IsRefused || target.IsDestroyed)
                            return;
                        DoTransform(target, change);
                        target.LeaveAfterOrder(answer);
                    }
                ),
            closeTop: false
        );
    }

    static void DoTransform(Building target, ChangeRequirement change)
    {
        target.underConstruct = true;
        target.constructTargetLevel = target.infoJson!.Level;
        target.SetUpgrade(target.infoJson.Level, change.requiretime, 1, change.changeId);
    }

    public void Close() => Object.Destroy();
}
