namespace Foothold.Client;

/// <summary>The foot of a talk: a field to write in, and the key that sends it.</summary>
static class TalkFoot
{
    /// <param name="send">After Enter, and with the key.</param>
    public static TextField Put(Box page, Action send)
    {
        var foot = page.Group("Writing").AtBottom(18, 84, 24, 24);
        var field = foot.Entry(Lang.Get("ui_chat_hint")).AtBottom(6, 72, 0, 111);
        field.Ended += byEnter =>
        {
            if (!byEnter)
                return;
            send();
            field.Run(WriteOn(field));
        };
        foot.Key("", Look.Amber, send, "send").Hang(1, 0, 99, 84);
        return field;
    }

    /// <summary>After Enter one writes on, as soon as an alert about the last line has been read.</summary>
    static IEnumerator<Wait> WriteOn(TextField field)
    {
        if (PopUp.IsShown)
            yield return Wait.Until(() => !PopUp.IsShown);
        field.Focus();
    }
}
