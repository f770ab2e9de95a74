namespace Foothold.Client;

/// <summary>The keys of the selected building: what it can do, and what can be done about its work.</summary>
public sealed partial class qz_actionbuttonmanager : Component
{
    public static qz_actionbuttonmanager? _instance => World.The<qz_actionbuttonmanager>();

    public SceneObject infoButton = null!;
    public SceneObject upgradeButton = null!;
    public SceneObject harvestButton = null!;
    public SceneObject academyResearchButton = null!;
    public SceneObject unitCreateButton = null!;
    public SceneObject tankCreateButton = null!;
    public SceneObject shipConstructButton = null!;
    public SceneObject shipArrangeButton = null!;
    public SceneObject factoryResearchButton = null!;
    public SceneObject speedUpButton = null!;
    public SceneObject cancelButton = null!;
    public SceneObject weaponTypeButton = null!;
    public SceneObject dozerButton = null!;
    public SceneObject intelButton = null!;
    public SceneObject intelMechButton = null!;
    public SceneObject intelShipButton = null!;
    public SceneObject intelOngoingButton = null!;
    public SceneObject swapDirection = null!;
    public SceneObject transport = null!;
    public SceneObject partsButton = null!;
    public List<SceneObject> accessAll = [];
    public qz_selectedInfo selectedInfo = null!;
    public Image resButtonSprite = null!;
    public SceneObject freeMark = null!;
    public Building? currentSelected;
    bool isResting;

    public static qz_actionbuttonmanager Put(Component parent)
    {
        var row = parent.Row(18, along: Align.Center, name: "Actions").AtBottom(24, 132, 480, 480);
        var bar = row.Object.Add<qz_actionbuttonmanager>();
        bar.Build(row);
        bar.selectedInfo = qz_selectedInfo.Put(parent);
        bar.selectedInfo.Object.Need<Box>().Position = new(0, 174);
        return bar;
    }

    void Build(Row row)
    {
        infoButton = Add("info", "ui_btn_info", Look.Steel, BtnInfo);
        upgradeButton = Add("up", "ui_btn_upgrade", Look.Amber, BtnUpgrade, taught: "UPGRADE");
        harvestButton = Add("gold", "ui_btn_collect", Look.Green, BtnHarvest);
        resButtonSprite = harvestButton.GetInChildren<Image>().First();
        academyResearchButton = Add("helmet", "ui_btn_soldiers", Look.Steel, BtnAcademyResearch, taught: "MAINMENU_UNIT_UPGRADE");
        unitCreateButton = Add("helmet", "ui_btn_soldiers", Look.Steel, BtnUnitCreate, taught: "UNIT_PRODUCT");
        tankCreateButton = Add("gear", "ui_btn_vehicles", Look.Steel, BtnTankCreate, taught: "TANK_PRODUCT");
        shipConstructButton = Add("ship", "ui_btn_ships", Look.Steel, BtnShipConstruct, taught: "SHIP_BUILD");
        shipArrangeButton = Add("ship", "ui_btn_fleet", Look.Steel, BtnShipArrange, taught: "SHIP_ARRANGE");
        factoryResearchButton = Add("gear", "ui_btn_vehicles", Look.Steel, BtnFactoryResearch);
        speedUpButton = Add("speed", "ui_btn_finish", Look.Teal, BtnSpeedUp, taught: "BUILD_SPEEDUP");
        cancelButton = Add("cross", "ui_btn_stop", Look.Red, BtnCancel);
        weaponTypeButton = Add("sword", "ui_btn_change", Look.Steel, BtnWeaponType);
        dozerButton = Add("hammer", "ui_btn_clear", Look.Amber, BtnDozer);
        swapDirection = Add("again", "ui_btn_turn", Look.Steel, SwapDirection);
        transport = Add("ship", "ui_btn_voyage", Look.Steel, SetTransPort, taught: "TRANSPORT_SEND");
        partsButton = Add("hammer", "ui_btn_parts", Look.Steel, BtnParts);
        intelButton = Add("helmet", "ui_btn_soldiers", Look.Steel, () => BtnIntel(0), taught: "INTEL_UNIT_SEND");
        intelMechButton = Add("gear", "ui_btn_vehicles", Look.Steel, () => BtnIntel(1));
        intelShipButton = Add("ship", "ui_btn_ships", Look.Steel, () => BtnIntel(2));
        intelOngoingButton = Add("target", "ui_btn_mission", Look.Steel, BtnIntelOnGoing, taught: "INTEL_REWARD");
        freeMark = speedUpButton.Badge(Lang.Get("ui_btn_free"), Look.FillGood).Object;

        SceneObject Add(string icon, string words, Enamel colour, Action clicked, string? taught = null)
        {
            // A key serves one building after the other. Whether it rests depends on the building (see OnFrame), and not on the last press
            var key = row.IconKey(icon, Lang.Get(words), colour, () => World.Interface.InNameOf(null, clicked)).Sized(132, 132);
            if (taught is not null)
                key.Taught(taught);
            accessAll.Add(key.Object);
            return key.Object;
        }
    }

    protected override void OnCreated() => OffAllButton();

    /// <summary>What has been ordered and not answered can't be ordered again.</summary>
    protected override void OnFrame()
    {
        var waits = currentSelected.OrNone() is { } selected && UserData.IsOrdered(selected);
        if (waits == isResting)
            return;
        isResting = waits;
        foreach (var key in accessAll.Where(key => key != infoButton).Select(key => key.Need<Button>()))
            if (waits)
                key.Rest();
            else
                key.Wake();
    }

    public void OffAllButton()
    {
        foreach (var key in accessAll)
        {
            key.Active = false;
            key.Need<Button>().Interactable = !qz_tutorialmanager.isTutorialRunning;
        }
        selectedInfo.Object.Active = false;
    }

    /// <summary>Whoever was let go of in the meantime gets no keys.</summary>
    public void TryRefresh()
    {
        if (selectedInfo.Object.Active && currentSelected.Exists())
            ShowButton(currentSelected);
    }

    public void ShowButton(Building selected)
    {
        currentSelected = selected;
        OffAllButton();
        freeMark.Active = false;
        selectedInfo.Object.Active = true;
        ShowName(selected);
        foreach (var key in KeysFor(selected))
            key.Active = true;
    }

    void ShowName(Building selected)
    {
        var lv = selected.infoJson?["lv"].Int ?? 0;
        if (selected.specShipInfo is { } ship)
            selectedInfo.SetData(Lang.Get(ship.name), lv, true);
        else
        {
            // While it is being changed the record names what it will be
            var row = selected.infoJson is { } record ? SpecBuilding.GetSpec(record["spec_bld_id"].Int) : selected.specBldInfo!;
            selectedInfo.SetData(Lang.Get(row.name), lv, lv > 0 && row.ex_type != SpecBuilding.exType.RMO);
        }
    }
}
