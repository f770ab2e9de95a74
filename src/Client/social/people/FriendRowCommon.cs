namespace Foothold.Client;

/// <summary>Somebody in a list of friends, with as much about him as there is room for.</summary>
public abstract class FriendRowCommon : Component
{
    public UserInfoHolder infoHolder = new(Json.NewObject());
    public Surface levelIcon = null!;
    public Label labelNickName = null!;
    public Label? labelClanName;
    public Label? labelPastTime;
    public Label? labelLeaguePoint;

    /// <param name="entry">All that he has, or what a list says of him.</param>
    public virtual void SetUserInfo(Json entry)
    {
        infoHolder = new(entry);
        levelIcon.ShowPerson(infoHolder.account_idx, infoHolder.lv);
        labelNickName.Text = infoHolder.ShownName;
        labelClanName?.Text = Markup.Escape(infoHolder.clan_name);
        labelPastTime?.Text = IsHere
            ? Lang.Get("ui_friend_here")
            : Lang.Get("ui_pvp_log_event_time", PeopleParts.Away(infoHolder.pastActiveTime));
        labelLeaguePoint?.Text = TFUtil.NumberFormat(infoHolder.match_score);
    }

    /// <summary>He plays right now.</summary>
    protected bool IsHere => infoHolder.pastActiveTime < 1;
}
