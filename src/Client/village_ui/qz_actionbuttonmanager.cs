namespace Foothold.Client;

/// <summary>The keys of the selected building: what it can do, and what can be done about its work.</summary>
public sealed partial class qz_actionbuttonmanager : Component
{
    public static qz_actionbuttonmanager? _instance;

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
    public SceneObject deleteButton = null!;
    public SceneObject weaponTypeButton = null!;
    public SceneObject shipBuild = null!;
    public SceneObject dozerButton = null!;
    public SceneObject defenceMode = null!;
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
        upgradeButton = Add("up", "ui_btn_upgrade", Look.Amber, BtnUpgrade);
        harvestButton = Add("gold", "ui_btn_collect", Look.Green, BtnHarvest);
        resButtonSprite = harvestButton.GetInChildren<Image>().First();
        academyResearchButton = Add("helmet", "ui_btn_soldiers", Look.Steel, BtnAcademyResearch);
        unitCreateButton = Add("helmet", "ui_btn_soldiers", Look.Steel, BtnUnitCreate);
        tankCreateButton = Add("gear", "ui_btn_vehicles", Look.Steel, BtnTankCreate);
        shipConstructButton = Add("ship", "ui_btn_ships", Look.Steel, BtnShipConstruct);
        shipArrangeButton = Add("ship", "ui_btn_fleet", Look.Steel, BtnShipArrange);
        factoryResearchButton = Add("gear", "ui_btn_vehicles", Look.Steel, BtnFactoryResearch);
        speedUpButton = Add("speed", "ui_btn_finish", Look.Teal, BtnSpeedUp);
        cancelButton = Add("cross", "ui_btn_stop", Look.Red, BtnCancel);
        weaponTypeButton = Add("sword", "ui_btn_change", Look.Steel, BtnWeaponType);
        shipBuild = Add("hammer", "ui_btn_build", Look.Steel, ShowShipBuild);
        deleteButton = Add("cross", "ui_btn_delete", Look.Red, () => { });
        dozerButton = Add("hammer", "ui_btn_clear", Look.Amber, BtnDozer);
        swapDirection = Add("again", "ui_btn_turn", Look.Steel, SwapDirection);
        defenceMode = Add("shield", "ui_btn_guards", Look.Steel, DefenceMode);
        transport = Add("ship", "ui_btn_voyage", Look.Steel, SetTransPort);
        partsButton = Add("hammer", "ui_btn_parts", Look.Steel, BtnParts);
        intelButton = Add("helmet", "ui_btn_soldiers", Look.Steel, () => BtnIntel(0));
        intelMechButton = Add("gear", "ui_btn_vehicles", Look.Steel, () => BtnIntel(1));
        intelShipButton = Add("ship", "ui_btn_ships", Look.Steel, () => BtnIntel(2));
        intelOngoingButton = Add("target", "ui_btn_mission", Look.Steel, BtnIntelOnGoing);
        freeMark = speedUpButton.Badge(Lang.Get("ui_btn_free"), Look.FillGood).Object;

