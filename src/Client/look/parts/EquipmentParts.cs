namespace Foothold.Client;

/// <summary>Equipment, skills and upgrade parts for soldiers and ships.</summary>
static class EquipmentParts
{
    extension(Thing parent)
    {
        public SkillSlot SkillSlot(float size = 126) => parent.Group("Skill").Object.Add<SkillSlot>().Build(size);

        public EquipmentSlot EquipmentSlot(float size = 129) => parent.Group("Place").Object.Add<EquipmentSlot>().Build(size);

        public EquipmentTile EquipmentTile(EquipmentTileState state, float size = 132)
        {
            var tile = Client.EquipmentTile.Template.Make<EquipmentTile>(parent.Holder).Sized(size, size);
            tile.Show(state);
            return tile;
        }

        /// <summary>Adds a part that an upgrade requires, with the number that the player has.</summary>
        public PartRequirement PartRequirement(Action? buy = null)
        {
            var well = parent.Well(name: "Need");
            var picture = well.Picture("info").AnchorAt(0, .5f, 78, 78, 6);
            var amount = well.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).AtTop(6, 36, 93, 66);
            var name = well.Text("", Theme.Quiet(Theme.Small)).AtTop(39, 24, 93, 66);
            var bar = well.Put<Bar>(set: bar =>
                {
                    bar.Trough = Recipes.Well(Theme.PaperLow.Darker(.12f), 6);
                    bar.Radius = 6;
                    bar.StopsTouches = false;
                })
                .AtBottom(9, 12, 93, 72);
            var plus = buy is null ? null : well.PlusButton(buy).AnchorAt(1, .5f, 48, 57, -12);
            return well
                .Object.Add<PartRequirement>(need =>
                {
                    need.Picture = picture;
                    need.Name = name;
                    need.Amount = amount;
                    need.Bar = bar;
                    need.Plus = plus;
                    need.Well = well;
                })
                .Sized(330, 96);
        }
    }
}
