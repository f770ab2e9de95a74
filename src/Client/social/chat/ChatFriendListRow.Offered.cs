namespace Foothold.Client;

public sealed partial class ChatFriendListRow
{
    public void SetInfo(Json entry) => SetUserInfo(entry);
}