        SceneObject Add(string icon, string key, Enamel colour, Action clicked)
        {
            // They serve one building after the other, so they rest with the building and not by themselves
            var one = row.IconKey(icon, Lang.Get(key), colour, () => World.Interface.InNameOf(null, clicked)).Sized(132, 132).Object;
            accessAll.Add(one);
            return one;
        }
    }

    protected override void OnCreated()
    {
        _instance = this;
        (SceneObject Key, string Name)[] taught =
        [
            (speedUpButton, "BUILD_SPEEDUP"),
            (shipBuild, "DOCK_BUILD"),
            (unitCreateButton, "UNIT_PRODUCT"),
            (tankCreateButton, "TANK_PRODUCT"),
            (intelButton, "INTEL_UNIT_SEND"),
            (intelOngoingButton, "INTEL_REWARD"),
            (shipConstructButton, "SHIP_BUILD"),
            (shipArrangeButton, "SHIP_ARRANGE"),
            (transport, "TRANSPORT_SEND"),
            (upgradeButton, "UPGRADE"),
            (academyResearchButton, "MAINMENU_UNIT_UPGRADE"),
        ];
        foreach (var (key, name) in taught)
            qz_tutorialmanager.instance.OrNone()?.AddObject(key, name);
        OffAllButton();
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }

    /// <summary>What has been ordered and not answered can't be ordered again.</summary>
    protected override void OnFrame()
    {
        var waits = currentSelected.OrNone() is { } selected && UserData.IsOrdered(selected);
        if (waits == isResting)
            return;
        isResting = waits;
        foreach (var key in accessAll)
            if (key == infoButton)
                continue;
            else if (waits)
                key.Need<Button>().Rest();
            else
                key.Need<Button>().Wake();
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

    public void TryRefresh()
    {
        if (currentSelected.Exists())
            ShowButton(currentSelected);
    }

    public void ShowButton(Building selected)
    {
        currentSelected = selected;
        OffAllButton();
        freeMark.Active = false;
        selectedInfo.Object.Active = true;
        foreach (var key in KeysFor(selected))
            key.Active = true;
    }

    IEnumerable<SceneObject> KeysFor(Building selected)
    {
        var record = selected.infoJson;
        var row = selected.specBldInfo;
        var lv = record?["lv"].Int ?? 0;
        var state = record?["act_state"].Int ?? 0;
        var isVisit = TFGrid.instance!.isVisit;
        if (selected.Object.Tag == "Ship")
        {
            var ship = selected.specShipInfo!;
            selectedInfo.SetData(Lang.Get(ship.name), lv, true);
            return isVisit ? [infoButton]
                : state == ActState.Building ? [infoButton, speedUpButton, cancelButton]
                : lv < ship.levelLimit ? [infoButton, upgradeButton]
                : [infoButton];
        }
        selectedInfo.SetData(
            Lang.Get((record is null ? row! : SpecBuilding.GetSpec(record["spec_bld_id"].Int)).name),
            lv,
            lv > 0 && row!.ex_type != SpecBuilding.exType.RMO
        );
        if (isVisit)
            return [infoButton];
        if (row!.btn_type == SpecBuilding.btnType.RMO)
            return [dozerButton];
        if (record is null)
            return [];
        return state is >= ActState.Building and <= ActState.Voyage ? KeysAtWork(row, state) : KeysAtRest(selected, row, lv, state);
    }

    IEnumerable<SceneObject> KeysAtWork(SpecBuilding.Info row, int state)
    {
        if (state == ActState.Voyage)
            return [infoButton, transport];
        // Nothing stops the making of a part; the key says so
        cancelButton.Need<Button>().ShownAs = state == ActState.Parts ? State.Disabled : null;
        if (state == ActState.Parts)
            return [infoButton, partsButton, speedUpButton, cancelButton];
        freeMark.Active = state == ActState.Building && FinishesFree;
        return state == ActState.Building && row.btn_type == SpecBuilding.btnType.NAS
            ? [infoButton, speedUpButton, cancelButton, shipArrangeButton]
            : [infoButton, speedUpButton, cancelButton];
    }

    IEnumerable<SceneObject> KeysAtRest(Building selected, SpecBuilding.Info row, int lv, int state)
    {
        yield return infoButton;
        if (row.btn_type is SpecBuilding.btnType.AFH or SpecBuilding.btnType.FHQ or SpecBuilding.btnType.CFC)
            yield break;
        if (row.btn_type == SpecBuilding.btnType.DFO)
        {
            yield return swapDirection;
            yield break;
        }
        if (SpecBuilding.IsUpgradable(row, lv))
            yield return upgradeButton;
        foreach (var key in OwnKeys(selected, row, lv, state))
            yield return key;
    }

    SceneObject[] OwnKeys(Building selected, SpecBuilding.Info row, int lv, int state) =>
        row.btn_type switch
        {
            SpecBuilding.btnType.COM when UserData.instance!.GetRefId(SpecBuilding.exType.COM) >= 8 => [weaponTypeButton],
            SpecBuilding.btnType.NAS => [shipArrangeButton],
            SpecBuilding.btnType.BAR or SpecBuilding.btnType.DFA when state == ActState.Idle => [unitCreateButton, tankCreateButton],
            SpecBuilding.btnType.CSH when state == ActState.Idle => [shipConstructButton],
            SpecBuilding.btnType.ACA when state == ActState.Idle => [academyResearchButton],
            SpecBuilding.btnType.FAC when state == ActState.Idle => [factoryResearchButton],
            SpecBuilding.btnType.PRT => [partsButton],
            SpecBuilding.btnType.GRS => [Harvest(row)],
            SpecBuilding.btnType.DFC when CheckTransformLevel(row, lv) => [weaponTypeButton],
            SpecBuilding.btnType.TRD => [transport],
            SpecBuilding.btnType.SCT => selected.Get<qz_intelStatus>() is { isOnSpying: true }
                ? [intelOngoingButton]
                : [intelButton, intelMechButton, intelShipButton],
            _ => [],
        };

    SceneObject Harvest(SpecBuilding.Info row)
    {
        resButtonSprite.Picture = row.id switch
        {
            16 => "gold",
            18 => "iron",
            20 => "gas",
            22 => "titanium",
            _ => resButtonSprite.Picture,
        };
        return harvestButton;
    }

    /// <summary>From which level on a defence can be changed into its sister.</summary>
    public bool CheckTransformLevel(SpecBuilding.Info spec, int lv) =>
        lv
        >= spec.id switch
        {
            32 or 33 => 2,
            25 or 26 or 35 or 36 or 204 or 205 => 3,
            27 or 28 or 29 or 206 or 207 => 4,
            39 or 40 => 6,
            37 or 38 => 7,
            41 or 42 => 1,
            _ => 0,
        };

    /// <summary>What is still in the player's hand goes back first.</summary>
    Building Settled()
    {
        if (!currentSelected!.isValid)
            currentSelected.CancelPlacing();
        return currentSelected;
    }

    public void BtnInfo()
    {
        var selected = currentSelected!;
        if (selected.pickingType == Building.PickingType.Building)
            UI_Manager
                .inst!.Open("UI_2/PopupInfo_tr")
                ?.Get<qz_infopopup>()
                ?.Init(selected.specBldInfo!, Math.Max(1, selected.infoJson?["lv"].Int ?? 1), selected.uniqueId);
        else
            ShowShip(selected);
    }

    static void ShowShip(Building ship) =>
        UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_ShipUpgrade_1120")?.SetData(ship.specShipInfo!, null);

    public void BtnUpgrade()
    {
        var selected = Settled();
        if (selected.level >= SpecBuilding.HighestLevel)
            return;
        if (selected.pickingType == Building.PickingType.Ship)
            ShowShip(selected);
        else
            UI_Manager.inst!.Open<UI_PopupUpgrade>("UI_2/PopupUpgrade_tr")?.InitBuildingUpgrade(selected.specBldInfo!, selected.infoJson!);
    }

    public void BtnHarvest() => Settled().DoHarvest();

    static void Open(TFGrid.PopUpType type, Building? building, int tab) => TFGrid.instance!.OpenPopUp(type, building, tab);

    public void BtnAcademyResearch()
    {
        if (SpecBuilding.IsAcademy(Settled().specBldInfo!.ex_type))
            Open(TFGrid.PopUpType.BAR, currentSelected, 0);
        else
            Log.Error("ERROR !!! is not academy but you are attempting to research.");
    }

    public void BtnFactoryResearch()
    {
        if (SpecBuilding.IsFactory(Settled().specBldInfo!.ex_type))
            Open(TFGrid.PopUpType.BAR, currentSelected, 1);
        else
            Log.Error("ERROR !!! is not academy but you are attempting to research.");
    }

    public void BtnParts()
    {
        Settled();
        UI_Manager.inst!.Open("UI New/PopupArmory_t");
    }

    public void BtnUnitCreate() => Train(0);

    public void BtnTankCreate() => Train(1);

    void Train(int tab) =>
        Open(
            Settled().specBldInfo!.ex_type == SpecBuilding.exType.DUB ? TFGrid.PopUpType.OLD_BAR : TFGrid.PopUpType.BAR,
            currentSelected,
            tab
        );

    public void BtnIntel(int type)
    {
        Settled();
        if (type is >= 0 and <= 2)
            Open(
                type switch
                {
                    0 => TFGrid.PopUpType.INTEL,
                    1 => TFGrid.PopUpType.INTEL_MECH,
                    _ => TFGrid.PopUpType.INTEL_SHIP,
                },
                null,
                0
            );
    }

    public void BtnIntelOnGoing()
    {
        Settled();
        UI_Manager.inst!.Open("UI_2/PopupIntelActive_tr");
    }

    public void BtnShipConstruct()
    {
        Settled();
        TFGrid.instance!.OpenShipCreate();
    }

    public void BtnShipArrange() => TFGrid.instance!.OpenShipCreate();

    public void ShowShipBuild()
    {
        var selected = Settled();
        VillageMain.uiCommon!.CloseTopWindow();
        if (selected.specBldInfo!.ex_type == SpecBuilding.exType.AIR)
            Open(TFGrid.PopUpType.AIR, selected, 0);
        else
            Open(TFGrid.PopUpType.SHIP, null, 0);
    }

    public void BtnWeaponType()
    {
        var record = Settled().infoJson!;
        UI_Manager
            .inst!.Open<UI_PopupBuildingChange>("UI_2/PopupBuildingChange_tr")
            ?.Init(SpecBuilding.GetSpec(record["spec_bld_id"].Int), record["lv"].Int);
    }

    public void SetTransPort() => UI_Manager.inst!.Open<UI_Explore>("UI_2/UiExplorePopUp")?.Init(currentSelected!);

    public void DefenceMode() { }
}
