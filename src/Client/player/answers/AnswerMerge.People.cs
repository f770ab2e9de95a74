namespace Foothold.Client;

/// <summary>Merges campaigns, friends, the league, and chat messages from before the login.</summary>
sealed partial class AnswerMerge
{
    static readonly string[] stageFields =
    [
        "combined",
        "mission_a",
        "mission_b",
        "mission_c",
        "clear_yn",
        "res_0",
        "res_1",
        "res_2",
        "res_3",
    ];

    void MergeStages()
    {
        MergeRecords("user_pve_progress", ["story", "stage"], stageFields);
        if (answer["updated_pve_progress"] is not { Exists: true } stage || !IsNews("user_pve_progress", stage, "story", "stage"))
            return;
        changes.Add("user_pve_progress");
        ReplaceOrAdd(tree.Campaign, stage, "story", "stage");
    }

    void MergeFriends()
    {
        if (user.answerOrder.IsLate(answer, "friends"))
            return;
        if (answer["added_friend"] is { Exists: true } friend)
            user.AddFriend(friend);
        if (HasList("added_friends"))
            user.AddFriends(answer["added_friends"]);
        if (answer.Has("friends"))
            user.ForgetFormerFriends();
    }

    void MergeLeague()
    {
        if (IsNews("user_pvp_record"))
        {
            var record = answer["user_pvp_record"];
            if (record.Has("atk_cnt_for_shield"))
                user.UserShieldGrade = record["atk_cnt_for_shield"].Int;
            if (record.Has("league_grade"))
                user.UserLeagueGrade = record.League;
        }
        const string season = "user_pvp_record_season";
        if (!IsNews(season))
            return;
        if (tree.Has(season))
            CompareLeagues(tree[season].League, answer[season].League);
        tree[season] = answer[season];
    }

    /// <summary>Remembers a promotion or relegation until the player has seen it.</summary>
    void CompareLeagues(int before, int now)
    {
        if (before != now || user.GetLeagueUpDown() == 0)
            user.SetLeagueUpDown(now.CompareTo(before));
    }

    void MergeChat()
    {
        if (!ChatManager.instance.Exists())
            return;
        var chat = ChatManager.instance;
        foreach (var line in List("chat_history_friend"))
        {
            line["chat_type"] = "USER";
            if (line.Account == answer.Account)
                line.Nick = answer.User.Nick;
            else if (tree["friends"]["friend_list"].LastOrDefault(friend => friend.Account == line.Account) is { } friend)
                line.Nick = friend.Nick;
            chat.MessagesWith(line["fr_account_idx"].Int).Add(line);
        }
        foreach (var line in List("chat_history_clan_friend"))
        {
            line["chat_type"] = "USER";
            var member = line["fr_account_idx"].Int;
            if (!chat.clanPrivateChats.TryGetValue(member, out var talk))
                talk = chat.clanPrivateChats[member] = [];
            talk.Add(line);
        }
        chat.clanChats.AddRange(List("chat_history_clan"));
    }
}
