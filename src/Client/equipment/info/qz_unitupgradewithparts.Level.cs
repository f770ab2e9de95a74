namespace Foothold.Client;

/// <summary>What the next level takes, and how it is ordered. Parts raise a unit or a ship at once.</summary>
public sealed partial class qz_unitupgradewithparts
{
    public int targetlevel;

    /// <summary>The next step is the first one, or the last.</summary>
    public bool isUnlock;
    public bool isMax;
    public bool notEnoughParts;
    public SpecParts.Info? needparts1;
    public SpecParts.Info? needparts2;

    /// <summary>For which of the two the market was opened last.</summary>
    public int partsOrder;
    public Need partsGroup1 = null!;
    public Need partsGroup2 = null!;
    public Cost? upgradeCost;
    public Button upgradeButton = null!;
    public SceneObject maxLevelReached = null!;
    qz_shipspecificdata? specificdata;
    Label toLevel = null!;
    Label gate = null!;
    Label left = null!;

    /// <summary>Stands in place of the key while a building works on this very step.</summary>
    Bar work = null!;

    /// <summary>Everything that is gone at the highest level.</summary>
    Box next = null!;

    /// <summary>Gives back the row of what is needed.</summary>
    Row BuildLevel(Box side, float top, float needsTop, string kind)
    {
        var level = side.Group("Level");
        next = level.Group("Next");
        toLevel = next.Heading("").AtTop(top, 30).Object.GetInChildren<Label>().First();
        var needs = next.Row(18, name: "Needs").AtTop(needsTop, 96).Taught("UNIT_NEEDS");
        partsGroup1 = needs.Need(AddParts1).Growing();
        partsGroup2 = needs.Need(AddParts2).Growing();
        var keys = level.Row(18, name: "Keys").AtBottom(0, 99);
        keys.Key(Lang.Get("ui_btn_back"), Look.Steel, Back).Sized(270, 99).Taught($"UPGRADE_{kind}_CLOSE");
        upgradeButton = keys.Key(Lang.Get("ui_btn_upgrade"), Look.Amber, ProceedUpgrade, "up", Look.Heading)
            .Growing()
            .High(99)
            .Named("BtnUpgrade")
            .Taught($"UPGRADE_{kind}_NEW");
        var closed = keys.Well(Look.BadPale, "Gate").Growing().High(99);
        gate = closed.Text("", Look.OnPaper(Look.Strong, Weight.Bold).In(Look.Bad), Align.Center, Wrap.Words).Fill(24, 6, 24, 6);
        work = keys.Progress(0, Look.FillGood, stripes: true).Growing().High(99).Named("Making");
        left = work.Text("", Look.OnField(Look.Strong), Align.Center).Fill(12, 0, 12, 0);
        var best = keys.Row(18, along: Align.Center, name: "MaxLevel").Growing().High(99);
        best.Picture("medal", 84);
        best.Text(Lang.Get("ui_max_level"), Look.OnPaper(Look.Heading, Weight.Heavy));
        maxLevelReached = best.Object;
        visitEnable = [level.Object];
        return needs;
    }

    /// <param name="level">Today's; 0 for what the player doesn't have yet.</param>
    /// <param name="missing">What stands in the way besides parts and prices, in words.</param>
    void ShowLevel(int level, int highest, int[] parts, Dictionary<int, int[]> counts, string caption, string missing = "")
    {
        targetlevel = level + 1;
        isUnlock = level == 0;
        isMax = level + 1 >= highest;
        notEnoughParts = false;
        var hasNext = level < highest;
        next.Object.Active = hasNext;
        maxLevelReached.Active = !hasNext;
        gate.Object.Parent!.Active = hasNext && missing.Length > 0;
        upgradeButton.Object.Active = hasNext && missing.Length == 0;
        needparts1 = Show(partsGroup1, 0);
        needparts2 = Show(partsGroup2, 1);
        ShowWork();
        if (!hasNext)
            return;
        TFUtil.SetUiText(toLevel, Lang.Get("ui_upgrade_to_level", World.Language.Number(targetlevel)));
        TFUtil.SetUiText(gate, missing);
        upgradeButton.Words = Lang.Get(caption);
        // It looks switched off, but tells what is missing
        upgradeButton.ShownAs = notEnoughParts ? State.Disabled : null;

        SpecParts.Info? Show(Need group, int place)
        {
            var part =
                hasNext && place < parts.Length && parts[place] >= 0 && parts[place] < SpecParts.GetSpec().Length
                    ? SpecParts.GetSpecWithId(parts[place])
                    : null;
            group.Object.Active = part is not null;
            if (part is null)
                return null;
            var held = UserData.instance!.data!["parts"][$"p{part.id}"].Int;
            var needed = counts[place].At(level);
            notEnoughParts |= held < needed;
            group.Show(part.icon_name!, Lang.Get(part.name), held, needed);
            return part;
        }
    }

    /// <summary>
    /// The building's work on the first step of a ship, or on the last one
    /// of a soldier: both would be paid for nothing here.
    /// </summary>
    Making? UnderWay =>
        IsVisit ? null
        : isShipInfo
            ? isUnlock ? Making.Of(ActState.Ship, openedDataSpecShip!.id)
                : null
        : isMax && openedDataSpec is { } unit ? Making.Of(ActState.Research, unit.id)
        : null;

    void ShowWork()
    {
        var making = maxLevelReached.Active ? null : UnderWay;
        work.Object.Active = making is not null;
        if (making is not { } far)
            return;
        // What it took is paid
        next.Object.Active = gate.Object.Parent!.Active = upgradeButton.Object.Active = false;
        work.Value = far.Part;
        left.Text = $"{Lang.Get(isShipInfo ? "ui_making" : "ui_researching")} · {far.Left}";
    }

