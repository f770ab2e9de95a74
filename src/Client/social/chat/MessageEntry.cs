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
            field.Run(WriteOn(field));
        }
    }

    /// <summary>
    /// Selects the field of a chat that has just been opened, so that players with a mouse can type at once. On a touch screen, the
    /// system's keyboard would cover messages that nobody has read yet.
    /// </summary>
    public static void Begin(TextField field)
    {
        if (field.Object.ActiveInTree && field.World.Input.Hover is not null)
            field.Focus();
    }

    /// <summary>
    /// Selects the field, so that the player can keep typing, or begin. If there is an alert, waits until it is closed.
    /// </summary>
    static IEnumerator<Wait> WriteOn(TextField field)
    {
        if (PopUp.IsShown)
            yield return Wait.Until(() => !PopUp.IsShown);
        field.Focus();
    }
}
