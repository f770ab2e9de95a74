namespace Foothold.Client;

/// <summary>
/// Where films come from. Nobody pays for showing one: they are pages with something worth knowing, and there are only any
/// where the settings say so.
/// </summary>
static class FilmStock
{
    /// <summary>It takes a moment until the next one is there.</summary>
    const double OnTheWay = 1.5;

    public static bool HasPages => Talvo.ServerConfigure.Link.ShowsFilms;

    /// <summary>Brings a page. When there is none, nobody hears of it.</summary>
    public static void Request(Component asker, Action<Interlude> arrived)
    {
        if (HasPages)
            asker.CallAfter(OnTheWay, () => arrived(new(film => pell.TipCard.Template.Make<pell.TipCard>().Show(() => film.End(true)))));
        else
            Log.Debug("No film is in stock.");
    }
}
