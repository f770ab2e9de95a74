namespace Foothold.Client;

/// <summary>
/// What stands where other games have advertisements: pages with something worth knowing. There are only any where the settings say
/// so.
/// </summary>
static class TipStock
{
    /// <summary>It takes a moment until the next one is there.</summary>
    const double OnTheWay = 1.5;

    public static bool HasPages => Talvo.ServerConfigure.Link.ShowsTips;

    /// <summary>Brings a page. When there is none, nobody hears of it.</summary>
    public static void Request(Component asker, Action<Interlude> arrived)
    {
        if (HasPages)
            asker.CallAfter(OnTheWay, () => arrived(new(page => pell.TipCard.Template.Make<pell.TipCard>().Show(() => page.End(true)))));
        else
            Log.Debug("There are no tips.");
    }
}
