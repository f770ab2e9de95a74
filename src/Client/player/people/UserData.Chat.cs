namespace Foothold.Client;

/// <summary>The numbers of unread chat messages, and the settings for counting them.</summary>
public sealed partial class UserData
{
    const string AlarmAll = "ChatAlramAll";
    const string AlarmFriend = "ChatAlramFriend";

    /// <summary>Unread messages in the public channel.</summary>
    public int chatallcount;

    /// <summary>Unread messages, by the friend's account.</summary>
    public readonly Dictionary<int, int> chatFriendCount = [];

    public int GetChatAlramAll() => World.Settings.GetInt(AlarmAll, 1);

    public int GetChatAlramFriend() => World.Settings.GetInt(AlarmFriend, 1);

    public void SetChatAlramAll(bool on) => World.Settings.SetInt(AlarmAll, on ? 1 : 0);

    public void SetChatAlramFriend(bool on) => World.Settings.SetInt(AlarmFriend, on ? 1 : 0);

    public void SetChatAlertAll()
    {
        if (GetChatAlramAll() != 0)
            chatallcount++;
    }

    public void SetChatAlertFriend(int account)
    {
        if (GetChatAlramFriend() != 0)
            chatFriendCount[account] = GetAlertMsgFriendIdxCount(account) + 1;
    }

    public void SetRemoveAlertAll() => chatallcount = 0;

    public void SetRemoveAlertFriend(int account)
    {
        chatFriendCount.Remove(account);
    }

    public int GetAlertMsgAllCount() => chatallcount;

    public int GetAlertMsgFriendIdxCount(int account) => chatFriendCount.GetValueOrDefault(account);

    /// <summary>The number of unread messages from all friends. Called every frame, so it must not allocate memory.</summary>
    public int GetAlertMsgFriendCount()
    {
        var all = 0;
        foreach (var (_, count) in chatFriendCount)
            all += count;
        return all;
    }

    /// <summary>Removes unread messages from people who are no longer friends: their faces, which would open the messages, are gone.</summary>
    internal void ForgetFormerFriends()
    {
        foreach (var account in chatFriendCount.Keys.Where(account => !CheckIsMyFriend(account)).ToArray())
            chatFriendCount.Remove(account);
    }

    void ForgetChat()
    {
        chatallcount = 0;
        chatFriendCount.Clear();
        ChatManager.instance.OrNull()?.Forget();
    }
}
