namespace Foothold.Client;

/// <summary>The desk of the intelligence office: a folder for everything foreign, and beside them the three who can go and look.</summary>
public sealed partial class UI_PopupIntel : BackBtnControl, IPooled
{
    const int Lanes = 4;
    const int Soldiers = 0;
    const int Vehicles = 1;
    const int Ships = 2;
    const float Panel = 660;

    public static readonly Template Template = new("UI_2/PopupIntel_tr", root => root.Add<UI_PopupIntel>().Build())
    {
        Sample = root => root.Need<UI_PopupIntel>().ShowSoldiers(),
    };

    public string currentCont = "G";
    public int currentTech = -1;
    public qz_intelSetter intelsetter = null!;
    Tabs tabs = null!;
    RowList scrollView = null!;
    Label gold = null!;
    Label gems = null!;

    /// <summary>The foreign units or ships of the open tab.</summary>
    object[] targets = [];

    /// <summary>The one whom an agent would look at.</summary>
    internal object? Chosen { get; private set; }

    void Build()
    {
        Object.OnCanvas(Screens.Popups);
        this.Dim();
        var window = this.Case(Case.Full, Lang.Get("bld_spycenter"), strip: Case.TabStrip);
        window.Closing += Close;
        window.Page.Surface(GoodsSurfaces.Desk(), "Desk").Fill(15, 15, 15, 15);
        scrollView = window.Page.List(
            UI_IntelListScrollItem.Template,
            (row, i) => row.Need<UI_IntelListScrollItem>().SetData(targets[i], this),
            0,
            291,
            Lanes,
            18,
            new(24, 30, 24, 24)
        );
        scrollView.View.Fill(15, 15, Panel + 42, 15);
        window.Page.ScrollBar(scrollView.View).AtEnd(Panel + 27, 15, 30, 30);
        intelsetter = window.Page.Group("Mission").AtEnd(21, Panel, 21, 21).Object.Add<qz_intelSetter>();
        intelsetter.Build(this);
        tabs = window.Strip.KindTabs((Lang.Get("ui_btn_ships"), "ship"));
        tabs.Chosen += Show;
        gold = window.Strip.Purse();
        gems = window.Strip.Gems();
        this.Shows(Renew, "user", "building", "tech_unit_spy");
    }

    /// <summary>Who has no office is shown where to build one; while an agent is away there is nothing to choose.</summary>
    void IPooled.Open(int tab, Building? building)
    {
        if (UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.SCB) is not { } office)
            UI_Manager.inst!.ShowBuild();
        else if (office.Get<qz_intelStatus>() is { isOnSpying: true })
            UI_Manager.inst!.Open(PopupIntelActive.Template.Path);
        else
        {
            Object.Active = true;
            intelsetter.Object.Need<Layer>().Touchable = true;
            VillageCamera.SpriteCameraVisiblity(false);
            Show(Math.Max(Soldiers, tab));
        }
    }

    /// <summary>An agent has left or come back: whoever shows the office's files reads them anew.</summary>
    internal static void FilesChanged()
    {
        qz_intelStatus.instance.OrNone()?.Refresh();
        qz_actionbuttonmanager._instance.OrNone()?.TryRefresh();
    }

    public void ShowSoldiers() => Show(Soldiers);

    public void ShowShip() => Show(Ships);

    void Show(int tab)
    {
        if (tabs is null)
            return;
        if (tabs.Selected != tab)
            tabs.Selected = tab;
        currentCont = Nations.Other;
        currentTech = tab;
        if (tab == Ships)
            targets = [.. SpecShip.GetAllSpecs().Where(ship => ship.nation == currentCont)];
        else
            targets = [.. SpecUnit.GetAllSpecs().Where(unit => HasFolder(unit, tab))];
        var held = UserData.instance!.MyResource();
        gold.Text = TFUtil.NumberFormat(held[0]);
        gems.Text = TFUtil.NumberFormat(held[Goods.Gems]);
        scrollView.Count = targets.Length;
        scrollView.ShowAgain();
        // The next unknown one is chosen already, so that one press on an agent is enough
        Choose(Array.Find(targets, target => new Dossier(target) is { IsKnown: false, Lock: "" }) ?? targets[0]);
    }

    void Renew()
    {
        var held = UserData.instance!.MyResource();
        gold.Text = TFUtil.NumberFormat(held[0]);
        gems.Text = TFUtil.NumberFormat(held[Goods.Gems]);
        Choose(Chosen!);
    }

    /// <summary>Who is sold for gems, or stands in no list, has no folder.</summary>
    bool HasFolder(SpecUnit.Info unit, int kind) =>
        unit.nation == currentCont && unit.showList && unit.isCash != 1 && (int)unit.techType == kind;

    internal void Choose(object target)
    {
        if (Chosen is not null && Chosen != target)
            SoundMng.Play("pages");
        Chosen = target;
        intelsetter.SetData(target);
        scrollView.ShowAgain();
    }

    /// <summary>An agent is on his way, and takes the chosen folder along.</summary>
    internal void SendOff()
    {
        // Nobody else can be sent meanwhile
        intelsetter.Object.Need<Layer>().Touchable = false;
        if (scrollView.Shown.TryGetValue(Array.IndexOf(targets, Chosen), out var folder))
            folder.Need<UI_IntelListScrollItem>().Leave(Close);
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
