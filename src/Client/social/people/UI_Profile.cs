namespace Foothold.Client;

/// <summary>Who somebody is, over whatever is open. The same window shows the player himself, his clan and his friends.</summary>
public static class UI_Profile
{
    /// <param name="infoHolder">Whoever was pressed. He learns what the profile says.</param>
    public static void PopupProfile(UserInfoHolder infoHolder) => UICommon.ShowProfile(infoHolder.account_idx, infoHolder.user_idx, infoHolder.shard_no, null, infoHolder.OverwriteInfo);
}
