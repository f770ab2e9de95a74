namespace Foothold.Client;

/// <summary>Tabs for the two nations, which are identified by their letters in the tables.</summary>
static class NationChoice
{
    /// <summary>The nations' letters, in the order of the tabs.</summary>
    public static readonly string[] Letters = ["U", "G"];

    extension(Box strip)
    {
        public NationTabs NationTabs(Action<string> chosen) =>
            strip.NationTabs(tab => chosen(Letters[tab]), Nations.Ulmira, Nations.Galdria).Fill(right: 24);
    }

    extension(NationTabs tabs)
    {
        public string Nation
        {
            get => Letters[tabs.Selected];
            set => tabs.Selected = Array.IndexOf(Letters, value);
        }

        /// <summary>Shows on each emblem how many things are waiting there; nothing if there are none.</summary>
        public void Mark(Func<string, int> waiting)
        {
            for (var tab = 0; tab < Letters.Length; tab++)
                tabs.Mark(tab, waiting(Letters[tab]));
        }
    }
}
