namespace Foothold.Client;

/// <summary>Parts of the interface over a battle.</summary>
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

        public SkillButton SkillButton(string picture)
        {
            var button = parent.Put<SkillButton>(picture).Sized(Client.SquadCard.Width, Client.SquadCard.Height);
            button.Build(picture);
            return button;
        }

        public LootGauge Loot(string resource)
        {
            var gauge = parent.Put<LootGauge>(resource);
            gauge.Build(resource);
            return gauge;
        }
    }
}
