namespace Foothold.Client;

/// <summary>The window of the selected campaign battle: its missions, its rewards, and the attack button.</summary>
public sealed class qz_popupstageinfo : Component
{
    const float Width = 678;
    const float Height = 1032;

    /// <summary>The width of the area at the screen's edge that the window covers.</summary>
    public const float CoveredWidth = Width + 2 * Theme.Margin;

    public static readonly Template Template = new("UI_2/PopupStageInfo_tr", root => root.OnCanvas(Screens.Popups).Add<qz_popupstageinfo>())
    {
        Sample = root => root.Require<qz_popupstageinfo>().SetData(null, qz_pvedata.GetStageSpec("1001"), "1", "1"),
    };

    /// <summary>The open window; there is never more than one.</summary>
    public static qz_popupstageinfo? instance => World.The<qz_popupstageinfo>();

    public string storyIndex = "";
    public string stageIndex = "";

    protected override void OnCreated()
    {
        foreach (var last in World.All<qz_popupstageinfo>().Where(window => window != this).ToArray())
            last.Close();
        AdManagerNew.instance.OrNull()?.DestroyBannerView();
    }

    protected override void OnDestroyed()
    {
        if (instance != this)
            return;
        UI_PopupMapSelect.instance.OrNull()?.ShowWhole();
    }

    /// <param name="userprog">The player's record of this stage. Null if they never fought here.</param>
    public void SetData(Json? userprog, qz_pvedata.PVEStageSpec? spec, string storyindex, string stageindex)
    {
        storyIndex = storyindex;
        stageIndex = stageindex;
        if (spec is null)
            return;
        var window = this.Window(new(Width, Height), Lang.Get(spec.desc), Close, dim: 0).AnchorAt(1, .5f, Width, Height, -Theme.Margin);
        var page = window.Page.Group().Fill(24, 18, 24, 24);
        page.Text(Lang.Get("ui_pve_stage_slot_num", $"{storyindex} - {stageindex}"), Theme.Quiet(Theme.Body), Align.Center).AtTop(0, 33);
        BuildOrders(page, userprog, spec);
        BuildLoot(page, userprog, spec);
        page.Button(Lang.Get("ui_battle_attack"), Theme.Red, Attack, "battle", Theme.Title).AtBottom(0, 132).Taught("FIRST_CAMPAIGN_POPUP");
    }

    static void BuildOrders(Box page, Json? userprog, qz_pvedata.PVEStageSpec spec)
    {
        page.Heading(Lang.Get("ui_battle_mission_title")).AtTop(42, 30);
        string[] orders = [spec.mission_a, spec.mission_b, spec.mission_c];
        for (var i = 0; i < orders.Length; i++)
            if (qz_pvedata.GetMissionSpec(orders[i]) is { } order)
                BuildOrder(
                    page.Surface(Recipes.Card(), "Order").AtTop(87 + i * 123, 111),
                    Lang.Get(order.desc),
                    spec.s_pts_id[i],
                    spec.s_pts_n[i],
                    isDone: userprog is not null && userprog[CampaignRules.MissionFields[i]].Text.Contains('Y')
                );
    }

    static void BuildLoot(Box page, Json? userprog, qz_pvedata.PVEStageSpec spec)
    {
        page.Heading(Lang.Get("ui_campaign_loot_left")).AtTop(474, 30);
        int[] loot = [spec.res_0, spec.res_1, spec.res_2, spec.res_3];
        var at = 0;
        for (var type = 0; type < loot.Length; type++)
        {
            if (loot[type] <= 0)
                continue;
            var well = page.Well(name: $"ResIcon{type}").At(at % 2 * 300, 522 + at / 2 * 93, 294, 78);
            BuildResource(well, $"ResIcon{type}", left: loot[type] - (userprog?[$"res_{type}"].Int ?? 0));
            at++;
        }
    }

    static void BuildOrder(Surface card, string words, string code, int count, bool isDone)
    {
        card.Stars(isDone ? 1 : 0, 1, 60).AnchorAt(0, .5f, 60, 60, 18);
        card.Text(words, Theme.OnPaper(Theme.Body, Weight.Bold), wrap: Wrap.Twice).Fill(93, 9, 168, 9);
        var item = new PopupIntelActive.SpyRewardItem(code);
        if (item is not { rType: PopupIntelActive.RewardType.PARTS or PopupIntelActive.RewardType.SKILLPARTS, icon: not null })
            return;
        var reward = card.Well(name: "Reward").AtEnd(9, 150, 9, 9);
        reward.Picture(item).AnchorAt(0, .5f, 78, 78, 3);
        if (isDone)
            reward.Picture("check", 48).AnchorAt(1, .5f, 48, 48, -12);
        else
            reward.Text($"×{TFUtil.NumberFormat(count)}", Theme.OnPaper(Theme.Strong, Weight.Heavy), Align.End).Fill(78, 0, 12);
    }

    static void BuildResource(Surface well, string icon, int left)
    {
        well.Picture(icon, 54).AnchorAt(0, .5f, 54, 54, 12);
        well.Text(
                TFUtil.NumberFormat(Math.Max(0, left)),
                Theme.OnPaper(Theme.Strong, Weight.Heavy).In(left > 0 ? Theme.Ink : Theme.InkFaint),
                Align.End
            )
            .Fill(72, 0, left > 0 ? 18 : 66);
        if (left < 1)
            well.Picture("check", 42).AnchorAt(1, .5f, 42, 42, -12);
    }

    public void Attack() =>
        ArmyCheck.March(
            "ui_popup_unit_empty_desc",
            () =>
            {
                UI_PopupMapSelect.instance!.EnterBattle(storyIndex, stageIndex, false);
                Close();
            },
            this
        );

    public void Close() => Object.Destroy();
}
