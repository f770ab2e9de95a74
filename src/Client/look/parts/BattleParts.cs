namespace Foothold.Client;

/// <summary>What lies over a battle.</summary>
static class BattleParts
{
    extension(Thing parent)
    {
        public SquadCard SquadCard()
        {
            var card = parent.Put<SquadCard>().Sized(Client.SquadCard.Width, Client.SquadCard.Height);
            card.Build();
            return card;
        }

        public SkillKey SkillKey(string picture)
        {
            var key = parent.Put<SkillKey>(picture).Sized(Client.SquadCard.Width, Client.SquadCard.Height);
            key.Build(picture);
            return key;
        }

        public LootGauge Loot(string resource)
        {
            var gauge = parent.Put<LootGauge>(resource);
            gauge.Build(resource);
            return gauge;
        }

        /// <summary>An order of the battle, and the star that it wins.</summary>
        public Row Order(string words, bool isDone, TextStyle style)
        {
            var row = parent.Row(12, name: "Order").High(36);
            row.Stars(isDone ? 1 : 0, 1, 33);
            row.Text(words, isDone ? style.In(Look.Brass) : style).Growing();
            return row;
        }

        /// <summary>A battle on the map. Stars: won there; -1 is open and waits, -2 is still locked.</summary>
        public Box StageFlag(int number, int stars, bool isChosen)
        {
            var all = parent.Group("Stage");
            all.Surface(BattleSurfaces.StageFlag(stars, isChosen), "Flag").Hang(.5f, 1, 78, 78, 0, -3);
            if (stars == -2)
                all.Picture("lock", 36).Hang(.5f, 1, 36, 36, 0, -24);
            else
                all.Text(parent.Holder.World.Language.Number(number), Look.OnField(Look.Heading), Align.Center).Hang(.5f, 1, 78, 66, 0, -9);
            if (stars >= 0)
                all.Stars(stars, 3, 33, 0).Hang(.5f, 0, 99, 33);
            return all;
        }
    }
}
