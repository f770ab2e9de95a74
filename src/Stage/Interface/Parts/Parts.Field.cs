namespace Foothold.Stage;

/// <summary>What lies on the field: plates, and marks over things.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        public Surface Plate(string name = "Plate", float radius = Look.RadiusKey) => parent.Surface(Recipes.Plate(radius), name);

        /// <summary>Tells what the keys below act on.</summary>
        public Surface NameTag(string name, string level)
        {
            var plate = parent.Surface(Recipes.Plate(12), "NameTag").Hang(.5f, 0, 0, 48);
            plate.Object.Add<Row>(row =>
            {
                row.Spacing = 18;
                row.Padding = new(24, 0);
            });
            plate.Text(name, Look.OnDark(Look.Body, Weight.Heavy)).Named("Name");
            plate.Text(level, Look.OnDark(Look.Body).In(Look.Brass)).Named("Level");
            return plate;
        }

        /// <summary>A tip whose pointer touches the thing that it explains: place its lower edge there.</summary>
        public Surface Tip(string title, string text, float width = 366)
        {
            var tip = parent.Surface(Recipes.Tip(), "Tip").Hang(.5f, 0, width, 0);
            tip.Object.Add<Column>(column =>
            {
                column.Spacing = 3;
                column.Padding = new(24, 15, 24, 33);
            });
            tip.Text(title, Look.OnDark(Look.Body, Weight.Heavy).In(Look.Brass)).Named("Title");
            tip.Text(text, Look.OnDark(Look.Small, Weight.Medium), wrap: Wrap.Words);
            return tip;
        }

        /// <summary>Something to collect. Its lower edge points at the roof.</summary>
        public Button Bubble(string icon, bool full = false, Action? clicked = null)
        {
            var bubble = parent.Surface(Recipes.Bubble(full), "Bubble").Hang(.5f, 0, 84, 105);
            bubble.Picture(icon, 57).Hang(.5f, 1, 57, 57, 0, -13.5f);
            var button = bubble.Object.Add<Button>();
            button.Clicked += clicked;
            return button;
        }

        /// <summary>What stands below can be made better.</summary>
        public Surface UpgradeSign() => parent.Surface(Recipes.UpgradeSign(), "UpgradeSign").Hang(.5f, 0, 54, 54, 0, 12);

        /// <summary>Work under way, and how long it still takes.</summary>
        public Countdown Countdown(string left, float part, string icon = "hammer")
        {
            var all = parent.Group("Countdown").Hang(.5f, 0, 150, 60).Object;
            var text = all.Text(left, Look.OnField(Look.Body), Align.Center).AtTop(0, 30, 12, -21);
            var bar = all.Progress(part, Look.FillGood, stripes: true).AtBottom(9, 18, 12);
            all.Picture(icon, 54).Hang(0, 0, 54, 54, -21, -9);
            return all.Add<Countdown>(countdown =>
            {
                countdown.Left = text;
                countdown.Bar = bar;
            });
        }

        /// <summary>What is left of something that is under fire, and in white what it has just lost.</summary>
        public Bar Health(float value, float before = 0) =>
            parent
                .Put<Bar>(
                    "Health",
                    bar =>
                    {
                        bar.Trough = Recipes.Framed(Look.SlateLow);
                        bar.Radius = 3;
                        bar.OtherColour = Look.White;
                        bar.StopsTouches = false;
                        bar.Value = value;
                        bar.Other = before;
                        bar.Colour = Look.OfHealth(value);
                    }
                )
                .Hang(.5f, 0, 96, 12);
    }
}
