namespace Foothold.Client;

/// <summary>The tree with the player's data: the login fills it, and everything else reads it here.</summary>
public sealed partial class UserData
{
    /// <summary>Fills the tree with the answer to the login.</summary>
    public void SetData(Json answer, SettingComplete? complete = null, double delay = 0)
    {
        Log.Debug($"open_cnt {answer.Builders}");
        data ??= Json.NewObject();
        data["leagueUpDown"] = 0;
        ForgetChat();
        ReadIdentity(answer, "account_idx", ref account_idx);
        ReadIdentity(answer, "shard_no", ref shard_no);
        ReadIdentity(answer, "shard_no_log", ref shard_no_log);
        if (answer.User is { Exists: true } user)
        {
            ReadIdentity(user, "user_idx", ref user_idx);
            ReadIdentity(user, "clan_idx", ref clan_idx);
            if (user.Has("nick"))
                nick = user.Nick;
            else
                Log.Error("The login answer has no nick");
        }
        else
            Log.Error("The login answer has no user");
        ResponseHandler(answer);
        complete?.Invoke();
        SetRefId();
        SetChangeData();
    }

    static void ReadIdentity(Json from, string key, ref int value)
    {
        if (from.Has(key))
            value = from[key].Int;
        else
            Log.Error($"The login answer has no {key}");
    }

    /// <summary>A section of the tree, or all of it. Null before the login.</summary>
    public static Json? StaticGetData(string? table = null)
    {
        if (instance.OrNull()?.data is { } data)
            return table is null ? data : data[table];
        Log.Warning($"{table ?? "The player's data"} was requested before the login");
        return null;
    }

    public Json GetData(string? key = null) => key is null ? data! : data![key];

    /// <summary>
    /// A section of the player's own base, of the visited one, or of a raid's target. Null if the shown base has no such section,
    /// as in the campaign.
    /// </summary>
    Json? ShownBase(string section, bool ismine)
    {
        if (!TFGrid.IsVisiting && !ismine)
            return pvpData is null ? null : GetPVPData(section);
        var side = TFGrid.IsVisiting ? opponentData : data;
        return side?[section] is { Exists: true } found ? found : null;
    }
}
