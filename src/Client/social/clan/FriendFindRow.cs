namespace Foothold.Client;

/// <summary>Somebody who was searched for, and could be a friend.</summary>
public sealed class FriendFindRow : UiFriendLayer
{
    public static readonly Template Template = new("UI/Final/FriendFindRow", row => row.Add<FriendFindRow>().Build());

    public Button m_friendRequestBtn = null!;

    public override LayerType layerType => LayerType.search;

    protected override Button PutKey() =>
        m_friendRequestBtn = this.Key(Lang.Get("ui_friend_invite"), Look.Green, reQuest, "befriend", Look.Body);

    public override void SetUserInfo(Json entry)
    {
        base.SetUserInfo(entry);
        var account = infoHolder.account_idx;
        m_friendRequestBtn.Interactable = !UserData.IsMe(account) && !UserData.CheckIsMyFriend(account);
    }

    public void reQuest() => Friendship.Ask(infoHolder.userData!, Clan.ReloadFriends, Clan);
}
