namespace Foothold.Client;

/// <summary>Orders for the next level. With parts, a unit or a ship is upgraded at once.</summary>
public sealed partial class qz_unitupgradewithparts
{
    /// <summary>Which of the two parts, 0 or 1, the market was last opened for.</summary>
    public int partsOrder;

    public void ProceedUpgrade()
    {
        if (UnderWay is not null)
            return;
        // The window may have been closed and opened again, and still shows the old level
        if (IsOrdered)
            upgradeButton.Refuse(Lang.Get("ERR_ACT_STATE"));
        else if (obstacle.Object.ActiveInTree)
            ShowMessage(obstacle.Text);
        else if (notEnoughParts)
            upgradeButton.Refuse(Lang.Get("ui_toast_shortage_parts_alarm"));
        else if (isShipInfo)
            UpgradeShip(openedDataSpecShip!);
        else if (openedDataSpec is { } unit)
            UpgradeUnit(unit);
    }

    /// <summary>Whether an order for the next level of this very unit or ship is still unanswered.</summary>
    bool IsOrdered =>
        isShipInfo
            ? UserData.IsOrdered("/ShipV2/UpgradeV2", order => order.ShipType == openedDataSpecShip!.id)
            : UserData.IsOrdered("/Tech/Research", order => order.UnitType == openedDataSpec?.id);

    void UpgradeUnit(SpecUnit.Info unit)
    {
        var level = UserData.instance!.GetUnitTechLevel(unit.id);
        if (level >= unit.maxLevel)
            return;
        // The window stays open behind the question about missing gold, because the new level is shown here
        VillageMain.res!.Pay(
            [unit.researchCost[level]],
            _ =>
                Send(
                    done => UserData.instance!.Research(0, unit.id, 1, done),
                    unit.name,
                    "ui_toast_unit_maxlv_alarm",
                    "ui_toast_unit_unlock_alarm",
                    "Toast_Upgrade"
                ),
            closeTop: false
        );
    }

    void UpgradeShip(SpecShip.Info ship)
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

    /// <summary>
    /// Sends an order for the next level. The button is disabled until the answer arrives, so that a level isn't ordered
    /// twice.
    /// </summary>
    void Send(Action<UserData.dataComplete> send, string? name, string atBest, string atFirst, string usual)
    {
        if (upgradeButton.IsBusy)
            return;
        upgradeButton.BeginBusy(staysPressed: true);
        var what = Lang.Get(name);
        var news =
            isMax ? Lang.Get(atBest, what)
            : isUnlock ? Lang.Get(atFirst, what)
            : Lang.Get(usual, what, TFUtil.NumberFormat(targetlevel));
        var isNewShip = isShipInfo && isUnlock;
        send(answer =>
        {
            if (!IsDestroyed)
                upgradeButton.EndBusy();
            if (answer.IsRefused)
                return;
            // The ship may be selected in the harbour, where its level is shown
            if (isShipInfo)
                qz_actionbuttonmanager._instance.OrNull()?.TryRefresh();
            ShowMessage(news, name);
            if (isNewShip)
                qz_socialhandler.Instance?.AdbrixOneTimeExperiences("Ship_bld2");
            if (IsDestroyed)
                return;
            upgradeButton.Rest();
            window.Celebrate();
        });
    }

    public void AddParts1() => AddParts(0);

    public void AddParts2() => AddParts(1);

    void AddParts(int place)
    {
        _instance = this;
        partsOrder = place;
        var parts = openedDataSpec?.needPartsId ?? openedDataSpecShip!.needPartsId;
        TFGrid.instance!.OpenShopPopup(0, new Goods(GoodsKind.Parts, parts[place]).Code);
    }
}
