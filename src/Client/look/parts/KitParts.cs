namespace Foothold.Client;

/// <summary>What soldiers and ships are given: equipment, skills, and the parts of their next level.</summary>
static class KitParts
{
    extension(Thing parent)
    {
        public SkillPlace SkillPlace(float size = 126) => parent.Group("Skill").Object.Add<SkillPlace>().Build(size);

        public KitPlace KitPlace(float size = 129) => parent.Group("Place").Object.Add<KitPlace>().Build(size);

        public KitTile KitTile(Kit kit, float size = 132)
        {
            var tile = Client.KitTile.Template.Make<KitTile>(parent.Holder).Sized(size, size);
            tile.Show(kit);
            return tile;
        }

        /// <summary>A part that something takes.</summary>
        public Need Need(Action? buy = null)
        {
            var well = parent.Well(name: "Need");
            var picture = well.Picture("info").Hang(0, .5f, 78, 78, 6);
            var amount = well.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).AtTop(6, 36, 93, 66);
            var name = well.Text("", Look.Quiet(Look.Small)).AtTop(39, 24, 93, 66);
            var bar = well.Put<Bar>(set: bar =>
                {
                    bar.Trough = Recipes.Well(Look.PaperLow.Darker(.12f), 6);
                    bar.Radius = 6;
                    bar.StopsTouches = false;
                })
                .AtBottom(9, 12, 93, 72);
            var plus = buy is null ? null : well.PlusKey(buy).Hang(1, .5f, 48, 57, -12);
            return well
                .Object.Add<Need>(need =>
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
