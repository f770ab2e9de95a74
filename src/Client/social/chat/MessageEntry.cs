namespace Foothold.Client;

/// <summary>The bottom of a chat: a field to write in, and the send button.</summary>
static class MessageEntry
{
    /// <param name="send">Called on Enter, and by the button.</param>
    public static TextField Put(Box page, Action send)
    {
        var foot = page.Group("Writing").AtBottom(18, 84, 24, 24);
        var field = foot.Entry(Lang.Get("ui_chat_hint")).AtBottom(6, 72, 0, 111);
        field.Ended += byEnter =>
        {
            if (byEnter)
                SendAndWriteOn();
        };
        foot.Button("", Theme.Amber, SendAndWriteOn, "send").AnchorAt(1, 0, 99, 84);
        return field;

        void SendAndWriteOn()
        {
            send();
            field.Focus();
        }
    }
}
