namespace Foothold.Client;

/// <summary>Opens and closes the large windows, which are created once and then reused.</summary>
public sealed partial class TFGrid
{
    public enum PopUpType
    {
        FAC,
        ACA,
        INTEL,
        BUILDING,
        BAR,
        SHIP,
        AIR,
        OPTION,
        INTEL_MECH,
        INTEL_SHIP,
        SHOP,
        SCV,
        DIA,
        OLD_BAR,
        NULL,
    }

    public bool uiPoolReady;
    public IPooled? uiFactoryAndAcademy;
    public IPooled? uiPopUpIntel;
    public IPooled? popupBuildUI;
    public IPooled? popupUnitUI;
    public IPooled? popupUnitCreateUI;
    public IPooled? optionUI;
    public IPooled? shopPopUp;

    /// <summary>The type by which a window was last opened. Some windows have several, one for each of their pages.</summary>
    PopUpType requested = PopUpType.NULL;

    /// <summary>The reused window in front of the others; NULL if none is open.</summary>
    public PopUpType lastOpenedPopup =>
        World.Interface.FrontToBack().Select(screen => screen.Get<IPooled>()).FirstOrDefault(window => window is not null) is { } front
            ? Enum.GetValues<PopUpType>().Prepend(requested).First(type => WindowOf(type) == front)
            : PopUpType.NULL;

    public void SetPoolBuilding()
    {
        if (uiPoolReady || qz_tutorialmanager.playIntro)
            return;
        uiFactoryAndAcademy = Pool("UI_2/PopupResearch_tr");
        uiPopUpIntel = Pool("UI_2/PopupIntel_tr");
        popupBuildUI = Pool("UI/Final/Building Construct");
        popupUnitUI = Pool("UI/Final/TotalDeployMent", pages: 3);
        popupUnitCreateUI = Pool("UI/Final/PopUp_UnitProduce");
        optionUI = Pool("UI_2/Option Popup");
        shopPopUp = Pool("UI_2/Ui_Shop");
        WarmUp(qz_unitupgradewithparts.UnitTemplate);
        WarmUp(qz_unitupgradewithparts.ShipTemplate);
        WarmUp(qz_communityUI.Template);
        uiPoolReady = true;
    }

    /// <summary>Creates a window and destroys it again: windows that are created each time open faster after that.</summary>
    static void WarmUp(Template template)
    {
        var window = template.Make(UI_Manager.inst!.popup);
        template.Sample!(window);
        window.World.Interface.WarmUp(window.Require<Canvas>());
        window.Destroy();
    }

    /// <param name="pages">The number of pages to prepare in advance.</param>
    static IPooled Pool(string path, int pages = 0)
    {
        var window = qz_bundlemanager.GetSafePrefab(path)!.Make(UI_Manager.inst!.popUpLayer);
        var pooled = window.Require<IPooled>();
        var canvas = window.Require<Canvas>();
        if (pages == 0)
            window.World.Interface.WarmUp(canvas);
        while (pages-- > 0)
        {
            pooled.Open(pages, null);
            window.World.Interface.WarmUp(canvas);
        }
        pooled.Close();
        return pooled;
    }

    IPooled? WindowOf(PopUpType type) =>
        type switch
        {
            PopUpType.FAC or PopUpType.ACA => uiFactoryAndAcademy,
            PopUpType.INTEL or PopUpType.INTEL_MECH or PopUpType.INTEL_SHIP => uiPopUpIntel,
            PopUpType.BUILDING or PopUpType.SHIP or PopUpType.AIR => popupBuildUI,
            PopUpType.BAR => popupUnitUI,
            PopUpType.OLD_BAR => popupUnitCreateUI,
            PopUpType.OPTION => optionUI,
            PopUpType.SHOP or PopUpType.SCV or PopUpType.DIA => shopPopUp,
            _ => null,
        };

    public void OpenPopUp(PopUpType _type, Building? _bd = null, int _openbarwithtanks = 0)
    {
        Log.Debug($"::OpenPopUp:: {_type}");
        var leadsAway = _type is PopUpType.OPTION or PopUpType.SHOP or PopUpType.SCV or PopUpType.DIA;
        if (leadsAway && qz_tutorialmanager.isTutorialRunning)
            return;
        requested = _type;
        WindowOf(_type)?.Open(_type is PopUpType.BAR or PopUpType.OLD_BAR ? _openbarwithtanks : PageOf(_type), _bd);
    }

    /// <summary>The page at which a window opens; below zero for its default.</summary>
    static int PageOf(PopUpType type) =>
        type switch
        {
            PopUpType.ACA or PopUpType.INTEL or PopUpType.SHIP or PopUpType.SHOP => 0,
            PopUpType.FAC or PopUpType.INTEL_MECH or PopUpType.DIA => 1,
            PopUpType.INTEL_SHIP or PopUpType.SCV => 2,
            PopUpType.AIR => 4,
            _ => -1,
        };

    public void ClosePopUp(PopUpType type)
    {
        Log.Debug($"ClosePopUp : {type}");
        if (WindowOf(type) is not { } window)
            return;
        if (window is BackBtnControl screen && screen.GetControl().TryPop(out var inner))
            inner();
        else
            window.Close();
    }

    public void OpenBuildPopUp(int type) => popupBuildUI?.Open(type, null);

    public void OpenShipCreate() => popupUnitUI?.Open(2, null);

    public void OpenGemShop()
    {
        ClosePopUp(PopUpType.BAR);
        OpenPopUp(PopUpType.DIA);
    }

    /// <summary>Opens the soldiers, vehicles or ships of either nation.</summary>
    public void OpenPopupIntel(PopUpType type, string nation) => uiPopUpIntel?.Open(PageOf(type), null);

    /// <summary>Opens the shop where the missing parts are sold.</summary>
    public void OpenShopPopup(int type, string parts) => blackmarketscript.Open(parts);

    public void OpenPopupPackageShop(int type)
    {
        if (!qz_tutorialmanager.isTutorialRunning)
            shopPopUp?.Open(type, null);
    }
}
