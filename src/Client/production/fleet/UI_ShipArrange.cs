namespace Foothold.Client;

/// <summary>The fleet's four berths in large, each with its ship's skills. Pressing a ship lets the player replace it.</summary>
public sealed partial class UI_ShipArrange : Component, ILeavable
{
    public static readonly Template Template = new(
        "UI_2/PopupShipArrange_tr",
        root => root.OnCanvas(Screens.Popups).Add<UI_ShipArrange>().Build()
    );

    public static UI_ShipArrange? instance => World.The<UI_ShipArrange>();

    /// <summary>The army screen, if it is open behind this window.</summary>
    static UiTotalDeployMent? Army => UiTotalDeployMent.instance.OrNull() is { Object.ActiveInTree: true } army ? army : null;

    /// <summary>The fleet's skills, each listed once.</summary>
    public readonly qz_skillinfoObject[] totalGrid = new qz_skillinfoObject[SpecShip.maxFleetSkills];
    public readonly qz_arrangedShip[] arrangeSlot = new qz_arrangedShip[SpecShip.dockCount];
    public Label totalEnergy = null!;

    /// <summary>Which ship lies in each berth; -1 for none.</summary>
    public int[] myShipArrange = [];

    /// <summary>The berth being filled.</summary>
    public int currentSelectedArrangeIndex;
    internal qz_skillinfoballoon infoballoon = null!;
    Window mainWindow = null!;

    void Build()
    {
        mainWindow = this.Window(Window.Medium, Lang.Get("함선 배치"), ClosePop);
        var harbour = mainWindow.Page.Group("Harbour").Fill(15, 15, 15, 123);
        harbour.Surface(ArmySurfaces.Harbour(.15f), "Water");
        var berths = harbour.Grid(0, 300, 12, 2, "Berths").Fill(12, 15, 12, 12);
        for (var i = 0; i < arrangeSlot.Length; i++)
            arrangeSlot[i] = qz_arrangedShip.Put(berths, this, i);
        var foot = mainWindow.Page.Row(18, name: "Foot").AtBottom(15, 93, 18, 18);
        var energy = foot.Well(name: "Energy").Growing().Height(93);
        energy.AsRow(12, new(18, 0));
        energy.Picture("energy", 54);
        energy.Text(Lang.Get("stat_energy"), Theme.OnPaper(Theme.Body));
        totalEnergy = energy.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy)).Growing();
        var skills = energy.Grid(39, 39, 9, SpecShip.maxFleetSkills / 2, "Skills");
        skills.Spacing = new(9, 3);
        for (var i = 0; i < SpecShip.maxFleetSkills; i++)
            totalGrid[i] = qz_skillinfoObject.Put(skills, 39);
        foot.Button(Lang.Get("ui_btn_done"), Theme.Green, ClosePop, "check").Sized(300, 93);
        BuildSelection();
        infoballoon = qz_skillinfoballoon.Put(this);
    }

    protected override void OnCreated()
    {
        Refresh();
        this.Shows(
            () =>
            {
                SetArrange();
                // The list of ships may be open: the player is waiting for one, or has just upgraded it
                wholeList.ShowAgain();
            },
            "user",
            "building",
            "ship",
            "ship_arrange",
            "ship_v2_skill"
        );
    }

    public void SetArrange()
    {
        var user = UserData.instance!;
        var total = 0;
        myShipArrange = user.MyShipArrange();
        for (var i = 0; i < arrangeSlot.Length; i++)
        {
            var level = user.GetMyShipLevel(myShipArrange[i]);
            if (level > 0)
                total += arrangeSlot[i].SetData(SpecShip.GetSpec(myShipArrange[i]), level);
            else
                arrangeSlot[i].SetDisable();
        }
        var max = SpecVars.GetLvHq(user.data!.User.CentreLevel).val2;
        totalEnergy.Text = TFUtil.OutOf(Math.Min(total, max), max);
        ShowSkills();
    }

    void ShowSkills()
    {
        var shown = 0;
        foreach (var slot in arrangeSlot)
        foreach (var skill in slot.Skills)
        {
            if (totalGrid.Take(shown).Any(other => other.info == skill.info))
                continue;
            totalGrid[shown].Object.Active = true;
            totalGrid[shown++].SetData(skill.info!, skill.shiplevel, skill.shipinfo, null, skill.arrayPosition);
        }
        for (; shown < SpecShip.maxFleetSkills; shown++)
            totalGrid[shown].Object.Active = false;
    }

    /// <summary>Lets the player choose a ship for an empty berth, or replace the ship in one that is taken.</summary>
    public void ClickArrange(int slot)
    {
        currentSelectedArrangeIndex = slot;
        if (arrangeSlot[slot].Lock is { Length: > 0 } reason)
            arrangeSlot[slot].Button.Refuse(reason);
        else if (!arrangeSlot[slot].IsTaken)
            UI_Manager.inst!.Open<UI_ShipSelect>("UI_2/PopupShipSelect_tr")?.Init(this, slot);
        else
        {
            SetSelectableList();
            ShowInfo();
        }
    }

    /// <param name="ship">The ship for the berth; -1 empties it.</param>
    internal void Put(int ship, int slot)
    {
        var page = PlaceInWindow.Of(this);
        UserData.instance!.SetShipArrange(
            slot,
            ship,
            answer =>
            {
                if (answer.IsRefused)
                    return;
                UserData.instance.SetShipArrange(answer.data["upd_ship_arrange"]);
                Army?.ShowListShipDeck();
                // By now, the player may be choosing a ship for another berth
                if (page is not { IsOpen: true })
                    return;
                Refresh();
                if (ship >= 0)
                    arrangeSlot[slot].Welcome();
                // The mouse now rests on the empty berth, which asks for another ship
                else
                    World.Interface.TurnPage();
            }
        );
    }

    /// <summary>Returns to the berths and updates them, because a ship may have been upgraded in the meantime.</summary>
    public void Refresh()
    {
        SetArrange();
        BackToMain();
    }

    /// <summary>The back button leads from the ships to the berths.</summary>
    public void Leave()
    {
        if (selectWindow.Object.Active)
            Refresh();
        else
            ClosePop();
    }

    public void ClosePop() => Object.Destroy();
}
