namespace Foothold.Client;

public sealed partial class UI_PopupResult
{
    const int StarRewards = 5;
    const int MostLarge = 4;
    const string EventPercent = "50";

    void BuildLoot(Box page, qz_battleresource.BattleStageData data)
    {
        var row = page.Row(12, along: Align.Center, name: "Loot").AtTop(0, 120);
        resParent = row.Object;
        int[] gained = [data.goldGained, data.ironGained, data.gasGained, data.titaniumGained];
        var wide = gained.Count(amount => amount > 0) > 3 ? 285 : 384;
        for (var type = 0; type < gained.Length; type++)
        {
            if (gained[type] <= 0)
                continue;
            var card = row.Surface(Recipes.Card(), $"ResIcon{type}").Sized(wide, 120);
            var kept = Math.Clamp(data.received?[type] ?? gained[type], 0, gained[type]);
            var room = Res.maxCapacity[type] - Res.resource[type];
            var count = card.Text("0", Look.OnPaper(Look.Heading, Weight.Heavy), Align.Center);
            if (kept < gained[type] && room < 1)
            {
                // What was won for nothing has a reason
                card.Picture($"ResIcon{type}", 57).Hang(0, 1, 57, 57, 15, -9);
                count.AtTop(9, 57, 78, 78);
                card.Text(
                        Lang.Get(wasPvp ? "ui_result_store_full" : "ui_result_store_waits", World.Language.Number(gained[type] - kept)),
                        Look.OnPaper(Look.Small, Weight.Bold).In(Look.Bad),
                        Align.Center
                    )
                    .AtBottom(9, 36, 12, 12);
            }
            else
            {
                card.Picture($"ResIcon{type}", 69).Hang(.5f, 1, 69, 69, 0, -6);
                count.AtBottom(3, 45, 9, 9);
            }
            Run(AniResUpdate(count, 0, kept, ""));
        }
        // A defeat says why it is one
        var why = isWinbattle
            ? ""
            : Lang.Get(
                BattleCourse.Now switch
                {
                    { timeEnd: true } => "ui_result_time",
                    { isRetreat: true } => "ui_result_retreat",
                    _ => "ui_result_nobody",
                }
            );
        noResourcesGained = page.Text($"{why}\n{Lang.Get("ui_result_nothing")}".Trim(), Look.Quiet(Look.Strong), Align.Center)
            .AtTop(0, 120)
            .Object;
        noResourcesGained.Active = resParent.Children.Count == 0;
    }

    void BuildRewards(Box page, qz_battleresource.BattleStageData data)
    {
        var all = page.Group("Rewards").At(0, 228, 504, 222);
        all.Heading(EventOf(data) ?? Lang.Get("ui_result_for_stars")).AtTop(0, 30);
        var goods = Goods(data.fetchedPartsRewardData)
            .Where(good =>
                good.Item.rType
                    is PopupIntelActive.RewardType.PARTS
                        or PopupIntelActive.RewardType.SKILLPARTS
                        or PopupIntelActive.RewardType.EQUIP_PARTS
                        or PopupIntelActive.RewardType.UPGRADE_PARTS
            )
            .Take(StarRewards)
            .ToList();
        // An event pays something on top
        if (data.fetchedPVEData?["event_reward"] is { Exists: true } more && more["amount"].Int > 0)
            goods.Add((new(more["code"].Text), more["amount"].Int));
        if (goods.Count == 0)
        {
            if (data.StarsNow == 0)
                all.Text(Lang.Get("ui_result_no_stars"), Look.Quiet(Look.Body), wrap: Wrap.Words).AtTop(48, 96);
            return;
        }
        var size = goods.Count <= 3 ? 156 : 504f / goods.Count - 9;
        var cards = all.Row(goods.Count <= 3 ? 18 : 9, name: "Items").AtTop(48, 156);
        foreach (var (item, count) in goods)
            GoodsCard.Put(cards, item, count, size);
    }

    /// <summary>What is paid on top of everything in these days, if there is an event.</summary>
    static string? EventOf(qz_battleresource.BattleStageData data)
    {
        if ((data.isPVP ? data.fetchedBattleData : data.fetchedPVEData)?["event_reward"] is not { Exists: true } more)
            return null;
        return data.isPVP ? Lang.Get("ui_event_lg_bonus_desc", more["amount"].Text) : Lang.Get("ui_popup_event_name_pvestar", EventPercent);
    }

