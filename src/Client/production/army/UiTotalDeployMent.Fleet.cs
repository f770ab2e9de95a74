namespace Foothold.Client;

/// <summary>The ships in the harbour: four berths, the energy that the fleet provides, and its skills.</summary>
public sealed partial class UiTotalDeployMent
{
    /// <param name="e">The energy provided by the ship in a berth.</param>
    /// <param name="id">The ship, or -1.</param>
    public sealed record ShipEnemyAndId(int e, int id);

    public sealed record ShipSkillInfo(string img, int lv);

    /// <summary>The sign for one of the fleet's skills.</summary>
    sealed record SkillMark(SceneObject Object, Image Icon, Label Level);

    /// <summary>The room for skills beside the fleet's energy.</summary>
    const float SkillsWidth = 780;
    const int ShipLanes = 4;

    /// <summary>The selected berth, or -1.</summary>
    public int selectShipLayer = -1;

    /// <summary>Whether an empty berth has already been selected for the player.</summary>
    public bool checkSelectShip;

    /// <summary>The energy that the command centre allows.</summary>
    public int totalEnergy;

    /// <summary>The energy that the fleet provides, up to the maximum. Ships of both nations can have a little more in battle.</summary>
    public int useEnergy;

    /// <summary>The ship in each berth, and the energy it provides.</summary>
    public readonly Dictionary<int, ShipEnemyAndId> energyList = [];

    /// <summary>The fleet's skills by their numbers, each listed once.</summary>
    public readonly Dictionary<int, ShipSkillInfo> shipAddList = [];
    readonly UiShipBox[] shipDeckList = new UiShipBox[SpecShip.dockCount];
    readonly SkillMark[] shipSkillList = new SkillMark[SpecShip.maxFleetSkills];
    List<SpecShip.Info> ships = [];
    RowList scrollViewShip = null!;
    Bar shipCapaGage = null!;
    Label shipCapaText = null!;

    void BuildFleet(SceneObject half)
    {
        var harbour = half.Parade("Harbour", ArmySurfaces.Harbour());
        (shipCapaGage, shipCapaText) = harbour.Gauge("energy", Lang.Get("stat_energy"), Theme.FillEnergy, 180);
        var skills = harbour.Plate("Skills").AnchorAt(1, 1, 0, 66, -501, -12);
        var buttons = harbour.Row(12, name: "Buttons").AnchorAt(1, 1, 0, 78, -12, -9);
        buttons
            .Button(Lang.Get("ui_btn_arrange"), Theme.Steel, () => UI_Manager.inst!.Open("UI_2/PopupShipArrange_tr"), size: Theme.Body)
            .Sized(192, 78);
        buttons.Button(Lang.Get("bld_shipyard"), Theme.Field, OpenShipyard, "hammer", Theme.Body).Sized(270, 78);
        skills.AsRow(9, new(12, 0));
        for (var i = 0; i < SpecShip.maxFleetSkills; i++)
        {
            var skill = skills.Group("Skill").Sized(60, 60);
            shipSkillList[i] = new(
                skill.Object,
                skill.Picture("star").AnchorAt(.5f, .5f, 57, 57, 0, 3),
                skill.Text("", Theme.OnField(Theme.Small), Align.End).AtBottom(0, 24, 0, 3)
            );
            shipSkillList[i].Icon.StopsTouches = true;
            ExplainOnTouch(skill.Object.Add<Control>(), i);
        }
        var row = harbour.Row(12, name: "Berths").AtBottom(12, 216, 12, 12);
        for (var i = 0; i < shipDeckList.Length; i++)
            shipDeckList[i] = UiShipBox.Put(row, this, i).Growing().Height(216).Taught($"SHIP_SLOT_{i + 1}");
        scrollViewShip = half.CardsBelow(UiShipBox.Template, (card, i) => card.Require<UiShipBox>().Init(ships[i], this), ShipLanes);
    }

    void ExplainOnTouch(Control icon, int place)
    {
        icon.Entered += ExplainSkill;
        icon.Pressed += ExplainSkill;
        icon.Left += () => tip.Release();
        icon.Released += () => tip.Release();

        void ExplainSkill()
        {
            var skill = SpecSkill.GetSpecWithId(shipAddList.Keys.ElementAt(place));
            tip.Explain(Lang.Get(skill.name), Lang.Get(skill.desc), icon.Object);
        }
    }

    public void ShowListShip()
    {
        ships = [.. SpecShip.GetAllSpecs().Where(ship => ship.nation == selectNation)];
        scrollViewShip.Count = ships.Count;
    }

