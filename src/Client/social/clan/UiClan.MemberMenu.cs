namespace Foothold.Client;

/// <summary>The small menu for a person in a list: their profile, their base, and ending the friendship.</summary>
public sealed partial class UiClan
{
    // The person whom the menu is about
    public int f_account_idx;
    public int f_user_idx;
    public int f_shard_no;

    public SceneObject? memberPopUp;

    /// <summary>Opens the menu for a person, or closes it if it is that person's.</summary>
    /// <param name="type">2 for a friend; 0 and 1 only lead to the profile.</param>
    /// <param name="position">The preferred position of the menu's upper corner, on the side where lines end.</param>
    public void ShowMemberPopup(int type, string name, int account_idx, int user_idx, int shard_no, Vector2 position)
    {
        var isOpenThere = memberPopUp.Exists() && f_account_idx == account_idx;
        CloseMemberPopup();
        if (isOpenThere)
            return;
        f_account_idx = account_idx;
        f_user_idx = user_idx;
        f_shard_no = shard_no;
        memberPopUp = this.Group("Member menu").Object;
        var menu = PersonMenu.Put(memberPopUp);
        menu.Show(account_idx, 0, name);
        menu.Line("helmet", "ui_profile", GetFriendData);
        if (type == 2)
        {
            menu.Line("visit", "ui_btn_visit", VisitFriendMap);
            menu.Line("cross", "ui_btn_delete", DeleteFriend);
        }
        menu.Place(position, Vector2.One);
    }

    public void CloseMemberPopup()
    {
        memberPopUp.OrNull()?.Destroy();
        memberPopUp = null;
    }

    public void GetFriendData() => UICommon.ShowProfile(f_account_idx, f_user_idx, f_shard_no, ShowAgain, _ => Hide(), this);

    public void VisitFriendMap() => Visit(f_account_idx, f_user_idx, f_shard_no);

    /// <summary>Visits a person's base. The window stays hidden until the player is home again.</summary>
    internal void Visit(int account_idx, int user_idx, int shard_no)
    {
        CloseMemberPopup();
        UICommon.VisitUser(account_idx, user_idx, shard_no, Hide, ShowAgain);
    }

    public void DeleteFriend() => Friendship.End(f_account_idx, f_user_idx, f_shard_no, ReloadFriends, this);
}
