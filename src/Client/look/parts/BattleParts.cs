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

        /// <summary>What has been taken of a resource, and how much of it there was to take.</summary>
        public Box Loot(string resource, string amount, float part)
        {
            var all = parent.Group(resource);
            all.Picture(resource, 39).Hang(0, .5f, 39, 39);
            all.Text(amount, Look.OnDark(Look.Body, Weight.Heavy), Align.End).Named("Amount").Fill(42, 0, 0, 9);
            all.Put<Bar>(set: bar =>
                {
                    bar.Trough = Recipes.Flat(Look.SlateDeep, 3);
                    bar.Radius = 3;
                    bar.Colour = Look.Of(resource);
                    bar.Value = part;
                    bar.StopsTouches = false;
                })
                .AtBottom(3, 6, 48, 0);
            return all;
        }
    }
}
