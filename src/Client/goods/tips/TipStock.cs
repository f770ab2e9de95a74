namespace Foothold.Client;

/// <summary>
/// Fills the places where other games have advertisements: pages with something worth knowing. The settings decide whether there
/// are any.
/// </summary>
static class TipStock
{
    /// <summary>The seconds until a requested page arrives.</summary>
    const double LoadingSeconds = 1.5;

    /// <summary>Whether there are any pages. During the tutorial there are none, because they would cover what it explains.</summary>
    public static bool HasPages => Talvo.ServerConfigure.Link.ShowsTips && Tutorial.IsOver(UserData.tutorial_progress);

    /// <summary>Requests a page. If there are no tips, the callback is never called.</summary>
    public static void Request(Component caller, Action<Interlude> arrived)
    {
        if (HasPages)
            caller.CallAfter(
                LoadingSeconds,
                () => arrived(new(page => UI_Manager.inst!.Open<pell.TipCard>(pell.TipCard.Template.Path)!.Show(() => page.End(true))))
            );
        else
            Log.Debug("There are no tips.");
    }
}
