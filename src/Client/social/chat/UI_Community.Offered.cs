namespace Foothold.Client;

public sealed partial class UI_Community
{
    /// <summary>Lists the friends (0). There is no private chat with members of the clan (1).</summary>
    public void SetPrivateTab(int index)
    {
        if (index == 0)
            ListFriends();
        else
            PopUp.ShowAlert(Lang.Get("error_not_supported_this_version"));
    }

    public void FocusChannelInputField() => inputChannel.Focus();

    public void FocusFriendInputField() => inputFriend.Focus();

    public void UnfocusChannelInputField() => Unfocus(inputChannel);

    public void UnfocusFriendInputField() => Unfocus(inputFriend);

    static void Unfocus(TextField field)
    {
        if (field.IsFocused)
            field.World.Interface.Focus = null;
    }
}
