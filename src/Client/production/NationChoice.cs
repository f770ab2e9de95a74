namespace Foothold.Client;

/// <summary>Tabs for the two nations, which are identified by their letters in the tables.</summary>
static class NationChoice
{
    /// <summary>The nations' letters, in the order of the tabs.</summary>
    static readonly string[] nations = ["U", "G"];

    extension(Box strip)
    {
        public NationTabs NationTabs(Action<string> chosen) =>
            strip.NationTabs(tab => chosen(nations[tab]), Nations.Ulmira, Nations.Galdria).Fill(right: 24);
    }

    extension(NationTabs tabs)
    {
        public string Nation
        {
            get => nations[tabs.Selected];
            set => tabs.Selected = Array.IndexOf(nations, value);
        }

        /// <summary>Shows on each emblem how many things are waiting there; nothing if there are none.</summary>
        public void Mark(Func<string, int> waiting)
        {
            for (var tab = 0; tab < nations.Length; tab++)
                tabs.Mark(tab, waiting(nations[tab]));
        }
    }
}