    void BuildBonus(Surface well, Json answer)
    {
        leagueResultGroup = well.Object;
        well.Object.Add<Row>(row =>
        {
            row.Spacing = 12;
            row.Padding = new(24, 0);
        });
        // The season may just have ended: what was fought for still counts
        var grade = UserData
            .instance!.GetData("user_pvp_record_season")[LeftMenu.instance is { leagueEnd: true } ? "prev_league_grade" : "league_grade"]
            .Int;
        LeagueClassLayer.Put(well, 66).Init(grade, 0);
        // The better the battle, the more stands behind the league's name
        var goods = Goods(answer["league_reward_list"]).ToList();
        var (size, letters) = goods.Count > MostLarge ? (45, Look.Body) : (57, Look.Strong);
        well.Text(
                Lang.Get("ui_result_league_pays", Lang.Get(SpecLeague.GetSpecWithId(grade)?.league_name ?? "")),
                Look.OnPaper(letters, Weight.Bold),
                wrap: Wrap.Twice
            )
            .Growing();
        foreach (var (item, count) in goods)
        {
            well.Picture(PictureOf(item), size);
            well.Text(
                item.rType == PopupIntelActive.RewardType.RESOURCE
                    ? $"+{World.Language.Number(count)}"
                    : $"×{World.Language.Number(count)}",
                Look.OnPaper(letters, Weight.Heavy)
            );
        }
    }

    static IEnumerable<(PopupIntelActive.SpyRewardItem Item, int Count)> Goods(Json? list) =>
        from entry in list ?? Json.NewArray()
        where entry["id"].Text.Length > 0 && entry["cnt"].Int > 0
        select (new PopupIntelActive.SpyRewardItem(entry["id"].Text), entry["cnt"].Int);

    static string PictureOf(PopupIntelActive.SpyRewardItem item) =>
        item.icon
        ?? (item.rType == PopupIntelActive.RewardType.EQUIP_PARTS ? SpecEquipParts.GetSpecWithId(item.id).icon_name : null)
        ?? "info";

    void BuildKeys(Row keys)
    {
        // After a victory in the campaign the next battle waits on the map
        if ((wasPvp || !isWinbattle) && !qz_tutorialmanager.isTutorialRunning)
        {
            restoreArmyButton = keys.Key(Lang.Get("ui_result_refill"), Look.Steel, RestoreButton, "helmet", Look.Body)
                .Sized(324, 108)
                .Object;
            restoreArmyButton.Add<qz_restorebutton>();
            var (words, icon) = wasPvp ? ("ui_result_next_raid", "battle") : ("ui_result_again", "again");
            nextBattleButton = keys.Key(Lang.Get(words), Look.Red, NextBattle, icon, Look.Body).Sized(324, 108).Object;
        }
        var home = keys.Key(
                Lang.Get(wasPvp ? "ui_battle_result_btn_return" : "ui_popup_ok_btn_title"),
                Look.Green,
                ReturnToMyVillage,
                wasPvp ? "home" : null,
                Look.Heading
            )
            .Growing()
            .High(108);
        toBaseButtonText = home.Object.GetInChildren<Label>().First();
    }

    /// <summary>From a stage the player comes back to its map.</summary>
    public void ReturnToMyVillage()
    {
        if (isOnMovingScene)
            return;
        isOnMovingScene = true;
        var map = wasPvp || qz_tutorialmanager.isTutorialRunning ? null : $"UI_2/PopupMapSelect_prr{nextbattleStory}";
        UI_VillageMenu.instance!.DoExitBattle(() =>
        {
            isOnMovingScene = false;
            if (map is not null)
                UI_Manager.inst!.Open(map);
        });
        Close();
    }

    /// <summary>Fills the army up while its losses are still before one's eyes.</summary>
    public void RestoreButton() => restoreArmyButton!.Need<qz_restorebutton>().Restore();

    /// <summary>The next search follows at once, and is free. A stage that wasn't won can be tried again.</summary>
    public void NextBattle()
    {
        if (UserData.instance!.GetHoldingUnits() <= 0)
        {
            EmptyArmy.Tell("No units to battle with. Draft units first.");
            return;
        }
        // Who wants to go with gaps in his squads says so twice
        if (!knowsGaps && VillageMain.instance!.CheckUnitReword())
        {
            knowsGaps = true;
            UI_Manager.inst!.Open<qz_popupAssembly>(qz_popupAssembly.Template.Path)?.Init(NextBattle);
            return;
        }
        if (!wasPvp)
        {
            StageBattle.Enter(nextbattleStory, currentbattleStage);
            return;
        }
        qz_pvpbattle.Exited();
        qz_pvpbattle.s_instance!.EnterFoundPVPBattle(0, 1);
    }

    bool knowsGaps;

    public void Close()
    {
        Clock.Scale = 1;
        Object.Destroy();
        VillageMain.uiCommon!.CloseTopWindow();
    }
}
