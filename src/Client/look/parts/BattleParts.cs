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
    }
}
