namespace Foothold.Client;

/// <summary>News messages. Each disappears by itself after a while.</summary>
public sealed partial class UI_VillageMenu
{
    public const float MessagesTop = 174;
    public const float MessageWidth = 960;
    public const float MessageSpacing = 12;
    const float MessagesBottom = 6;
    const int MaxMessages = 5;
    const int MaxMessagesOverWindows = 1;

    /// <summary>How many messages that appear together can be read before they disappear.</summary>
    const int MaxReadable = 2;

    /// <summary>Messages over windows that were replaced by newer ones before the player could read them.</summary>
    readonly List<News> unread = [];

    public SceneObject overlayGrid = null!;

    /// <summary>The messages on top of open windows.</summary>
    public SceneObject popupGradeOverlayGrid = null!;

    /// <param name="popupGrade">Whether to show the message on top of open windows.</param>
    /// <param name="about">
    /// What the message is about, such as one of the buildings. A newer message about the same thing replaces this one.
    /// </param>
    public void AddGridOverlayMessage(string msg, bool popupGrade, object? about = null)
    {
        var lines = popupGrade ? popupGradeOverlayGrid : overlayGrid;
        var news = new News(msg, about);
        // Messages about nothing in particular may repeat: a friend who says the same twice means it
        foreach (var line in lines.GetInChildren<qz_notitext>().ToArray())
            if (line.News.About is not null && line.News.IsReplacedBy(news))
                line.Object.Destroy();
        Trim(lines, MaxMessages);
        qz_bundlemanager.GetSafePrefab("UI New/NotiText")!.Make<qz_notitext>(lines).SetText(msg, about);
        if (!popupGrade)
            return;
        unread.RemoveAll(older => older.IsReplacedBy(news));
        PlaceWindowMessages();
    }

    /// <summary>Shows a short message on top of open windows. Empty ones are ignored.</summary>
    /// <param name="about">What the message is about. A newer message about the same thing replaces this one.</param>
    public static void ShowToast(string msg, object? about = null)
    {
        if (msg.Length > 0)
            instance.OrNull()?.AddGridOverlayMessage(msg, true, about);
    }

    /// <summary>Removes a short message that is no longer true, if it is still there.</summary>
    public static void WithdrawToast(string msg)
    {
        if (instance.OrNull() is not { } menu)
            return;
        menu.unread.RemoveAll(news => news.Words == msg);
        foreach (var line in menu.popupGradeOverlayGrid.GetInChildren<qz_notitext>().Where(line => line.News.Words == msg).ToArray())
            line.Object.Destroy();
    }

    /// <summary>
    /// Places messages over a window at the bottom of the screen, so that the title and most of the page stay readable. When it closes,
    /// they return to their usual place, below those of the field.
    /// </summary>
    void PlaceWindowMessages()
    {
        if (popupGradeOverlayGrid.Children.Count == 0)
            return;
        var lines = popupGradeOverlayGrid.Require<Box>();
        if (World.Interface.FrontWindowBelow(Screens.News) is not { } window)
        {
            var fieldMessages = overlayGrid.Children.Count * (qz_notitext.Height + MessageSpacing);
            lines.AnchorAt(.5f, 1, MessageWidth, 0, 0, -MessagesTop - fieldMessages);
            return;
        }
        // The chat leaves room beside it, so its text field isn't covered
        var isBeside = window.Object.Require<Box>().Size == Window.Beside;
        lines.AnchorAt(.5f, 0, MessageWidth, 0, isBeside ? Window.Beside.X / 2 : 0, MessagesBottom);
        var shown = popupGradeOverlayGrid.GetInChildren<qz_notitext>().ToArray();
        foreach (var line in shown.SkipLast(MaxMessagesOverWindows))
            if (!line.WasRead && !unread.Contains(line.News) && !line.News.IsReplacedBy(shown[^1].News))
                unread.Add(line.News);
        Trim(popupGradeOverlayGrid, MaxMessagesOverWindows);
    }

    void ShowUnread()
    {
        // News from the village waits while the player is in a battle
        if (unread.Count == 0 || !TFGrid.gridMyVill)
            return;
        var room = World.Interface.FrontWindowBelow(Screens.News) is null ? MaxReadable : MaxMessagesOverWindows;
        if (popupGradeOverlayGrid.Children.Count >= room)
            return;
        var (words, about) = unread[0];
        unread.RemoveAt(0);
        AddGridOverlayMessage(words, true, about);
    }

    /// <summary>
    /// Removes the messages over windows, because the player is opening the chat, where all of them can be read.
    /// </summary>
    public void ClearWindowMessages()
    {
        unread.Clear();
        Trim(popupGradeOverlayGrid, 0);
    }

    public void ClearGridOverlayMessages() => Trim(overlayGrid, MaxMessages);

    /// <summary>Removes the oldest messages, down to this number.</summary>
    static void Trim(SceneObject lines, int max)
    {
        foreach (var old in lines.Children.SkipLast(max).ToArray())
            old.Destroy();
    }

    /// <summary>Shows what the server has reported since the last time.</summary>
    public void CheckToasts()
    {
        if (ud.GetToasts() is not { } toast)
            return;
        foreach (var entry in toast["Toast_BldComplete"])
            if (BuildingName(entry) is { } name)
                ShowToast(Lang.Get("Toast_BldComplete", name), Building.NewsSubject(entry["target_id"].Int));
        foreach (var entry in toast["Toast_Upgrade"])
            ToastUpgrade(entry);
        foreach (var flag in (string[])["Toast_TransportReturn", "Toast_SpyReturn", "Toast_CombatReady"])
            if (toast[flag].Bool)
                ShowToast(Lang.Get(flag));
        foreach (var entry in toast["Toast_ShipComplete"])
            ToastUnlocked(SpecShip.GetSpecWithId(entry["target_id"].Int).name);
        ud.ClearToast();
    }

    /// <summary>
    /// Announces an upgrade. A capital letter in the entry tells whether it is for a building, a unit or a ship.
    /// </summary>
    void ToastUpgrade(Json entry)
    {
        var text = entry.ToString();
        var id = entry["target_id"].Int;
        if (text.Contains('B'))
        {
            if (BuildingName(entry) is { } name)
                ShowToast(Lang.Get("Toast_Upgrade", name, TFUtil.NumberFormat(entry.Level)), Building.NewsSubject(id));
        }
        else if (text.Contains('U'))
            ToastUnlocked(SpecUnit.GetSpecWithId(id).name);
        else if (text.Contains('S'))
            ToastUnlocked(SpecShip.GetSpecWithId(id).name);
    }

    static void ToastUnlocked(string? name) => ShowToast(Lang.Get("Toast_ShipComplete", Lang.Get(name)), name);

    string? BuildingName(Json entry) =>
        ud.GetBuildingByIdx(entry["target_id"].Int) is { } record ? Lang.Get(SpecBuilding.GetSpec(record.BuildingType).name) : null;
}
