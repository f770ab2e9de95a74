namespace Foothold.Client;

/// <summary>
/// What the next level of a building brings and costs. Its buttons order that level, or say what has to be upgraded first.
/// </summary>
public sealed partial class UI_PopupUpgrade : Component
{
    /// <summary>A building, unit, ship or part that a level unlocks.</summary>
    /// <param name="refCount">How many more of a building there may be; 0 for everything else.</param>
    /// <param name="reach">The level it can now be upgraded to, if it was already available.</param>
    public readonly record struct AddListItem(int id, int refCount, bool isNew, string icon, string? name, int reach = 0);

    public static readonly Template Template = new(
        "UI_2/PopupUpgrade_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupUpgrade>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupUpgrade>().ShowSample(),
    };

    const int Resources = 4;

    // What the window shows, from top to bottom
    public qz_infoSetter infosetter = null!;
    SceneObject unlocks = null!;
    Label unlocksTitle = null!;
    public SceneObject objectListGrid = null!;

    // The price of the level, and the buttons that order it
    public SceneObject actionField = null!;
    public readonly Cost[] costFields = new Cost[Resources];
    public Label speedCostLabel = null!;
    public Label costTimeLabel = null!;
    SceneObject instant = null!;

    // Shown instead while another building's level is too low
    public SceneObject disableField = null!;
    public Label disableDescLabel = null!;

    public int targetLevel;
    public int[] costRes = [int.MaxValue, int.MaxValue, int.MaxValue, int.MaxValue];
    public float costTime = float.PositiveInfinity;

    /// <summary>The gems that it costs to get the level at once.</summary>
    public int costInstant;

    /// <summary>The building that was selected when the window opened.</summary>
    Building? building;
    SpecBuilding.Info spec = null!;
    Json record = null!;

    void Build()
    {
        infosetter = qz_infoSetter.Put(this, Close, out var page);
        var column = page.Column(12, name: "Unlocks");
        unlocks = column.Object;
        unlocksTitle = column.Heading("").Object.GetInChildren<Label>().First();
        objectListGrid = column.Grid(0, qz_upgradeaddeditem.Height, 15, columns: 5).Object;
        BuildAction(page.Column(18, name: "Action"));
        disableField = page.Well(Theme.BadPale).Height(99).Object;
        disableDescLabel = disableField
            .Text("", Theme.OnPaper(Theme.Strong, Weight.Bold).In(Theme.Bad), Align.Center, Wrap.Words)
            .Fill(24, 6, 24, 6);
    }

    void BuildAction(Column action)
    {
        actionField = action.Object;
        var costs = action.Row(18);
        // Players who buy the missing resources want to use them for this upgrade
        for (var i = 0; i < Resources; i++)
            costFields[i] = costs.Cost(Res.Icons[i], "", buy: TryUpgrade).Growing();
        var buttons = action.Row(18);
        var now = buttons.PriceButton(Lang.Get("ui_build_at_once"), SpeedUpgrade).Growing().Height(99);
        var usual = buttons
            .PriceButton(Lang.Get("ui_btn_upgrade"), TryUpgrade, "clock", Theme.Amber)
            .Growing()
            .Height(99)
            .Named("BtnUpgrade")
            .Taught("POPUP_UPGRADE");
        speedCostLabel = now.PriceLabel;
        costTimeLabel = usual.PriceLabel;
        instant = now.Object;
        this.Shows(Refresh, "user", "building", "engineer");
    }

    void ShowSample()
    {
        var centre = UserData.instance!.data!.Buildings.First(record => SpecBuilding.GetSpec(record.BuildingType).isCommandCenter);
        InitBuildingUpgrade(SpecBuilding.GetSpec(SpecBuilding.exType.COM)!, centre);
    }

    public void InitBuildingUpgrade(SpecBuilding.Info spec, Json record)
    {
        building = Building.selectedBuilding.OrNull()?.Get<Building>();
        this.spec = spec;
        this.record = record;
        if (record.Level < spec.levelLimit)
        {
            Show();
            return;
        }
        PopUp.ShowAlert(Lang.Get("Already Max Level."));
        Close();
    }

    /// <summary>
    /// Updates the window. If the building has reached the level in the meantime, the next one is offered, if there is any.
    /// </summary>
    void Refresh()
    {
        if (record.Level < spec.levelLimit)
            Show();
        else
            Close();
    }

    void Show()
    {
        targetLevel = record.Level + 1;
        infosetter.SetData(spec, targetLevel - 1, true, record);
        TFUtil.SetUiText(unlocksTitle, Lang.Get("ui_upgrade_unlocks", TFUtil.NumberFormat(targetLevel)));
        unlocks.Active = Unlocks.Show(Unlocks.WithUpgrades(spec, targetLevel).Select(item => (item, 0)), objectListGrid);
        ShowGate();
        ShowCosts();
    }

    void ShowGate()
    {
        var gate = spec.LimitingBuilding;
        var needed = FindLeastCommandLevel(spec, 0, targetLevel);
        var isOpen = UserData.instance!.GetRefId(gate) >= needed;
        actionField.Active = isOpen;
        disableField.Active = !isOpen;
        var name = Lang.Get(SpecBuilding.GetSpec(gate)!.name);
        TFUtil.SetUiText(disableDescLabel, Lang.Get("ui_upgrade_need_bldlevel_desc", name, TFUtil.NumberFormat(needed)));
    }

    public int FindLeastCommandLevel(SpecBuilding.Info spec, int commandLevel, int bldLevel) =>
        bldLevel <= SpecBuilding.HighestLevel ? spec.refLv[bldLevel - 1] : -1;

    void ShowCosts()
    {
        var step = targetLevel - 1;
        costTime = spec.costTime[step];
        costRes = spec.Price(step);
        costInstant = TFUtil.GetRubyTimeBuild((int)costTime) + TFUtil.GetRubyRes(costRes);
        costFields.Show(costRes);
        TFUtil.SetUiText(costTimeLabel, TFUtil.ShownTime(costTime));
        speedCostLabel.ShowPrice(costInstant, Goods.Gems);
        // Players shouldn't pay for an upgrade that they can finish for free in a moment
        instant.Active = !qz_actionbuttonmanager.FinishesFree;
    }

    public void Close() => Object.Destroy();
}
