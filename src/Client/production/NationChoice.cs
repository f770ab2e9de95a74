namespace Foothold.Client;

/// <summary>
/// Tabs that select the nation whose soldiers or ships are listed, by the letter that the tables use for it.
/// </summary>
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
    }
}
