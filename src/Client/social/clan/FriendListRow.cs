namespace Foothold.Client;

/// <summary>A friend whose base can be visited with one press.</summary>
public sealed class FriendListRow : UiFriendLayer
{
    public static readonly Template Template = new("UI/Final/FriendRow", row => row.Add<FriendListRow>().Build());

    public override LayerType layerType => LayerType.list;

    protected override Button PutButton() =>
        this.Button(
            Lang.Get("ui_btn_visit"),
            Theme.Field,
            () => Clan.Visit(infoHolder.account_idx, infoHolder.user_idx, infoHolder.shard_no),
            "visit",
            Theme.Body
        );
}