    protected override void OnStarted() => Run(Watch());

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!work.Object.Active)
                continue;
            if (UnderWay is null)
                RefreshData();
            else
                ShowWork();
        }
    }

    void RefreshStatUnit()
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
            ShowPrice(upgradeCost!, unit.researchCost[level], 0);
        ShowStats(unit, level);
    }

    void RefreshStatShip()
    {
        if (openedDataSpecShip is not { } ship)
            return;
        var isKnown = UserData.instance!.MyShip(ship.id, IsVisit) is not null;
        var level = Math.Max(0, UserData.instance.GetMyShipLevel(ship.id, IsVisit));
        ShowHeader(ship.name, ship.desc, ship.Icon, level);
        var yard = ship.maxLevel.At(level);
        var isClosed = !IsVisit && level > 0 && level < ship.levelLimit && UserData.instance.GetRefId(SpecBuilding.exType.SYD) < yard;
        ShowLevel(
            level,
            ship.levelLimit,
            ship.needPartsId,
            ship.partsNumbers,
            level > 0 ? "ui_upgrade_common_btn_title" : "ui_bld_alarm_const_ship",
            !isKnown ? UiShipBox.Missing(ship)
                : isClosed ? Lang.Get("ui_ship_needs_yard", World.Language.Number(yard))
                : ""
        );
        specificdata!.SetData(ship);
        ShowStats(ship, level);
    }

    void ShowHeader(string? name, string? desc, string picture, int level) =>
        portrait.Show(
            level > 1 ? Lang.Get("ui_name_at_level", Lang.Get(name), World.Language.Number(level)) : Lang.Get(name),
            Lang.Get(desc),
            picture
        );

    /// <summary>What the wallet lacks is told beside the price.</summary>
    internal static void ShowPrice(Cost cost, int price, int resource)
    {
        var missing = price - (int)MathF.Floor(Res.resource[resource]);
        cost.Show(TFUtil.NumberFormat(price), missing > 0 ? Lang.Get("ui_cost_missing", TFUtil.NumberFormat(missing)) : "");
    }

    public void ProceedUpgrade()
    {
        // What is short can be bought beside its price, but no shipyard
        if (UnderWay is not null)
            return;
        if (gate.Object.ActiveInTree)
            ShowMessage(gate.Text);
        else if (notEnoughParts)
            upgradeButton.Refuse(Lang.Get("ui_toast_shortage_parts_alarm"));
        else if (isShipInfo)
            RaiseShip(openedDataSpecShip!);
        else if (openedDataSpec is { } unit)
            RaiseUnit(unit);
    }

    void RaiseUnit(SpecUnit.Info unit)
    {
        var level = UserData.instance!.GetUnitTechLevel(unit.id);
        if (level >= unit.maxLevel)
            return;
        // The window stays open behind the offer: its new level is to be seen here
        VillageMain.res!.Pay(
            [unit.researchCost[level]],
            _ =>
                Send(
                    done =>
                        WWWHelper.PostQueue(
                            "Tech/Research",
                            new()
                            {
                                ["bd_idx"] = 0,
                                ["is_cash"] = 1,
                                ["spec_unit_id"] = unit.id,
                                ["tech_lv"] = level + 1,
                            },
                            done,
                            done
                        ),
                    unit.name,
                    "ui_toast_unit_maxlv_alarm",
                    "ui_toast_unit_unlock_alarm",
                    "Toast_Upgrade"
                ),
            closeTop: false
        );
    }

    void RaiseShip(SpecShip.Info ship)
    {
        if (ship.energy.At(targetlevel - 1) < 0)
            return;
        VillageMain.res!.Pay(
            specificdata!.GetUpgradeRes(),
            _ =>
                Send(
                    done => UserData.instance!.ShipUpgrade(specificdata.FindThisShip(), 1, done, ship.id),
                    ship.name,
                    "ui_toast_ship_maxlv_alarm",
                    "Toast_ShipComplete",
                    "Toast_ShipLevelupComplete"
                ),
            closeTop: false
        );
    }

    /// <summary>Two orders for one level would be one too many: the key rests until the answer is there.</summary>
    void Send(Action<UserData.dataComplete> send, string? name, string atBest, string atFirst, string usual)
    {
        if (upgradeButton.IsResting)
            return;
        upgradeButton.Rest();
        var what = Lang.Get(name);
        var news =
            isMax ? Lang.Get(atBest, what)
            : isUnlock ? Lang.Get(atFirst, what)
            : Lang.Get(usual, what, World.Language.Number(targetlevel));
        var isNewShip = isShipInfo && isUnlock;
        send(answer =>
        {
            if (!IsDestroyed)
                upgradeButton.Wake();
            if (answer.IsRefused)
                return;
            ShowMessage(news);
            if (isNewShip)
                qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Ship_bld2");
            VillageMain.instance!.CheckUnitUpgradeCount();
            if (IsDestroyed)
                return;
            RefreshAllUIComponents();
            portrait.Celebrate();
        });
    }

    public void AddParts1() => AddParts(0);

    public void AddParts2() => AddParts(1);

    /// <summary>The market shows this window again after a purchase.</summary>
    void AddParts(int place)
    {
        _instance = this;
        partsOrder = place;
        var parts = openedDataSpec?.needPartsId ?? openedDataSpecShip!.needPartsId;
        TFGrid.instance!.OpenShopPopup(0, new Goods(GoodsKind.Parts, parts[place]).Code);
    }
}
