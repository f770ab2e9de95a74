namespace Foothold.Client;

/// <summary>
/// Everything about one kind of soldier or one ship: its values, how the next level changes them, and the upgrade button.
/// </summary>
public sealed partial class qz_unitupgradewithparts : Component, ILeavable
{
    sealed class SessionState
    {
        public qz_unitupgradewithparts? _instance;
        public UI_PopupEquipListView.EquipSortType savedEquipSortType = UI_PopupEquipListView.EquipSortType.GRADE;
    }

    public const int MAX_EQUIP_PARTS_SLOT = EquipmentRules.Slots;
    public const int MAX_EQUIP_GRADE = EquipmentRules.MaxGrade;
    const int ShipTab = 2;

    public static readonly Template UnitTemplate = new(
        "UI/Final/UI_UnitUpgrade_1120",
        root => root.OnCanvas(Screens.Popups).Add<qz_unitupgradewithparts>().BuildUnit()
    )
    {
        Sample = root => root.Require<qz_unitupgradewithparts>().SetData(SpecUnit.GetSpecWithId(0), null),
    };

    public static readonly Template ShipTemplate = new(
        "UI/Final/UI_ShipUpgrade_1120",
        root => root.OnCanvas(Screens.Popups).Add<qz_unitupgradewithparts>().BuildShip()
    )
    {
        Sample = root => root.Require<qz_unitupgradewithparts>().SetData(SpecShip.GetSpecWithId(0), null),
    };

    /// <summary>The window of this type that was opened last.</summary>
    public static ref qz_unitupgradewithparts? _instance => ref Session.Now.Of<SessionState>()._instance;

    /// <summary>The sort order last used for the equipment of units.</summary>
    public static ref UI_PopupEquipListView.EquipSortType savedEquipSortType => ref Session.Now.Of<SessionState>().savedEquipSortType;

    public SpecUnit.Info? openedDataSpec;
    public SpecShip.Info? openedDataSpecShip;
    public bool isShipInfo;

    /// <summary>The screen that opened the window.</summary>
    public UiTotalDeployMent? uiDeployMent;

    /// <summary>The tab to return to.</summary>
    public int tabType;

    /// <summary>Raised when the window closes. The numbers in the window behind it may be out of date.</summary>
    public event Action? Closed;

    static bool IsVisit => TFGrid.instance.OrNull()?.isVisit == true;

    protected override void OnCreated() =>
        this.Shows(
            RefreshData,
            "user",
            "building",
            "parts",
            "tech_unit",
            "tech_unit_spy",
            "ship",
            "ship_v2_skill",
            "ship_v2_skill_parts",
            "user_equip_parts"
        );

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }

    public void SetData(SpecShip.Info ship, UiTotalDeployMent? screen)
    {
        openedDataSpecShip = ship;
        isShipInfo = true;
        uiDeployMent = screen;
        tabType = ShipTab;
        window.ShowNation(ship.nation == "U");
        Init();
    }

    public void SetData(SpecUnit.Info unit, UiTotalDeployMent? screen)
    {
        openedDataSpec = unit;
        isShipInfo = false;
        uiDeployMent = screen;
        if (screen is not null)
            tabType = screen.type;
        window.ShowNation(unit.nation == "U");
        window.ShowFigures(isSingle: unit.attribute != "Man");
        if (VillageUnitStats.instance.Exists())
            VillageUnitStats.ReCalcUnitEquipStat(true);
        slots!.Init(new UnitWearer(unit));
        Init();
    }

    /// <summary>
    /// Shows the window's contents, without the buttons for upgrades while visiting another player's base.
    /// </summary>
    public void Init()
    {
        _instance = this;
        qz_infoSetter.InitSpec();
        foreach (var part in visitEnable)
            part.Active = !IsVisit;
        RefreshData();
    }

    /// <summary>Shows everything again, according to the player's current record.</summary>
    public void RefreshData()
    {
        if (isShipInfo)
            RefreshStatShip();
        else
            RefreshStatUnit();
    }

    /// <summary>The back button closes an open list before the window.</summary>
    public void Leave()
    {
        if (slots is { IsOpen: true })
            slots.CloseEquipPartsList();
        else if (specificdata is { IsOpen: true })
            specificdata.CloseSkills();
        else
            Back();
    }

    public void Back()
    {
        if (uiDeployMent.Exists())
            uiDeployMent.ClickTab(tabType);
        Object.Destroy();
        Closed?.Invoke();
    }

    /// <summary>Closes the window together with the screen behind it.</summary>
    public void Close()
    {
        TFGrid.instance.OrNull()?.ClosePopUp(TFGrid.PopUpType.BAR);
        if (!IsDestroyed)
            Object.Destroy();
        Closed?.Invoke();
    }

    public static void ShowMessage(string text, object? about = null)
    {
        if (!qz_tutorialmanager.isTutorialRunning)
            UI_VillageMenu.ShowToast(text, about);
    }
}
