namespace Foothold.Client;

/// <summary>Lines of news. Each goes by itself after a while.</summary>
public sealed partial class UI_VillageMenu
{
    public const float LinesBelowTop = 174;
    public const float LinesWide = 960;
    public const float LinesApart = 12;
    const float LinesAboveEdge = 12;
    const int MostLines = 5;
    const int MostOverWindows = 1;

    public SceneObject overlayGrid = null!;

    /// <summary>Lies over open windows.</summary>
    public SceneObject popupGradeOverlayGrid = null!;

    /// <param name="popupGrade">The line must be seen over open windows.</param>
    public void AddGridOverlayMessage(string msg, bool popupGrade)
    {
        var lines = popupGrade ? popupGradeOverlayGrid : overlayGrid;
        Trim(lines, MostLines);
        var line = qz_bundlemanager.GetSafePrefab("UI New/NotiText")!.Make<qz_notitext>(lines);
        if (popupGrade)
            PlaceLateLines();
        line.Say(msg);
    }

    /// <summary>Short news, seen over open windows. Nothing to say is no news.</summary>
    public static void SayOverWindows(string msg)
    {
        if (msg.Length > 0)
            instance.OrNone()?.AddGridOverlayMessage(msg, true);
    }

    /// <summary>Over a window, news stands at the lower edge of the screen: the window's name and most of its page stay readable.</summary>
    internal void PlaceLateLines()
    {
        if (popupGradeOverlayGrid.Children.Count == 0)
            return;
        var lines = popupGradeOverlayGrid.Need<Box>();
        if (World.Interface.FrontWindowBelow(Screens.News) is not { } window)
        {
            lines.Hang(.5f, 1, LinesWide, 0, 0, -LinesBelowTop);
            return;
        }
        // The chat leaves room beside it: nobody has to wait there before he can write on
        var area = window.Object.Need<Box>().Area;
        var isBeside = area.Width == Case.Beside.X && area.Height == Case.Beside.Y;
        lines.Hang(.5f, 0, LinesWide, 0, isBeside ? Case.Beside.X / 2 : 0, LinesAboveEdge);
        Trim(popupGradeOverlayGrid, MostOverWindows);
    }

    /// <summary>The chat opens, where everything that these lines tell can be read.</summary>
    public void ForgetLateLines() => Trim(popupGradeOverlayGrid, 0);

    public void ClearGridOverlayMessages() => Trim(overlayGrid, MostLines);

    /// <summary>The newest stay.</summary>
    static void Trim(SceneObject lines, int most)
    {
        foreach (var old in lines.Children.SkipLast(most).ToArray())
            old.Destroy();
    }

    /// <summary>What the server has to tell since the last time.</summary>
    public void CheckToasts()
    {
        if (ud.GetToasts() is not { } toast)
            return;
        foreach (var one in toast["Toast_BldComplete"])
            if (BuildingName(one) is { } name)
                SayOverWindows(Lang.Get("Toast_BldComplete", name));
        foreach (var one in toast["Toast_Upgrade"])
            SayUpgrade(one);
        foreach (var flag in (string[])["Toast_TransportReturn", "Toast_SpyReturn", "Toast_CombatReady"])
            if (toast[flag].Bool)
                SayOverWindows(Lang.Get(flag));
        foreach (var one in toast["Toast_ShipComplete"])
            SayUnlocked(SpecShip.GetSpecWithId(one["target_id"].Int).name);
        ud.ClearToast();
    }

    /// <summary>A capital letter somewhere in it tells its kind: a building, a unit or a ship.</summary>
    void SayUpgrade(Json one)
    {
        var text = one.ToString();
        var id = one["target_id"].Int;
        if (text.Contains('B'))
        {
            if (BuildingName(one) is { } name)
                SayOverWindows(Lang.Get("Toast_Upgrade", name, TFUtil.NumberFormat(one["lv"].Int)));
        }
        else if (text.Contains('U'))
            SayUnlocked(SpecUnit.GetSpecWithId(id).name);
        else if (text.Contains('S'))
            SayUnlocked(SpecShip.GetSpecWithId(id).name);
    }

    static void SayUnlocked(string? name) => SayOverWindows(Lang.Get("Toast_ShipComplete", Lang.Get(name)));

    string? BuildingName(Json one) =>
        ud.GetBuildingByIdx(one["target_id"].Int) is { } record ? Lang.Get(SpecBuilding.GetSpec(record["spec_bld_id"].Int).name) : null;
}
