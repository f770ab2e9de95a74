namespace Foothold.Client;

/// <summary>Soldiers and ships, and the places where they stand.</summary>
static class ArmyParts
{
    extension(Thing parent)
    {
        public FigureCard FigureCard() => Client.FigureCard.Template.Make<FigureCard>(parent.Holder);

        public SquadPlace SquadPlace() => parent.Group("Squad").Object.Add<SquadPlace>().Build();

        public Berth Berth() => parent.Group("Berth").Object.Add<Berth>().Build();

        /// <summary>Whose soldiers are listed: a tab in the coat of each nation, at the end of a window's strip.</summary>
        public NationTabs NationTabs(Action<int>? chosen, params Coat[] all)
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
            foreach (var coat in all)
                tabs.Add(coat);
            tabs.Chosen += chosen;
            return tabs;
        }

        /// <summary>A small key on the corner of a picture.</summary>
        public Button CornerKey(string icon, Enamel? enamel = null, Action? clicked = null)
        {
            var key = parent.BareKey("More", clicked);
            key.Row(0, along: Align.Center, name: "Face").Picture(icon, 33);
            return key.Dressed(enamel ?? Look.Steel, radius: 12, lip: 6).Sized(54, 54);
        }
    }
}
