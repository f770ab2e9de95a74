namespace Foothold.Client;

/// <summary>The rewards of a battle: the loot, the goods for its stars, and the league's bonus.</summary>
public sealed partial class UI_PopupResult
{
    const int StarRewards = 5;
    const int MaxLargeRewards = 4;
    const string EventPercent = "50";

    void BuildLoot(Box page, qz_battleresource.BattleStageData data)
    {
        var row = page.Row(12, along: Align.Center, name: "Loot").AtTop(0, 120);
        resParent = row.Object;
        var gained = data.Gained;
        var width = gained.Count(amount => amount > 0) > 3 ? 285 : 384;
        for (var type = 0; type < gained.Length; type++)
        {
            if (gained[type] <= 0)
                continue;
            var card = qz_resminimodule.PutResource(row, type, width);
            var kept = Math.Clamp(data.received?[type] ?? gained[type], 0, gained[type]);
            var isFull = Res.resource[type] >= Res.maxCapacity[type];
            if (kept < gained[type] && isFull)
                card.Explain(Lang.Get(wasPvp ? "ui_result_store_full" : "ui_result_store_waits", TFUtil.NumberFormat(gained[type] - kept)));
            Run(AniResUpdate(card.Count, 0, kept, ""));
        }
        var whyNothing = Lang.Get(World.All<ResourceBox>().Any(box => box.IsOpen) ? "ui_result_left_behind" : "ui_result_nothing");
        noResourcesGained = page.Text($"{LossReason}\n{whyNothing}".Trim(), Theme.Quiet(Theme.Strong), Align.Center, Wrap.Words)
            .AtTop(0, 120)
            .Object;
        noResourcesGained.Active = resParent.Children.Count == 0;
    }

    /// <summary>The reason why the battle was lost. Empty if it was won.</summary>
    string LossReason =>
        isWinbattle ? ""
        : BattleState.Now.timeEnd ? Lang.Get("ui_result_time")
        : BattleState.Now.isRetreat ? Lang.Get("ui_result_retreat")
        : Lang.Get("ui_result_nobody");

    void BuildRewards(Box page, qz_battleresource.BattleStageData data)
    {
        var all = page.Group("Rewards").At(0, 228, 504, 222);
        all.Heading(EventOf(data) ?? Lang.Get("ui_result_for_stars")).AtTop(0, 30);
        var goods = Goods(data.fetchedPartsRewardData).Where(good => IsForStars(good.Item.rType)).Take(StarRewards).ToList();
        var eventReward = data.fetchedPVEData?["event_reward"];
        var hasEventReward = eventReward?["amount"].Int > 0;
        if (hasEventReward)
            goods.Add((new(eventReward!["code"].Text), eventReward["amount"].Int));
        if (goods.Count == 0)
        {
            // Each star of a campaign stage is only rewarded once
            var advice = Lang.Get(data.clear_yn == "Y" ? "ui_result_old_stars" : "ui_result_no_stars");
            all.Text(advice, Theme.Quiet(Theme.Body), wrap: Wrap.Words).AtTop(48, 96);
            return;
        }
        var isRoomy = goods.Count <= 3;
        var width = isRoomy ? 156 : 504f / goods.Count - 9;
        var row = all.Row(isRoomy ? 18 : 9, name: "Items").AtTop(48, 156);
        var cards = goods.ConvertAll(good => qz_resminimodule.PutGoods(row, good.Item, good.Count, width));
        if (hasEventReward)
            cards[^1].MarkAsEvent();
    }

    static bool IsForStars(PopupIntelActive.RewardType type) =>
        type
            is PopupIntelActive.RewardType.PARTS
                or PopupIntelActive.RewardType.SKILLPARTS
                or PopupIntelActive.RewardType.EQUIP_PARTS
                or PopupIntelActive.RewardType.UPGRADE_PARTS;

    /// <summary>Describes the bonus of the current event. Returns null if there is none.</summary>
    static string? EventOf(qz_battleresource.BattleStageData data)
    {
        var answer = data.isPVP ? data.fetchedBattleData : data.fetchedPVEData;
        if (answer?["event_reward"] is not { Exists: true } eventReward)
            return null;
        return data.isPVP
            ? Lang.Get("ui_event_lg_bonus_desc", eventReward["amount"].Text)
            : Lang.Get("ui_popup_event_name_pvestar", EventPercent);
    }

    static bool IsPaidByLeague(qz_battleresource.BattleStageData data) =>
        data.isPVP && data.fetchedBattleData?["league_belong_state"].Int == 1 && Goods(data.fetchedBattleData["league_reward_list"]).Any();

    void BuildBonus(Surface well, Json answer)
    {
        leagueResultGroup = well.Object;
        // If the season has just ended, the league in which the player fought still counts
        var season = UserData.instance!.GetData("user_pvp_record_season");
        var grade = LeftMenu.instance is { leagueEnd: true } ? season.PreviousLeague : season.League;
        // Good battles bring many rewards, which need smaller letters and pictures
        var goods = Goods(answer["league_reward_list"]).ToList();
        var isFull = goods.Count > MaxLargeRewards;
        var letters = isFull ? Theme.Small : Theme.Strong;
        well.AsRow(isFull ? 6 : 12, new(24, 0));
        LeagueClassLayer.Put(well, 66).Init(grade, 0);
        var league = Lang.Get(SpecLeague.GetSpecWithId(grade)?.league_name ?? "");
        well.Text(Lang.Get("ui_result_league_pays", league), Theme.OnPaper(letters, Weight.Bold), wrap: Wrap.Twice).Growing();
        foreach (var (item, count) in goods)
        {
            well.Picture(item, isFull ? 45 : 57);
            var sign = item.rType == PopupIntelActive.RewardType.RESOURCE ? "+" : "×";
            well.Text(sign + TFUtil.NumberFormat(count), Theme.OnPaper(letters, Weight.Heavy));
        }
    }

    static IEnumerable<(PopupIntelActive.SpyRewardItem Item, int Count)> Goods(Json? list) =>
        from entry in list ?? Json.NewArray()
        where entry["id"].Text.Length > 0 && entry["cnt"].Int > 0
        select (new PopupIntelActive.SpyRewardItem(entry["id"].Text), entry["cnt"].Int);
}
