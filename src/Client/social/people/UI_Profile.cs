namespace Foothold.Client;

/// <summary>A player's profile, as a window over others.</summary>
public sealed partial class UI_Profile : Component
{
    public static UI_Profile? instance;

    public int curTabIndex = -1, curFriendSubTabIndex;

    /// <summary>Shows a player who is known from somewhere.</summary>
    public static void PopupProfile(UserInfoHolder infoHolder, int tabIndex, bool isSub)
    {
        Log.Debug($"PopupProfile() tabIndex: {tabIndex}, isSub: {isSub}");
        UICommon.ShowProfile(infoHolder.account_idx, infoHolder.user_idx, infoHolder.shard_no, null);
    }

    public void SetFriendTab(int index) => curFriendSubTabIndex = index;
}
