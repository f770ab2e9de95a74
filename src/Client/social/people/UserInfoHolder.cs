namespace Foothold.Client;

/// <summary>
/// The public information about a player, read from whatever the server has sent: a chat message, a friend, a profile. All windows
/// share the same record, so new information reaches all of them.
/// </summary>
public sealed class UserInfoHolder
{
    public Json? userData;
    public int account_idx;
    public int shard_no;
    public int user_idx;
    public int lv;
    public int hq_lv;
    public int exp;
    public int clan_idx;
    public int match_score;
    public int pastActiveTime;
    public int account_type = 3;
    public string nation = "-";
    public string nick = "N/A";
    public string player_code = "N/A";
    public string account_status = "N";
    public string clan_name = "";

    public UserInfoHolder(Json otherUserData)
    {
        userData = otherUserData;
        SetValues(otherUserData);
    }

    public void SetValues(Json otherUserData)
    {
        Read(otherUserData, ref account_idx, "account_idx");
        Read(otherUserData, ref shard_no, "shard_no");
        Read(otherUserData, ref player_code, "player_code");
        Read(otherUserData, ref account_type, "account_type");
        Read(otherUserData, ref account_status, "account_status");
        Read(otherUserData, ref clan_name, "clan_name");
        Read(otherUserData, ref pastActiveTime, "past_time_from_active");
        // Some lists give the time of the last visit instead
        if (otherUserData.Has("upd_time") && !otherUserData.Has("past_time_from_active"))
            pastActiveTime = (int)(UserData.ServerTime() - PeopleParts.LastSeen(otherUserData));
        // A message on a clan's board has these fields in "extra_json". A player's full record has them in "user" as well, where they
        // are newer
        foreach (var from in (Json[])[otherUserData, otherUserData["extra_json"], otherUserData.User])
        {
            Read(from, ref user_idx, "user_idx");
            Read(from, ref lv, "lv");
            Read(from, ref exp, "exp");
            Read(from, ref nick, "nick");
            Read(from, ref nation, "nation");
            Read(from, ref hq_lv, "hq_lv");
            Read(from, ref clan_idx, "clan_idx");
            Read(from, ref match_score, "match_score");
        }
    }

    /// <summary>The name and, if applicable, why the player can't be visited at present.</summary>
    public string ShownName
    {
        get
        {
            var name = Markup.Escape(nick);
            var why = account_status switch
            {
                "U" => "unregistered",
                "E" => "banned_eternal",
                "P" => "banned_period",
                "S" => "sleep_account",
                _ => null,
            };
            return why is null ? name : $"{name} ({Lang.Get(why)})";
        }
    }

    /// <summary>Adds the answer about a player's profile, which has more information than a chat message.</summary>
    public void OverwriteInfo(Json otherUserData)
    {
        userData ??= Json.NewObject();
        foreach (var key in (string[])["user", "tech_unit", "ship", "pvp_record", "pvp_record_season", "clan"])
            if (otherUserData.Has(key))
                userData[key] = otherUserData[key];
        if (!otherUserData.Has("clan"))
            userData.Remove("clan");
        SetValues(otherUserData);
        Log.Debug($"SetInfo() nick: {nick}");
    }

    static void Read(Json from, ref int value, string key)
    {
        if (from.Has(key))
            value = from[key].Int;
    }

    static void Read(Json from, ref string value, string key)
    {
        if (from.Has(key))
            value = from[key].Text;
    }
}
