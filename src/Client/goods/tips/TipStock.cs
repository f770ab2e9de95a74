namespace Foothold.Client;

/// <summary>
/// Fills the places where other games have advertisements: pages with something worth knowing. They only exist if the settings
/// say so.
/// </summary>
static class TipStock
{
    /// <summary>It takes a moment for the next one to arrive.</summary>
    const double OnTheWay = 1.5;

    public static bool HasPages => Talvo.ServerConfigure.Link.ShowsTips;

    /// <summary>Fetches a page. If there is none, nothing happens.</summary>
    public static void Request(Component caller, Action<Interlude> arrived)
    {
        if (HasPages)
            caller.CallAfter(OnTheWay, () => arrived(new(page => pell.TipCard.Template.Make<pell.TipCard>().Show(() => page.End(true)))));
        else
            Log.Debug("There are no tips.");
    }
}
