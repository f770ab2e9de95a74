namespace Foothold.Client;

/// <summary>The ships in the harbour: four berths, the energy that the fleet brings, and what it can do.</summary>
public sealed partial class UiTotalDeployMent
{
    /// <param name="e">The energy that the ship in a berth brings.</param>
    /// <param name="id">The ship, or -1.</param>
    public sealed record ShipEnemyAndId(int e, int id);

    public sealed record ShipSkillInfo(string img, int lv);

    /// <summary>Where one of the fleet's skills is shown.</summary>
    sealed record SkillMark(SceneObject Object, Image Icon, Label Level);

    /// <summary>The room for skills beside the fleet's energy.</summary>
    const float SkillsWide = 780;
    const int ShipLanes = 4;

    /// <summary>The chosen berth, or -1.</summary>
    public int selectShipLayer = -1;

    /// <summary>A free berth was chosen for the player.</summary>
    public bool checkSelectShip;

    /// <summary>What the command centre allows.</summary>
    public int totalEnergy;

    /// <summary>What the fleet brings.</summary>
    public int useEnergy;

    /// <summary>By berth.</summary>
    public readonly Dictionary<int, ShipEnemyAndId> energyList = [];

    /// <summary>By skill; each stands here once.</summary>
    public readonly Dictionary<int, ShipSkillInfo> shipAddList = [];
    readonly UiShipBox[] shipDeckList = new UiShipBox[SpecShip.dockCount];
    readonly SkillMark[] shipSkillList = new SkillMark[SpecShip.mostSkills];
    List<SpecShip.Info> ships = [];
    RowList scrollViewShip = null!;
    Bar shipCapaGage = null!;
    Label shipCapaText = null!;

    void BuildFleet(SceneObject half)
    {
        var harbour = half.Parade("Harbour", ArmySurfaces.Harbour());
        (shipCapaGage, shipCapaText) = harbour.Gauge("energy", Lang.Get("stat_energy"), Look.FillEnergy, 180);
        var skills = harbour.Plate("Skills").Hang(1, 1, 0, 66, -501, -12);
        var keys = harbour.Row(12, name: "Keys").Hang(1, 1, 0, 78, -12, -9);
        keys.Key(Lang.Get("ui_btn_arrange"), Look.Steel, () => UI_Manager.inst!.Open("UI_2/PopupShipArrange_tr"), size: Look.Body)
            .Sized(192, 78);
        keys.Key(Lang.Get("bld_shipyard"), Look.Field, OpenShipyard, "hammer", Look.Body).Sized(270, 78);
        skills.Object.Add<Row>(row =>
        {
            row.Spacing = 9;
            row.Padding = new(12, 0);
        });
        for (var i = 0; i < SpecShip.mostSkills; i++)
        {
            var skill = skills.Group("Skill").Sized(60, 60);
            shipSkillList[i] = new(
                skill.Object,
                skill.Picture("star").Hang(.5f, .5f, 57, 57, 0, 3),
                skill.Text("", Look.OnField(Look.Small), Align.End).AtBottom(0, 24, 0, 3)
            );
            shipSkillList[i].Icon.StopsTouches = true;
            Explained(skill.Object.Add<Button>(), i);
        }
        var row = harbour.Row(12, name: "Berths").AtBottom(12, 216, 12, 12);
        for (var i = 0; i < shipDeckList.Length; i++)
            shipDeckList[i] = UiShipBox.Put(row, this, i).Growing().High(216).Taught($"SHIP_SLOT_{i + 1}");
        scrollViewShip = half.CardsBelow(UiShipBox.Template, (card, i) => card.Need<UiShipBox>().Init(ships[i], this), ShipLanes);
    }

    void Explained(Button key, int place)
    {
        key.Entered += Tell;
        key.Pressed += Tell;
        key.Left += () => tip.Release();
        key.Released += () => tip.Release();

        void Tell()
        {
            var skill = SpecSkill.GetSpecWithId(shipAddList.Keys.ElementAt(place));
            tip.Explain(skill.name, skill.desc, key.Object);
        }
    }

    public void ShowListShip()
    {
        ships = [.. SpecShip.GetAllSpecs().Where(ship => ship.nation == selectNation)];
        scrollViewShip.Count = ships.Count;
        scrollViewShip.View.Offset = Vector2.Zero;
    }

    public void ShowListShipDeck()
    {
        ReadFleet();
        shipCapaGage.Value = totalEnergy > 0 ? Math.Min(1, (float)useEnergy / totalEnergy) : 0;
        shipCapaText.Text = TFUtil.OutOf(useEnergy, totalEnergy);
        ShowSkills();
        ShowBerths();
        scrollViewShip.ShowAgain();
        ShowGold();
        TFGrid.instance.OrNone()?.SetShipPosition();
    }

    /// <summary>Who lies where, and what all of them bring together. The first free berth waits for a ship.</summary>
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
        useEnergy = energyList.Values.Sum(berth => berth.e);
        foreach (var (id, skill) in ud.GetShipSkills())
            shipAddList[id] = new(skill.info.Icon, skill.lv);
    }

    void ShowSkills()
    {
        ReSetShipSkill();
        // A large fleet knows more than there is room for beside its energy
        var size = Math.Min(60, (SkillsWide - 24) / Math.Max(1, shipAddList.Count) - 9);
        foreach (var (mark, skill) in shipSkillList.Zip(shipAddList.Values))
        {
            mark.Object.Active = true;
            mark.Object.Need<Box>().Sized(size, 60);
            mark.Icon.Picture = skill.img;
            mark.Icon.Hang(.5f, .5f, size - 3, size - 3, 0, 3);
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
            shipDeckList[i].ShowBerth(energyList[i].id, i == selectShipLayer, i < OpenBerths() ? "" : LockOfBerth(i));
    }

    internal static string LockOfBerth(int berth) => Requirement.Level(SpecBuilding.exType.HAR, SpecVars.GetNavalbaseMinLevel(berth + 1));

    /// <summary>How many berths the naval base has.</summary>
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

    /// <summary>Sends a ship to a berth; -1 sends away the one that is there.</summary>
    internal void Arrange(int place, int ship, Action done)
    {
        var order = new WWWHelper.Form { ["spec_ship_id"] = ship, ["slot"] = place };
        if (UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.HAR)?.infoJson is { } harbour)
            order["naval_bd_idx"] = harbour["bd_idx"];
        WWWHelper.PostQueue("ShipV2/SetArrangeV2", order, _ => done(), asker: this);
    }
}
