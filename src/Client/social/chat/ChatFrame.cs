namespace Foothold.Client;

/// <summary>
/// The frame of both chat windows. The village beside it remains visible, and a press there closes the window or, if one is open, only
/// the menu of a person.
/// </summary>
static class ChatFrame
{
    const float Edge = 24;

    /// <param name="friends">The words on the second tab.</param>
    public static (Window Window, Box Panel, Tabs Tabs) Put(Component chat, string friends, Action close)
    {
        chat.Group("Ground").Dim(.25f).Object.Add<Button>().Clicked += () =>
        {
            if (!DropDownMenuUser.instance.Exists())
                close();
        };
        var window = chat.Window(Window.Beside, Lang.Get("ui_btn_chat"), close, strip: Window.TabStrip, dim: 0);
        window.Jolts = false;
        var panel = window.Object.Require<Box>().AnchorAt(0, .5f, Window.Beside.X, Window.Beside.Y, Edge);
        var tabs = window.Strip.Tabs(
            null,
            207,
            (Lang.Get("ui_chat_global"), "globe"),
            (friends, "people"),
            (Lang.Get("ui_clan"), "shield"),
            ("", "info")
        );
        // The last one only has a picture: other languages need more room for their longer words
        tabs[3].Width(84);
        return (window, panel, tabs);
    }

    /// <summary>
    /// Ends the writing in a chat that begins to slide out. Otherwise, keys that are meant for the village would still change or send the
    /// player's message.
    /// </summary>
    public static void EndWriting(Box panel)
    {
        panel.Object.GetOrAdd<Layer>().Touchable = false;
        var screen = panel.World.Interface;
        if (screen.Focus?.Object.GetInParents<Window>()?.Object == panel.Object)
            screen.Focus = null;
    }
}
