using System.Globalization;

namespace Foothold.Client;

/// <summary>The window for choosing a battle: one tab finds another player to attack, the other shows the campaigns.</summary>
public sealed class UI_PopupBattle : BackBtnControl
{
    sealed class SessionState
    {
        public int lastClearedCampaign;
    }

    const string LastCleared = "LAST_CAMPAIGN_CLEARED";
    const int ManyPieces = 490;

    public static readonly Template Template = new(
        "UI_2/PopupBattle_prr",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupBattle>().Build()
    );

    public static UI_PopupBattle? instance => World.The<UI_PopupBattle>();

    /// <summary>The newest campaign that was unlocked by a victory.</summary>
    public static ref int lastClearedCampaign => ref Session.Now.Of<SessionState>().lastClearedCampaign;

    public SceneObject scrollGrid = null!;
    public Label pvpMedal = null!;
    public Label pveStars = null!;
    public Label camoDecTime = null!;
    public SceneObject camoSimpleInfo = null!;
    public int pveStarCount;
    public int pveMaxStarCount;
    Tabs tabs = null!;
    Box raid = null!;
    Box campaign = null!;

    void Build()
    {
        Object.Add<MapMusic>();
        var window = this.Window(Window.Full, Lang.Get("ui_btn_battle"), Close, strip: Window.TabStrip);
        tabs = window.Strip.Tabs(null, 300, (Lang.Get("ui_battle_raid"), "battle"), (Lang.Get("ui_battle_campaign"), "flag"));
        tabs[1].Taught("PVE_BUTTON2");
        var won = window.Strip.Row(9, along: Align.End, name: "Stars").AtEnd(24, 300, 3, 9);
        won.Picture("star", 48);
        pveStars = won.Text("", Theme.OnField(Theme.Strong).In(Theme.Cream));
        raid = window.Page.Group("Raid").Fill(24, 24, 24, 24);
        campaign = window.Page.Group("Campaigns").Fill();
        campaign.Object.Active = false;
        BuildRaid();
        var scroll = campaign.Scroll(name: "Cards").Fill();
        scroll.Content.Object.Add<Grid>(grid =>
        {
            grid.Cell = new(564, 381);
            grid.Spacing = new(24);
            grid.Columns = 3;
            grid.Padding = new(24, 24, 24, 15);
        });
        campaign.ScrollBar(scroll).AtEnd(6, 12, 24, 18);
        scrollGrid = scroll.Content.Object;
        tabs.SelectionChanged += tab =>
        {
            raid.Object.Active = tab == 0;
            campaign.Object.Active = tab == 1;
            GetControl().Clear();
        };
        tabs[1].Clicked += GoStory;
    }

    void BuildRaid()
    {
        raid.Painting(Nations.Attack("landing"), .9f).Fill();
        raid.Text(Lang.Get("ui_battle_raid"), Theme.OnField(Theme.Display)).At(42, 24, 900, 90);
        raid.Text(Lang.Get("ui_battle_raid_desc"), Theme.OnField(Theme.Strong, Weight.Bold).In(Theme.Cream), wrap: Wrap.Words)
            .At(45, 117, 780, 84)
            .Vertical = Align.Start;
        // High enough for the preview's buttons to appear below the search, not under the mouse
        var facts = raid.Plate("Facts", 18).AnchorAt(0, 0, 870, 150, 36, 84);
        var medals = facts.Row(12).AtTop(9, 66, 24, 24);
        medals.Picture("medal", 57);
        pvpMedal = medals.Text("", Theme.OnDark(Theme.Heading, Weight.Heavy));
        medals.Text(Lang.Get("ui_battle_medals"), Theme.OnDark(Theme.Body)).Growing();
        var shield = facts.Row(12).AtBottom(9, 60, 24, 12);
        shield.Picture("shield", 51);
        camoDecTime = shield.Text("", Theme.OnDark(Theme.Body)).Growing();
        camoSimpleInfo = shield.Object;
        shield.IconButton("info", "", Theme.Steel, OpenCamoInfo).Sized(60, 60);
        var search = raid.PriceButton(Lang.Get("ui_battle_search"), GoPVP, "gold", Theme.Red)
            .AnchorAt(1, 0, 510, 150, -36, 84)
            .Named("BtnSearch");
        foreach (var label in search.Object.GetInChildren<Label>())
            label.Style = label.Style with { Size = Theme.Title };
        var empty = raid.Button(Lang.Get("ui_battle_empty_squad"), Theme.Amber, FillSquad, "helmet").AnchorAt(1, 0, 510, 84, -36, 252);
        Draw();
        this.Shows(Draw, "unit_deck", "user");

        void Draw()
        {
            var user = UserData.instance!;
            empty.Object.Active = user.HasEmptySquad;
            search.PriceLabel.ShowPrice(qz_pvpbattle.Cost, 0);
            pvpMedal.Text = TFUtil.NumberFormat(user.GetData("user").Medals);
        }
    }

