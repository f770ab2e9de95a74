namespace Foothold.Client;

/// <summary>The price of the next level, or the reason why it isn't available.</summary>
public sealed partial class qz_unitupgradewithparts
{
    /// <summary>The level that the next upgrade leads to.</summary>
    public int targetlevel;

    /// <summary>Whether the next upgrade leads to level 1.</summary>
    public bool isUnlock;

    /// <summary>Whether the next upgrade leads to the highest level.</summary>
    public bool isMax;
    public bool notEnoughParts;
    public SpecParts.Info? needparts1;
    public SpecParts.Info? needparts2;
    public PartRequirement partsGroup1 = null!;
    public PartRequirement partsGroup2 = null!;
    public Cost? upgradeCost;
    public Button upgradeButton = null!;
    public SceneObject maxLevelReached = null!;
    qz_shipspecificdata? specificdata;
    Label toLevel = null!;

    /// <summary>The reason why the next upgrade isn't available, shown in place of the button.</summary>
    Label obstacle = null!;
    Label timeLeft = null!;

    /// <summary>The progress shown in place of the button while a building is working on this very upgrade.</summary>
    Bar work = null!;

    /// <summary>Everything that disappears at the highest level.</summary>
    Box next = null!;

    /// <summary>Adds everything about the next level, and returns the row with its requirements.</summary>
    Row BuildLevel(Box side, float top, float needsTop, string kind)
    {
        var level = side.Group("Level");
        next = level.Group("Next");
        toLevel = next.Heading("").AtTop(top, 30).Object.GetInChildren<Label>().First();
        var needs = next.Row(18, name: "Needs").AtTop(needsTop, 96).Taught("UNIT_NEEDS");
        partsGroup1 = needs.PartRequirement(AddParts1).Growing();
        partsGroup2 = needs.PartRequirement(AddParts2).Growing();
        var buttons = level.Row(18, name: "Buttons").AtBottom(0, 99);
        buttons.Button(Lang.Get("ui_btn_back"), Theme.Steel, Back).Sized(270, 99).Taught($"UPGRADE_{kind}_CLOSE");
        upgradeButton = buttons
            .Button(Lang.Get("ui_btn_upgrade"), Theme.Amber, ProceedUpgrade, "up", Theme.Heading)
            .Growing()
            .Height(99)
            .Named("BtnUpgrade")
            .Taught($"UPGRADE_{kind}_NEW");
        var closed = buttons.Well(Theme.BadPale, "Gate").Growing().Height(99);
        obstacle = closed.Text("", Theme.OnPaper(Theme.Strong, Weight.Bold).In(Theme.Bad), Align.Center, Wrap.Words).Fill(24, 6, 24, 6);
        work = buttons.Progress(0, Theme.FillGood, stripes: true).Growing().Height(99).Named("Making");
        timeLeft = work.Text("", Theme.OnField(Theme.Strong), Align.Center).Fill(12, 0, 12, 0);
        var best = buttons.Row(18, along: Align.Center, name: "MaxLevel").Growing().Height(99);
        best.Picture("medal", 84);
        best.Text(Lang.Get("ui_max_level"), Theme.OnPaper(Theme.Heading, Weight.Heavy));
        maxLevelReached = best.Object;
        visitEnable = [level.Object];
        return needs;
    }

    /// <param name="level">The current level; 0 if the player doesn't have the unit or ship yet.</param>
    /// <param name="missing">Any obstacle besides parts and prices, in words.</param>
    void ShowLevel(int level, int highest, int[] parts, Dictionary<int, int[]> counts, string caption, string missing = "")
    {
        targetlevel = level + 1;
        isUnlock = level == 0;
        isMax = level + 1 >= highest;
        notEnoughParts = false;
        var hasNext = level < highest;
        next.Object.Active = hasNext;
        maxLevelReached.Active = !hasNext;
        obstacle.Object.Parent!.Active = hasNext && missing.Length > 0;
        upgradeButton.Object.Active = hasNext && missing.Length == 0;
        needparts1 = Show(partsGroup1, 0);
        needparts2 = Show(partsGroup2, 1);
        ShowWork();
        if (!hasNext)
            return;
        TFUtil.SetUiText(toLevel, Lang.Get("ui_upgrade_to_level", TFUtil.NumberFormat(targetlevel)));
        TFUtil.SetUiText(obstacle, missing);
        upgradeButton.Words = Lang.Get(caption);
        // The button looks disabled, but a press on it says what is missing
        upgradeButton.ShownAs = notEnoughParts ? State.Disabled : null;

        SpecParts.Info? Show(PartRequirement group, int place)
        {
            var part =
                hasNext && place < parts.Length && parts[place] >= 0 && parts[place] < SpecParts.GetSpec().Length
                    ? SpecParts.GetSpecWithId(parts[place])
                    : null;
            group.Object.Active = part is not null;
            if (part is null)
                return null;
            var held = UserData.instance!.PartsHeld(part.id);
            var needed = counts[place].At(level);
            notEnoughParts |= held < needed;
            group.Show(part.icon_name!, Lang.Get(part.name), held, needed);
            return part;
        }
    }

