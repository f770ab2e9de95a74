namespace Foothold.Client;

/// <summary>Friends, tasks, mail, campaign and league: the small things that screens remember here.</summary>
public sealed partial class UserData
{
    int beforeQuestCount;

    /// <summary>Last season's ranking and answer, asked for once in a run.</summary>
    public Json? topLeagueInfoPrev { get; set; }
    public Json? BeforeSeasonInfo { get; set; }

    Json? FriendList(string who)
    {
        if (data!["friends"]["friend_list"] is { IsArray: true } list)
            return list;
        Log.Error($"{who} data[ friends ] or data[ friends ][ friend_list ] is null");
        return null;
    }

    public void AddFriend(Json addedFriend)
    {
        Log.Debug("AddFriend()");
        if (FriendList("AddFriend()") is { } list && addedFriend.Has("account_idx"))
            Add(list, addedFriend);
    }

    public void AddFriends(Json addedFriends)
    {
        Log.Debug($"AddFriends() addedCount: {addedFriends.Count}");
        if (addedFriends.Count == 0 || FriendList("AddFriend()") is not { } list)
            return;
        foreach (var friend in addedFriends)
            Add(list, friend);
    }

    static void Add(Json list, Json friend)
    {
        if (list.FirstOrDefault(known => Same("account_idx")(known, friend)) is { } known)
            list.Remove(known);
        list.Add(friend);
    }

    public void DeleteFriend(int fr_account_idx)
    {
        Log.Debug($"DeleteFriend() fr_account_idx: {fr_account_idx}");
        if (FriendList("DeleteFriend()") is not { } list)
            return;
        if (list.FirstOrDefault(friend => friend["account_idx"].Int == fr_account_idx) is { } friend)
            list.Remove(friend);
        ChatManager.instance.OrNone()?.friendChats.Remove(fr_account_idx);
    }

    public static bool CheckIsMyFriend(int fr_account_idx) =>
        instance.OrNone()?.data?["friends"]["friend_list"].Any(friend => friend["account_idx"].Int == fr_account_idx) == true;

    public int GetGiftCount() => uncheckedMailCounts;

    public int AddGiftCount(int _ct) => uncheckedMailCounts = Math.Max(0, uncheckedMailCounts + _ct);

    public Json GetAchievementRewardByKey(string _key) => data!["achieve_rwd"]["r" + _key];

    public Json GetAchievementHistoryByKey(string _key) => data!["achieve_his"]["a" + _key];

    /// <summary>How many achievements have a reward waiting.</summary>
    public int CheckAchievementReward()
    {
        return qz_challengemanager
                .instance.OrNone()
                ?.list.Count(goal =>
                    GetAchievementRewardByKey(goal.Key).Int is var claimed
                    && claimed < AchievementUnit.Highest
                    && GetAchievementHistoryByKey(goal.Key).Int >= goal.Value.GetSubUnitByRank(claimed + 1).count
                )
            ?? 0;
    }

    public void QuestCheck()
    {
        var waiting = CheckAchievementReward();
        if (LeftMenu.instance is not { } menu)
        {
            // The badge must still pop up once there is a menu to show it on
            beforeQuestCount = 0;
            return;
        }
        if (waiting <= 0)
        {
            menu.ShowQuestNum(0);
            menu.HideArlam();
        }
        else if (waiting != beforeQuestCount)
        {
            menu.ShowQuestAlram();
            menu.ShowQuestNum(waiting);
        }
        beforeQuestCount = waiting;
    }

    /// <summary>The emblem that somebody is working on.</summary>
    public string localClanMarkString = "";

    /// <summary>The village announces what ends before its eyes. While the player is elsewhere that waits for his return.</summary>
    void RememberEndedWork(Json news)
    {
        foreach (var now in news)
        {
            if (GetBuildingByIdx(now["bd_idx"].Int) is not { } before)
                continue;
            if (before["act_state"].Int != ActState.Building || now["act_state"].Int == ActState.Building)
                continue;
            var line = Json.NewObject();
            line["target_id"] = now["bd_idx"].Int;
            line["lv"] = now["lv"].Int;
            line["type"] = "B";
            var kind = now["lv"].Int > 1 ? "Toast_Upgrade" : "Toast_BldComplete";
            if (!data!["toast"].Has(kind))
                data["toast"][kind] = Json.NewArray();
            data["toast"][kind].Add(line);
        }
    }

    public Json? GetToasts() => data!["toast"] is { Exists: true } toast ? toast : null;

    public void ClearToast() => data!.Remove("toast");

    public Json SetRewardTransPort(Json _data) => data!["user_reward_transport"] = _data["user_reward_transport"];

    public Json? MyClan() => data!["clan"] is { Exists: true } clan ? clan : null;

    /// <summary>Who would like to be in his clan, if he may let them in.</summary>
    public int ClanApplicants => data!["clan"]["c_application_cnt"].Int;

    public void ClanClear() => data!.Remove("clan");

    public Json? GetPveStageData(int _storyindex, int _stageindex) =>
        data!["user_pve_progress"].FirstOrDefault(stage => stage["story"].Int == _storyindex && stage["stage"].Int == _stageindex);

    public Json? GetPveStageData(string _combined) =>
        data!["user_pve_progress"].FirstOrDefault(stage => stage["combined"].ToString().Contains(_combined, StringComparison.Ordinal));

    /// <param name="_type">-1 down, 0 the same, 1 up.</param>
    public void SetLeagueUpDown(int _type)
    {
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("League_first");
        data!["leagueUpDown"] = _type;
    }

    public int GetLeagueUpDown() => data!["leagueUpDown"].Int;
}
