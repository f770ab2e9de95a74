namespace Foothold.Client;

/// <summary>
/// The intelligence office's window: a folder for each foreign unit and ship, and the three agents who can be sent.
/// </summary>
public sealed partial class UI_PopupIntel : BackBtnControl, IPooled
{
    const int Lanes = 4;
    const int Soldiers = 0;
    const int Vehicles = 1;
    const int Ships = 2;
    const float PanelWidth = 660;

    public static readonly Template Template = new("UI_2/PopupIntel_tr", root => root.Add<UI_PopupIntel>().Build())
    {
        Sample = root => root.Require<UI_PopupIntel>().ShowSoldiers(),
    };

    /// <summary>The nation whose units and ships are shown: "U" or "G".</summary>
    public string currentCont = Nations.Other;

    public int currentTech;
    public qz_intelSetter intelsetter = null!;
    Tabs tabs = null!;
    RowList scrollView = null!;
    Label gold = null!;
    Label gems = null!;

    /// <summary>The foreign units or ships of the open tab.</summary>
    object[] targets = [];

    /// <summary>The target an agent would be sent after.</summary>
    internal object? Selected { get; private set; }

    void Build()
    {
        Object.OnCanvas(Screens.Popups);
        var window = this.Window(Window.Full, Lang.Get("bld_spycenter"), Close, strip: Window.TabStrip);
        window.Page.Surface(GoodsSurfaces.Desk(), "Desk").Fill(15, 15, 15, 15);
        scrollView = window.Page.List(
            UI_IntelListScrollItem.Template,
            (row, i) => row.Require<UI_IntelListScrollItem>().SetData(targets[i], this),
            291,
            Lanes,
            18,
            new(24, 30, 24, 24)
        );
        scrollView.View.Fill(15, 15, PanelWidth + 42, 15);
        window.Page.ScrollBar(scrollView.View).AtEnd(PanelWidth + 27, 15, 30, 30);
        intelsetter = window.Page.Group("Mission").AtEnd(21, PanelWidth, 21, 21).Object.Add<qz_intelSetter>();
        intelsetter.Build(this);
        tabs = window.Strip.KindTabs((Lang.Get("ui_btn_ships"), "ship"));
        tabs.SelectionChanged += tab =>
        {
            if (Dossier.Missions.Any())
                ShowMission();
            else
                Show(tab);
        };
        gold = window.Strip.Purse();
        gems = window.Strip.Gems();
        this.Shows(Refresh, "user", "building", "tech_unit_spy");
    }

    /// <summary>
    /// Opens the window, or the mission while an agent is away. Players without an intelligence office are shown where to build
    /// one.
    /// </summary>
    void IPooled.Open(int tab, Building? building)
    {
        if (Requirement.Find(SpecBuilding.exType.SCB) is null)
            UI_Manager.inst!.ShowBuildPopUp(UiTotalConstruct.FirstTab);
        else if (Dossier.Missions.Any())
            ShowMission();
        else
        {
            Object.Active = true;
            intelsetter.Object.Require<Layer>().Touchable = true;
            VillageCamera.SpriteCameraVisiblity(false);
            SwapNationTab(Nations.Other);
            Show(Math.Max(Soldiers, tab));
        }
    }

    /// <summary>Shows the mission in place of this window: while an agent is away, no other can be sent.</summary>
    void ShowMission()
    {
        Close();
        UI_Manager.inst!.Open(PopupIntelActive.Template.Path);
    }

    /// <summary>Updates everything that shows the office's files, when an agent has left or come back.</summary>
    internal static void RefreshFiles()
    {
        qz_intelStatus.instance.OrNull()?.Refresh();
        qz_actionbuttonmanager._instance.OrNull()?.TryRefresh();
    }

    /// <summary>Chooses the nation whose folders are shown until the window closes: "U" or "G". Others have none.</summary>
    public void SwapNationTab(string nationCode)
    {
        if (nationCode is "U" or "G")
            currentCont = nationCode;
    }

    public void ShowSoldiers() => Show(Soldiers);

    public void ShowShip() => Show(Ships);

    void Show(int tab)
    {
        if (tabs is null)
            return;
        if (tabs.Selected != tab)
            tabs.Selected = tab;
        currentTech = tab;
        if (tab == Ships)
            targets = [.. SpecShip.GetAllSpecs().Where(ship => ship.nation == currentCont)];
        else
            targets = [.. SpecUnit.GetAllSpecs().Where(unit => HasFolder(unit, tab))];
        ShowWallet();
        scrollView.Count = targets.Length;
        scrollView.ShowAgain();
        // A target is already selected, so that one press on an agent is enough
        Choose(
            LastChoices.Get<object>(ListName, IsOpen)
                ?? targets.Where(IsOpen).MaxBy(target => new Dossier(target).LastMission)
                ?? targets[0]
        );
        // The list may still be scrolled as it was in another tab
        scrollView.View.Offset = Vector2.Zero;
        scrollView.View.Offset = scrollView.OffsetToShow(Array.IndexOf(targets, Selected));
    }

    string ListName => $"intel {currentTech} {currentCont}";

    static bool IsOpen(object target) => new Dossier(target) is { IsKnown: false, Lock: "" };

    /// <summary>Scrolls to a unit's or ship's folder, and selects it if an agent can be sent after it.</summary>
    internal void Find(object target)
    {
        // While an agent is away, the mission is shown instead
        if (!Object.Active || !targets.Contains(target))
            return;
        if (IsOpen(target))
            Choose(target);
        scrollView.View.Offset = scrollView.OffsetToShow(Array.IndexOf(targets, target));
    }

    void Refresh()
    {
        ShowWallet();
        Choose(Selected!);
    }

    void ShowWallet()
    {
        var held = UserData.instance!.MyResource();
        gold.Text = TFUtil.NumberFormat(held[0]);
        gems.Text = TFUtil.NumberFormat(held[Goods.Gems]);
    }

    /// <summary>Whether a unit has a folder. Units sold for gems, and those that aren't in any list, have none.</summary>
    bool HasFolder(SpecUnit.Info unit, int kind) =>
        unit.nation == currentCont && unit.showList && unit.isCash != 1 && (int)unit.techType == kind;

    internal void Choose(object target)
    {
        if (Selected is not null && Selected != target)
            SoundMng.Play("pages");
        Selected = target;
        LastChoices.Set(ListName, target);
        intelsetter.SetData(target);
        scrollView.ShowAgain();
    }

    /// <summary>Closes the window once the agent has taken the selected folder along.</summary>
    internal void SendOff()
    {
        // No other agent can be sent in the meantime
        intelsetter.Object.Require<Layer>().Touchable = false;
        if (scrollView.Shown.TryGetValue(Array.IndexOf(targets, Selected), out var folder))
            folder.Require<UI_IntelListScrollItem>().Leave(Close);
        else
            Close();
    }

    public void Close()
    {
        if (!Object.Active)
            return;
        VillageCamera.SpriteCameraVisiblity(true);
        Object.Active = false;
    }
}