    /// <summary>Whether nothing but prices can prevent the next upgrade.</summary>
    bool CanOrder => upgradeButton.Object.Active && !notEnoughParts;

    /// <summary>
    /// The progress of a building that is making this very ship, or teaching this unit its next level. The server doesn't sell the
    /// same thing twice.
    /// </summary>
    WorkProgress? UnderWay
    {
        get
        {
            if (IsVisit)
                return null;
            if (isShipInfo)
                return isUnlock ? WorkProgress.Of(ActState.Ship, openedDataSpecShip!.id) : null;
            return openedDataSpec is { } unit ? WorkProgress.Of(ActState.Research, unit.id) : null;
        }
    }

    void ShowWork()
    {
        var making = maxLevelReached.Active ? null : UnderWay;
        work.Object.Active = making is not null;
        if (making is not { } progress)
            return;
        // This upgrade has already been paid for
        next.Object.Active = false;
        obstacle.Object.Parent!.Active = false;
        upgradeButton.Object.Active = false;
        work.Value = progress.Done;
        timeLeft.Text = $"{Lang.Get(isShipInfo ? "ui_making" : "ui_researching")} · {progress.TimeLeft}";
    }

    protected override void OnStarted() =>
        this.ShowsTime(() =>
        {
            if (!work.Object.Active)
                return;
            if (UnderWay is null)
                RefreshData();
            else
                ShowWork();
        });

    public void RefreshStatUnit()
    {
        if (openedDataSpec is not { } unit)
            return;
        var level = UserData.instance!.GetUnitTechLevel(unit.id);
        ShowHeader(unit.name, unit.desc, unit.icon!, level);
        ShowLevel(
            level,
            unit.maxLevel,
            unit.needPartsId,
            unit.partsNumbers,
            level > 0 ? "ui_upgrade_common_btn_title" : "ui_upgrade_unlock_brd_title"
        );
        if (level < unit.maxLevel)
            upgradeCost!.Show(unit.researchCost[level], 0, CanOrder);
        ShowStats(unit, level);
    }

    public void RefreshStatShip()
    {
        if (openedDataSpecShip is not { } ship)
            return;
        var isKnown = UserData.instance!.MyShip(ship.id, IsVisit) is not null;
        var level = Math.Max(0, UserData.instance.GetMyShipLevel(ship.id, IsVisit));
        ShowHeader(ship.name, ship.desc, ship.Icon, level);
        var neededYardLevel = ship.maxLevel.At(level);
        var isYardTooLow =
            !IsVisit && level > 0 && level < ship.levelLimit && UserData.instance.GetRefId(SpecBuilding.exType.SYD) < neededYardLevel;
        ShowLevel(
            level,
            ship.levelLimit,
            ship.needPartsId,
            ship.partsNumbers,
            level > 0 ? "ui_upgrade_common_btn_title" : "ui_bld_alarm_const_ship",
            !isKnown ? UiShipBox.Missing(ship)
                : isYardTooLow ? Lang.Get("ui_ship_needs_yard", TFUtil.NumberFormat(neededYardLevel))
                : ""
        );
        specificdata!.SetData(ship, CanOrder);
        ShowStats(ship, level);
    }

    void ShowHeader(string? name, string? desc, string picture, int level) =>
        window.Show(
            level > 1 ? Lang.Get("ui_name_at_level", Lang.Get(name), TFUtil.NumberFormat(level)) : Lang.Get(name),
            Lang.Get(desc),
            picture
        );
}
