namespace Foothold.Client;

/// <summary>Adds cards of soldiers and ships, and their places in the army.</summary>
static class ArmyParts
{
    extension(Thing parent)
    {
        public FigureCard FigureCard() => Client.FigureCard.Template.Make<FigureCard>(parent.Holder);

        public SquadSlot SquadSlot() => parent.Group("Squad").Object.Add<SquadSlot>().Build();

        public Berth Berth() => parent.Group("Berth").Object.Add<Berth>().Build();

        /// <summary>
        /// Adds a tab for each nation whose soldiers can be listed, in its colours, at the end of a window's tab strip.
        /// </summary>
        public NationTabs NationTabs(Action<int>? chosen, params SideColours[] all)
        {
            var tabs = parent
                .Put<Row>(
                    "Nations",
                    row =>
                    {
                        row.Spacing = 6;
                        row.Along = Align.End;
                        row.Across = Align.End;
                    }
                )
                .Object.Add<NationTabs>();
            foreach (var colours in all)
                tabs.Add(colours);
            tabs.SelectionChanged += chosen;
            return tabs;
        }

        /// <summary>Adds a small button on the corner of a picture.</summary>
        public Button CornerButton(string icon, ButtonColours? colours = null, Action? clicked = null)
        {
            var button = parent.BareButton("More", clicked);
            button.Row(0, along: Align.Center, name: "Face").Picture(icon, 33);
            return button.Dressed(colours ?? Theme.Steel, radius: 12, lip: 6).Sized(54, 54);
        }
    }
}
