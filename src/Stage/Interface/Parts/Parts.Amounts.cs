namespace Foothold.Stage;

/// <summary>Parts for amounts and changes in them.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        /// <summary>A recessed area for other parts.</summary>
        public Surface Well(SKColor? colour = null, string name = "Well") => parent.Surface(Recipes.Well(colour), name);

        /// <summary>The current value, the value after the upgrade, and a bar for both. It is empty at first.</summary>
        public Stat Stat(string icon)
        {
            var all = parent.Group("Stat").Object;
            var sign = all.Picture(icon);
            var row = all.Row(9).AtTop(6, 30, 66);
            var title = row.Text("", Theme.Quiet(Theme.Body)).Growing();
            var today = row.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.End);
            var arrow = row.Picture("next", 24);
            var later = row.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.Good), Align.End);
            // At the end, because it is added to both values
            var bonus = row.Text("", Theme.OnPaper(Theme.Small, Weight.Bold).In(Theme.Good), Align.End);
            var bar = all.Put<Bar>(set: bar =>
                {
                    bar.Trough = Recipes.Well(Theme.PaperLow.Darker(.06f), 6);
                    bar.Radius = 6;
                    bar.Colour = Theme.FillNow;
                })
                .AtBottom(6, 12, 66);
            var stat = all.Add<Stat>(stat =>
            {
                stat.Icon = sign;
                stat.Name = title;
                stat.Now = today;
                stat.Bonus = bonus;
                stat.Next = later;
                stat.Arrow = arrow;
                stat.Bar = bar;
            });
            stat.Show("");
            return stat;
        }
    }
}