    public void ReSetShipList() => ResetList(scrollViewShip);

    public void ShowListShipDeck()
    {
        ReadFleet();
        shipCapaGage.Value = totalEnergy > 0 ? (float)useEnergy / totalEnergy : 0;
        shipCapaText.Text = TFUtil.OutOf(useEnergy, totalEnergy);
        ShowSkills();
        ShowBerths();
        scrollViewShip.ShowAgain();
        ShowGold();
        TFGrid.instance.OrNull()?.SetShipPosition();
    }

    /// <summary>
    /// Reads which ship is in which berth, and the energy they provide together. Also selects the first empty berth, if the player
    /// hasn't selected one yet.
    /// </summary>
    void ReadFleet()
    {
        var ud = UserData.instance!;
        energyList.Clear();
        shipAddList.Clear();
        var arrangement = ud.MyShipArrange();
        var open = OpenBerths();
        for (var i = 0; i < arrangement.Length; i++)
        {
            if (arrangement[i] < 0 && i < open && !checkSelectShip)
            {
                selectShipLayer = i;
                checkSelectShip = true;
            }
            energyList[i] = new(arrangement[i] < 0 ? 0 : shipDeckList[i].Init(arrangement[i]), Math.Max(-1, arrangement[i]));
        }
        totalEnergy = varHq.val2;
        useEnergy = Math.Min(totalEnergy, energyList.Values.Sum(berth => berth.e));
        foreach (var (id, skill) in ud.GetShipSkills())
            shipAddList[id] = new(skill.info.Icon, skill.lv);
    }

    /// <summary>Lets the next ship go into the next empty berth, instead of replacing the last one.</summary>
    internal void SelectNextBerth()
    {
        selectShipLayer = -1;
        checkSelectShip = false;
    }

    void ShowSkills()
    {
        ReSetShipSkill();
        // A large fleet has more skills than there is room for beside its energy
        var size = Math.Min(60, (SkillsWidth - 24) / Math.Max(1, shipAddList.Count) - 9);
        foreach (var (mark, skill) in shipSkillList.Zip(shipAddList.Values))
        {
            mark.Object.Active = true;
            mark.Object.Require<Box>().Sized(size, 60);
            mark.Icon.Picture = skill.img;
            mark.Icon.AnchorAt(.5f, .5f, size - 3, size - 3, 0, 3);
            mark.Level.Text = TFUtil.NumberFormat(skill.lv);
        }
        shipSkillList[0].Object.Parent!.Active = shipAddList.Count > 0;
    }

    public void ReSetShipSkill()
    {
        foreach (var mark in shipSkillList)
            mark.Object.Active = false;
    }

    void ShowBerths()
    {
        for (var i = 0; i < shipDeckList.Length; i++)
            ShowBerth(i, energyList[i].id);
    }

    void ShowBerth(int berth, int ship) =>
        shipDeckList[berth].ShowBerth(ship, berth == selectShipLayer, berth < OpenBerths() ? "" : LockOfBerth(berth));

    internal static string LockOfBerth(int berth) => Requirement.Level(SpecBuilding.exType.HAR, SpecVars.GetNavalbaseMinLevel(berth + 1));

    /// <summary>The number of berths that the naval base has unlocked.</summary>
    public static int OpenBerths()
    {
        var level = UserData.instance!.GetRefId(SpecBuilding.exType.HAR);
        return level > 0 ? SpecVars.GetNavalbaseShipSlotCount(level) : 0;
    }

    public void SelectShipEnable(int index)
    {
        selectShipLayer = index is >= 0 and < SpecShip.dockCount ? index : -1;
        ShowBerths();
    }

    public void ClickSelectShipLayer(int num) => SelectShipEnable(num);

    public SceneObject? GetSelectedFromListShip() => GetBerth(selectShipLayer);

    public SceneObject? GetBerth(int index) => index is >= 0 and < SpecShip.dockCount ? shipDeckList[index].Object : null;

    public bool GetShipDeck(int specShipId) => energyList.Values.Any(berth => berth.id == specShipId);

    public void OutSlot(int index) => Arrange(index, -1, ShowListShipDeck);

    /// <summary>Sends a ship to a berth; -1 empties the berth.</summary>
    internal void Arrange(int place, int ship, Action done)
    {
        var order = new WWWHelper.Form { ShipType = ship, ["slot"] = place };
        if (UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.HAR)?.infoJson is { } harbour)
            order["naval_bd_idx"] = harbour.UniqueId;
        WWWHelper.PostQueue("ShipV2/SetArrangeV2", order, _ => done(), caller: this);
    }
}
