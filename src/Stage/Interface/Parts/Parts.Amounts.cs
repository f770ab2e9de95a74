namespace Foothold.Stage;

/// <summary>Amounts, prices and what they become.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        /// <summary>A sunken place.</summary>
        public Surface Well(SKColor? colour = null, string name = "Well") => parent.Surface(Recipes.Well(colour), name);

        /// <summary>The stock of a resource. All of it is a key if there is something to buy.</summary>
        public Counter Counter(string resource, Action? buy = null)
        {
            var plate = parent.Surface(Recipes.Plate(), resource);
            var bar = plate
                .Put<Bar>(set: bar =>
                {
                    bar.Trough = null;
                    bar.Radius = 4.5f;
                    bar.Colour = Look.Of(resource);
                    bar.StopsTouches = false;
                })
                .AtBottom(9, 9, 54, 12);
            bar.Trough = Recipes.Flat(Look.SlateDeep, 4.5f);
            var amount = plate.Text("", Look.OnDark(Look.Strong, Weight.Heavy), Align.End).Fill(60, 0, buy is null ? 15 : 60, 14);
            plate.Picture(resource, 66).Hang(0, .5f, 66, 66, -18);
            if (buy is not null)
            {
                plate.Object.Add<Button>().Clicked += buy;
                plate.PlusKey(buy).Hang(1, .5f, 45, 48, -6);
            }
            return plate
                .Object.Add<Counter>(counter =>
                {
                    counter.Bar = bar;
                    counter.Amount = amount;
                })
                .Sized(252, 60);
        }

        /// <summary>A value today, the value after the upgrade, and both as one bar.</summary>
        public Stat Stat(string icon, string name, string now, string next = "", float part = 0, float more = 0)
        {
            var all = parent.Group("Stat").Object;
            var sign = all.Picture(icon);
            var row = all.Row(9).AtTop(6, 30, 66);
            var title = row.Text(name, Look.Quiet(Look.Body)).Growing();
            var today = row.Text(now, Look.OnPaper(Look.Body, Weight.Heavy), Align.End);
            var bonus = row.Text("", Look.OnPaper(Look.Small, Weight.Bold).In(Look.Good), Align.End);
            var arrow = row.Picture("next", 24);
            var later = row.Text(next, Look.OnPaper(Look.Body, Weight.Heavy).In(Look.Good), Align.End);
            var bar = all.Put<Bar>(set: bar =>
                {
                    bar.Trough = Recipes.Well(Look.PaperLow.Darker(.06f), 6);
                    bar.Radius = 6;
                    bar.Colour = Look.FillNow;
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
            stat.Show(now, next, part, more);
            return stat;
        }

        /// <summary>A card for something to buy or build; it shows an item with Show.</summary>
        public ItemCard ItemCard() => Stage.ItemCard.Template.Make<ItemCard>(parent.Holder);

        /// <summary>A price, and what is missing of it.</summary>
        public Cost Cost(string resource, string amount, string missing = "", Action? buy = null)
        {
            var well = parent.Well(name: resource);
            well.Picture(resource).Hang(0, .5f, 48, 48, 12);
            var words = well.Column(-3, along: Align.Center).Fill(69, 0, 12);
            var price = words.Text(amount, Look.OnPaper(Look.Strong, Weight.Heavy));
            var rest = words.Text("", Look.Quiet(Look.Tiny).In(Look.Bad) with { Weight = Weight.Bold });
            var plus = well.PlusKey(buy).Hang(1, .5f, 48, 57, -4.5f);
            var cost = well
                .Object.Add<Cost>(cost =>
                {
                    cost.Amount = price;
                    cost.Missing = rest;
                    cost.Plus = plus;
                    cost.Words = words;
                })
                .Sized(276, 78);
            cost.Show(amount, missing);
            return cost;
        }
    }
}
