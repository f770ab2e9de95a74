namespace Foothold.Client;

/// <summary>Somebody who has been asked to be a friend, and has said nothing yet.</summary>
public sealed class FriendRequestRow : UiFriendLayer
{
    public static readonly Template Template = new("UI/Final/FriendRequestRow", row => row.Add<FriendRequestRow>().Build());

    public override LayerType layerType => LayerType.request;

    protected override Button PutKey() => this.Key(Lang.Get("ui_btn_take_back"), Look.Steel, RequestCancel, "cross", Look.Body);

    public void RequestCancel() => Friendship.TakeBack(infoHolder.userData!, Clan.ReloadFriends, Clan);
}
