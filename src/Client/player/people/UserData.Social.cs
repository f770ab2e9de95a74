namespace Foothold.Client;

/// <summary>The player's friends, mail, clan and league, and data that their windows keep between openings.</summary>
public sealed partial class UserData
{
    /// <summary>Last season's ranking, requested once in each session.</summary>
    public Json? topLeagueInfoPrev { get; set; }

    /// <summary>The full answer about last season, requested once in each session.</summary>
    public Json? BeforeSeasonInfo { get; set; }

    /// <summary>The emblem being edited.</summary>
    public string localClanMarkString = "";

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
        if (list.FirstOrDefault(known => known.Account == friend.Account) is { } known)
            list.Remove(known);
        list.Add(friend);
    }

    public void DeleteFriend(int fr_account_idx)
    {
        Log.Debug($"DeleteFriend() fr_account_idx: {fr_account_idx}");
        if (FriendList("DeleteFriend()") is not { } list)
            return;
        if (list.FirstOrDefault(friend => friend.Account == fr_account_idx) is { } friend)
            list.Remove(friend);
        ChatManager.instance.OrNull()?.Forget(fr_account_idx);
    }

    public static bool CheckIsMyFriend(int fr_account_idx) =>
        instance.OrNull()?.data?["friends"]["friend_list"].Any(friend => friend.Account == fr_account_idx) == true;

    public int GetGiftCount() => uncheckedMailCounts;

    /// <summary>The name of the change when letters have been answered or have expired, and no new ones have come.</summary>
    public const string FewerLetters = "fewer_letters";

    public void AddGiftCount(int _ct)
    {
        uncheckedMailCounts = Math.Max(0, uncheckedMailCounts + _ct);
        RaiseMerged(_ct > 0 ? "gift_count" : FewerLetters);
    }

    public Json? MyClan() => data!.Clan is { Exists: true } clan ? clan : null;

    /// <summary>The number of people applying to the player's clan, if the player may accept them.</summary>
    public int ClanApplicants => data!.Clan.ApplicationCount;

    public void ClanClear()
    {
        data!.Remove("clan");
        RaiseMerged("clan");
    }

    /// <param name="_type">-1 down, 0 the same, 1 up.</param>
    public void SetLeagueUpDown(int _type)
    {
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("League_first");
        data!["leagueUpDown"] = _type;
    }

    public int GetLeagueUpDown() => data!["leagueUpDown"].Int;
}