    void FillSquad()
    {
        Close();
        UI_Manager.inst!.TotalDeployMentOpen();
    }

    protected override void OnCreated()
    {
        lastClearedCampaign = World.Settings.GetInt(LastCleared);
        ListCampaigns();
    }

    void ListCampaigns()
    {
        UI_CampaignScrollItem? before = null;
        foreach (var (key, story) in qz_pvedata.GetAllStory())
        {
            if (key == "0" || qz_bundlemanager.GetSafePrefab("UI_2/ListItemStory")?.Make<UI_CampaignScrollItem>(scrollGrid) is not { } card)
                continue;
            if (card.Init(story, this))
            {
                lastClearedCampaign = Math.Max(lastClearedCampaign, int.Parse(key, CultureInfo.InvariantCulture));
                before?.Select(false);
            }
            before = card;
        }
        if (World.Settings.GetInt(LastCleared) < lastClearedCampaign)
        {
            qz_socialhandler.Instance?.AdbrixActivity("Storyclr", $"{lastClearedCampaign}");
            World.Settings.SetInt(LastCleared, lastClearedCampaign);
        }
        pveStars.Text = TFUtil.OutOf(pveStarCount, pveMaxStarCount);
    }

    protected override void OnStarted()
    {
        camoDecTime.ShowTime(ShieldWords);
        Init();
    }

    /// <summary>How long the player's shield lasts, and how much of it a raid costs.</summary>
    static string ShieldWords()
    {
        var left = qz_shieldinfo.LeftWords;
        if (qz_shieldinfo.Left == 0)
            return left;
        return qz_shieldinfo.Penalty is > 0 and var costs
            ? Lang.Get("ui_battle_shield_costs", left, TFUtil.ShownTime(costs))
            : Lang.Get("ui_battle_shield_stays", left);
    }

    /// <summary>Starts a raid, unless the army is empty. Players with too much equipment are asked to sort it out first.</summary>
    public void GoPVP() => AdManagerNew.instance!.ShowAdmobInterstitialAd_m(GoPVPAfterTip);

    void GoPVPAfterTip()
    {
        if (UserData.instance!.data!.Equipment.Count < ManyPieces)
            GoPVPWithArmy();
        else
            UI_Manager.inst!.Open(EquipmentReminder.Template.Path)!.Require<EquipmentReminder>().proceed = GoPVPWithArmy;
    }

    void GoPVPWithArmy() => ArmyCheck.March("ui_popup_unit_empty_desc", qz_pvpbattle.PayAndFind, this);

    /// <summary>Shows the campaigns when the player presses their tab. The back button then leads to the first one.</summary>
    public void GoStory()
    {
        ShowStory();
        // The tab may be pressed again
        if (GetControl().Count > 0)
            return;
        AdManagerNew.instance.OrNull()?.ShowAdmobInterstitialAd_m();
        GetControl().Push(BackToMain);
    }

    public void ShowStory() => tabs.Selected = 1;

    public void BackToMain() => tabs.Selected = 0;

    /// <summary>
    /// Opens the window at the campaigns, after a campaign battle or to look for parts. The back button then closes it, because the
    /// player hasn't come from the first tab.
    /// </summary>
    public void InitWithCampaginSelect() => ShowStory();

    public static void OpenCamoInfo() => UI_Manager.inst!.Open("UI/Final/CamoGuide_0211");

    public void Close() => Object.Destroy();

    protected override void OnDestroyed() => AdManagerNew.instance.OrNull()?.DestroyBannerView();
}
