namespace Foothold.Client;

/// <summary>Selects whose soldiers or ships are listed, by the letter that the tables use for a nation.</summary>
static class NationChoice
{
    /// <summary>In tab order.</summary>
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
