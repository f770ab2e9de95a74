namespace Foothold.Client;

/// <summary>The store room's layout, and how it slides in and out.</summary>
public sealed partial class UI_PopupEquipListView
{
    const float Width = 930;
    const float Height = 1032;
    const float SlideDistance = 1060;
    const float TileSize = 153;
    const float ListPadding = 9;
    const int Lanes = 5;
    const int Materials = 2;

    /// <summary>A tab for each <see cref="pell.EquipSystem.EQUIPTYPE"/>.</summary>
    static readonly (string Icon, string Words)[] tabs =
    [
        ("helmet", "ui_btn_soldiers"),
        ("truck", "ui_btn_cars"),
        ("tank", "ui_btn_tanks"),
        ("home", "ui_btn_buildings"),
    ];

    public bool curOpenState;
    public bool curAnimating;
    readonly UIEquipUpgradeMaterial[] m_matArr = new UIEquipUpgradeMaterial[Materials];
    Box m_rootTr = null!;
    Tint m_baseScreener = null!;
    Tabs m_tabs = null!;
    Label equipnumText = null!;
    Label m_materialSubTileText = null!;
    SceneObject m_itemObtainGuideRoot = null!;
    SceneObject browsing = null!;
    EquipmentTexts words = null!;
    RowList list = null!;
    ScrollBar bar = null!;
    Button sort = null!;
    Button wornButton = null!;

    void Build()
    {
        // Only pressing the area beside the window closes it
        m_baseScreener = this.Group("Ground").Dim();
        m_baseScreener.Object.Add<Button>().Clicked += CloseUI;
        var window = this.Window(new(Width, Height), Lang.Get("ui_store_room"), CloseUI, strip: Window.TabStrip, dim: 0);
        window.Jolts = false;
        m_rootTr = window.Object.Require<Box>().AnchorAt(1, .5f, Width, Height, -24);
        m_tabs = window.Strip.Tabs(null, 207, [.. tabs.Select(tab => (Lang.Get(tab.Words), tab.Icon))]);
        m_tabs.SelectionChanged += OnClickTab;
        BuildBar(window.Page.Row(12, name: "Bar").AtTop(18, 66, 24, 24));
        list = window.Page.List(UIEquipItem.Template, ShowItem, TileSize, Lanes, 18, new(ListPadding));
        bar = window.Page.ScrollBar(list.View);
        m_itemObtainGuideRoot = window
            .Page.Text(Lang.Get("ui_equip_none"), Theme.Quiet(Theme.Strong), Align.Center, Wrap.Words)
            .AtTop(330, 90, 60, 60)
            .Object;
        var foot = window.Page.Group("Browsing").AtBottom(15, 198, 24, 24);
        words = EquipmentTexts.Put(foot).AtTop(0, 105);
        var supplies = foot.Row(12, name: "Supplies").AtBottom(0, 78);
        m_materialSubTileText = supplies.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.InkSoft), wrap: Wrap.Twice).Growing();
        for (var i = 0; i < Materials; i++)
        {
            var place = i;
            m_matArr[i] = UIEquipUpgradeMaterial.Template.Make<UIEquipUpgradeMaterial>(supplies.Object);
            m_matArr[i].m_clickable = true;
            m_matArr[i].onClickAction = _ => OnClickUpgradeMaterial(place);
        }
        browsing = foot.Object;
        BuildSale(window.Page);
    }

    public void OpenUI()
    {
        if (curAnimating && curOpenState)
            return;
        ChangeTab(Math.Max(0, s_savedTabIdx), EquipSortType.GRADE, false);
        Slide(true);
    }

    public void CloseUI()
    {
        if (!curAnimating || curOpenState)
            Slide(false);
    }

    /// <summary>Slides the window in from the end of the screen, or out again.</summary>
    void Slide(bool open)
    {
        if (open == curOpenState)
            return;
        curOpenState = open;
        curAnimating = true;
        m_baseScreener.Object.Require<Button>().Interactable = open;
        World.Tweens.Stop(m_rootTr.Object);
        if (open)
            World.Tweens.Position(m_rootTr).From(new(SlideDistance, 0), .26, Ease.InOutExpo).InRealTime().Then(() => curAnimating = false);
        else
            World.Tweens.Position(m_rootTr).To(new(SlideDistance, 0), .18, Ease.OutExpo).InRealTime().Then(Object.Destroy);
    }

    /// <summary>
    /// Lets the list fill the space above the description of a piece, or above the sell button. The selected piece stays visible.
    /// </summary>
    void MakeRoom(int chosen)
    {
        var below =
            saleMode ? 132
            : words.Object.Active ? 225
            : 108;
        list.View.Fill(15, 93, 15, below);
        bar.AtEnd(6, 12, 102, below + 9);
        if (chosen >= 0)
            list.View.Offset = list.OffsetToShow(chosen);
    }
}
