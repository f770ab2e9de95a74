namespace Foothold.Client;

/// <summary>A player with a pending friend request.</summary>
public sealed class FriendRequestRow : UiFriendLayer
{
    public static readonly Template Template = new("UI/Final/FriendRequestRow", row => row.Add<FriendRequestRow>().Build());

    public override LayerType layerType => LayerType.request;

    protected override Button PutButton() => this.Button(Lang.Get("ui_btn_take_back"), Theme.Steel, RequestCancel, "cross", Theme.Body);

    public void RequestCancel() => Friendship.CancelRequest(infoHolder.userData!, Clan.ReloadFriends, Clan);
}
