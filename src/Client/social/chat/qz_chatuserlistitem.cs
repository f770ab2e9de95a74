namespace Foothold.Client;

/// <summary>A friend in the community's window.</summary>
public sealed class qz_chatuserlistitem : FriendFace
{
    public static readonly Template Template = new("UI/Final/ChatFriend", one => one.Add<qz_chatuserlistitem>().Build());

    /// <summary>The friend whose messages are shown.</summary>
    public static qz_chatuserlistitem? selected => World.The<qz_communityUI>()?.SelectedFriend;

    public qz_communityUI parent = null!;

    public void SetData(Json entry, qz_communityUI parent)
    {
        this.parent = parent;
        SetUserInfo(entry);
    }

    protected override void Press()
    {
        OnSelect();
        parent.input.FocusForMouse();
    }

    public void OnSelect()
    {
        parent.SelectedFriend.OrNull()?.Deselect();
        parent.SelectedFriend = this;
        IsSelected = true;
        OpenChat();
        parent.SetTargetFriend(account_idx);
    }

    public void Deselect() => IsSelected = false;
}
