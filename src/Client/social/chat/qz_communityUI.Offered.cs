namespace Foothold.Client;

public sealed partial class qz_communityUI
{
    /// <summary>
    /// Adds a message that the chat hasn't stored yet: to the public chat (0), to the chat with a friend (1) or to the clan's (2).
    /// </summary>
    /// <param name="record">The message, made from its JSON: that is all that the public and private chats store.</param>
    /// <param name="senderid">The friend's account. Only private messages need it.</param>
    public void AddChat(qz_ChatObject record, int tab, int senderid)
    {
        switch (tab)
        {
            case Public:
                Chat.channelChats.Add(record.rawdata);
                Follow(Chat.channelChats);
                break;
            case Private:
                Chat.MessagesWith(senderid).Add(record.rawdata);
                Follow(Chat.MessagesWith(senderid));
                break;
            case Board:
                clanQueue.Add(record);
                Follow(ClanBoard, clanQueue.Count);
                break;
        }
    }

    /// <summary>Replaces the friends in their tab: there is no private chat with members of the clan.</summary>
    public void OpenClanMembersInPrivate()
    {
        friendList.Active = false;
        writing.Active = false;
        Show([], 12);
        Explain(Lang.Get("error_not_supported_this_version"));
    }

    /// <summary>Opens a tab to write in.</summary>
    public void OpenKeyBoard(int tab)
    {
        ShowTab(tab);
        input.Focus();
    }

    /// <summary>Confirms the open question, such as whether to accept an applicant.</summary>
    public static void OnPopupOK() => PopUp.Instance.pop.OrNull()?.Get<MessageBox>()?.Confirm.Click();

    public static void OnPopupCancel() => PopUp.PopupCancel();
}
