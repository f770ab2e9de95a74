namespace Foothold.Client;

/// <summary>A person in the search results who could become a friend.</summary>
public sealed class FriendFindRow : UiFriendLayer
{
    public static readonly Template Template = new("UI/Final/FriendFindRow", row => row.Add<FriendFindRow>().Build());

    public Button m_friendRequestBtn = null!;

    public override LayerType layerType => LayerType.search;

    protected override Button PutButton() =>
        m_friendRequestBtn = this.Button(Lang.Get("ui_friend_invite"), Theme.Green, reQuest, "befriend", Theme.Body);

    public override void SetUserInfo(Json entry)
    {
        base.SetUserInfo(entry);
        var account = infoHolder.account_idx;
        m_friendRequestBtn.Interactable = !UserData.IsMe(account) && !UserData.CheckIsMyFriend(account) && !Clan.HasAsked(account);
    }

    public void reQuest() => Friendship.Ask(infoHolder.userData!, Clan.ReloadFriends, Clan);
}
