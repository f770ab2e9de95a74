namespace Foothold.Client;

/// <summary>A person in a list of friends, with as much information as there is room for.</summary>
public abstract class FriendRowCommon : Component
{
    public UserInfoHolder infoHolder = new(Json.NewObject());
    public Surface levelIcon = null!;
    public Label labelNickName = null!;
    public Label? labelClanName;
    public Label? labelPastTime;
    public Label? labelLeaguePoint;

    /// <param name="entry">The player's full record, or an entry from a list.</param>
    public virtual void SetUserInfo(Json entry)
    {
        infoHolder = new(entry);
        levelIcon.ShowPerson(infoHolder.account_idx, infoHolder.lv);
        labelNickName.Text = infoHolder.ShownName;
        labelClanName?.Text = Markup.Escape(infoHolder.clan_name);
        var lastSeen = PeopleParts.LastSeen(entry);
        labelPastTime?.ShowTime(() =>
            IsOnline ? Lang.Get("ui_friend_here") : Lang.Get("ui_pvp_log_event_time", PeopleParts.Away(lastSeen))
        );
        labelLeaguePoint?.Text = TFUtil.NumberFormat(infoHolder.match_score);
    }

    /// <summary>Whether the person is online.</summary>
    protected bool IsOnline => infoHolder.pastActiveTime < 1;
}
