namespace Foothold.Client;

/// <summary>A friend: his base is one press away.</summary>
public sealed class FriendListRow : UiFriendLayer
{
    public static readonly Template Template = new("UI/Final/FriendRow", row => row.Add<FriendListRow>().Build());

    public override LayerType layerType => LayerType.list;

    protected override Button PutKey() =>
        this.Key(
            Lang.Get("ui_btn_visit"),
            Look.Field,
            () => Clan.Visit(infoHolder.account_idx, infoHolder.user_idx, infoHolder.shard_no),
            "visit",
            Look.Body
        );
}
