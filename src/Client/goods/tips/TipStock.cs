namespace Foothold.Client;

/// <summary>
/// Fills the places where other games have advertisements: pages with something worth knowing. The settings decide whether there
/// are any.
/// </summary>
static class TipStock
{
    /// <summary>The seconds until a requested page arrives.</summary>
    const double LoadingSeconds = 1.5;

    public static bool HasPages => Talvo.ServerConfigure.Link.ShowsTips;

    /// <summary>Requests a page. If there are no tips, the callback is never called.</summary>
    public static void Request(Component caller, Action<Interlude> arrived)
    {
        if (HasPages)
            caller.CallAfter(
                LoadingSeconds,
                () => arrived(new(page => pell.TipCard.Template.Make<pell.TipCard>().Show(() => page.End(true))))
            );
        else
            Log.Debug("There are no tips.");
    }
}
