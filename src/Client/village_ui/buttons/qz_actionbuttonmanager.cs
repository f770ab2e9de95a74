using SkiaSharp;

namespace Foothold.Client;

/// <summary>The buttons of the selected building, for its functions and for its work under way.</summary>
public sealed partial class qz_actionbuttonmanager : Component
{
    /// <summary>The distance between the buttons, and from them to the name above.</summary>
    const float Gap = 18;

    /// <summary>The distance from the buttons to the edge of the screen.</summary>
    const float Bottom = 24;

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
    bool isWaiting;

    public static qz_actionbuttonmanager Put(Component parent)
    {
        // A click that misses the buttons mustn't select what is behind them
        var ground = parent.Tint(SKColors.Transparent).Named("Actions").AnchorAt(.5f, 0, 0, Gap + 132 + Bottom);
        var bar = ground.Object.Add<qz_actionbuttonmanager>();
        bar.Build(ground.AsRow(Gap, new(Gap, Gap, Gap, Bottom)));
        bar.selectedInfo = qz_selectedInfo.Put(parent);
        bar.selectedInfo.Object.Require<Box>().Position = new(0, 174);
        return bar;
    }

    void Build(Row row)
    {
        infoButton = Add("info", "ui_btn_info", Theme.Steel, BtnInfo);
        upgradeButton = Add("up", "ui_btn_upgrade", Theme.Amber, BtnUpgrade, taught: "UPGRADE");
        harvestButton = Add("gold", "ui_btn_collect", Theme.Green, BtnHarvest);
        resButtonSprite = harvestButton.GetInChildren<Image>().First();
        academyResearchButton = Add("helmet", "ui_btn_soldiers", Theme.Steel, BtnAcademyResearch, taught: "MAINMENU_UNIT_UPGRADE");
        unitCreateButton = Add("helmet", "ui_btn_soldiers", Theme.Steel, BtnUnitCreate, taught: "UNIT_PRODUCT");
        tankCreateButton = Add("tank", "ui_btn_vehicles", Theme.Steel, BtnTankCreate, taught: "TANK_PRODUCT");
        shipConstructButton = Add("ship", "ui_btn_ships", Theme.Steel, BtnShipConstruct, taught: "SHIP_BUILD");
        shipArrangeButton = Add("ship", "ui_btn_fleet", Theme.Steel, BtnShipArrange, taught: "SHIP_ARRANGE");
        factoryResearchButton = Add("tank", "ui_btn_vehicles", Theme.Steel, BtnFactoryResearch);
        speedUpButton = Add("speed", "ui_btn_finish", Theme.Teal, BtnSpeedUp, taught: "BUILD_SPEEDUP");
        cancelButton = Add("cross", "ui_btn_stop", Theme.Red, BtnCancel);
        weaponTypeButton = Add("sword", "ui_btn_change_building", Theme.Steel, BtnWeaponType);
        dozerButton = Add("hammer", "ui_btn_clear", Theme.Amber, BtnDozer);
        swapDirection = Add("again", "ui_btn_turn", Theme.Steel, SwapDirection);
        transport = Add("ship", "ui_btn_voyage", Theme.Steel, SetTransPort, taught: "TRANSPORT_SEND");
        partsButton = Add("hammer", "ui_btn_parts", Theme.Steel, BtnParts);
        intelButton = Add("helmet", "ui_btn_soldiers", Theme.Steel, () => BtnIntel(0), taught: "INTEL_UNIT_SEND");
        intelMechButton = Add("tank", "ui_btn_vehicles", Theme.Steel, () => BtnIntel(1));
        intelShipButton = Add("ship", "ui_btn_ships", Theme.Steel, () => BtnIntel(2));
        intelOngoingButton = Add("target", "ui_btn_mission", Theme.Steel, BtnIntelOnGoing, taught: "INTEL_REWARD");
        freeMark = speedUpButton.Badge(Lang.Get("ui_btn_free"), Theme.FillGood).AnchorAt(1, 1, 0, 36, 9, 9).Object;

        SceneObject Add(string icon, string words, ButtonColours colour, Action clicked, string? taught = null)
        {
            // One button serves many buildings. Whether it is disabled depends on the building (see OnFrame), not on the last
            // press
            var button = row.IconButton(icon, Lang.Get(words), colour, () => World.Interface.OnBehalfOf(null, clicked)).Sized(132, 132);
            if (taught is not null)
                button.Taught(taught);
            accessAll.Add(button.Object);
            return button.Object;
        }
    }

    protected override void OnCreated() => OffAllButton();

    /// <summary>Disables the buttons while an order for the building hasn't been answered yet.</summary>
    protected override void OnFrame()
    {
        // The command centre may reach a higher level while another building is selected
        if (freeMark.Active && !FinishesFree)
            freeMark.Active = false;
        var waits = currentSelected.OrNull() is { } selected && UserData.IsOrdered(selected);
        if (waits == isWaiting)
            return;
        isWaiting = waits;
        foreach (var button in accessAll.Where(button => button != infoButton).Select(button => button.Require<Button>()))
            if (waits)
                button.BeginBusy();
            else
                button.EndBusy();
    }

    public void OffAllButton()
    {
        foreach (var button in accessAll)
        {
            button.Active = false;
            button.Require<Button>().Interactable = !qz_tutorialmanager.isTutorialRunning;
        }
        selectedInfo.Object.Active = false;
        Object.Require<Graphic>().StopsTouches = false;
    }

    /// <summary>Updates the buttons, unless the building has been deselected in the meantime.</summary>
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
        Object.Require<Graphic>().StopsTouches = true;
        ShowName(selected);
        foreach (var button in ButtonsFor(selected))
            button.Active = true;
    }

    void ShowName(Building selected)
    {
        var lv = selected.infoJson?.Level ?? 0;
        if (selected.specShipInfo is { } ship)
            selectedInfo.SetData(Lang.Get(ship.name), lv, true);
        else
        {
            var row = selected.Kind;
            selectedInfo.SetData(Lang.Get(row.name), lv, lv > 0 && row.ex_type != SpecBuilding.exType.RMO);
        }
    }
}
