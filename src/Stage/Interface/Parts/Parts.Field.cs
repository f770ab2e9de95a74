namespace Foothold.Stage;

/// <summary>Parts shown over the field: plates, and markers above things.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        public Surface Plate(string name = "Plate", float radius = Theme.RadiusButton) => parent.Surface(Recipes.Plate(radius), name);

        /// <summary>The name and level of the selected object, above the buttons for it.</summary>
        public Surface NameTag(string name, string level)
        {
            var plate = parent.Surface(Recipes.Plate(12), "NameTag").AnchorAt(.5f, 0, 0, 48);
            plate.Object.Add<Row>(row =>
            {
                row.Spacing = 18;
                row.Padding = new(24, 0);
            });
            plate.Text(name, Theme.OnDark(Theme.Body, Weight.Heavy)).Named("Name");
            plate.Text(level, Theme.OnDark(Theme.Body).In(Theme.Brass)).Named("Level");
            return plate;
        }

        /// <summary>A tip whose pointer touches what it explains: place its lower edge there.</summary>
        public Surface Tip(string title, string text, float width = 366)
        {
            var tip = parent.Surface(Recipes.Tip(), "Tip").AnchorAt(.5f, 0, width, 0);
            tip.Object.Add<Column>(column => column.Spacing = 3);
            tip.PointUp(false);
            tip.Text(title, Theme.OnDark(Theme.Body, Weight.Heavy).In(Theme.Brass)).Named("Title");
            tip.Text(text, Theme.OnDark(Theme.Small, Weight.Medium), wrap: Wrap.Words);
            return tip;
        }

        /// <summary>A bubble over something to collect. Its lower edge points at the roof.</summary>
        public Button Bubble(string icon, bool full = false, Action? clicked = null)
        {
            var bubble = parent.Surface(Recipes.Bubble(full), "Bubble").AnchorAt(.5f, 0, 84, 105);
            bubble.Picture(icon, 57).AnchorAt(.5f, 1, 57, 57, 0, -13.5f);
            var button = bubble.Object.Add<Button>();
            button.Clicked += clicked;
            return button;
        }

        /// <summary>A sign above something that can be upgraded.</summary>
        public Surface UpgradeSign() => parent.Surface(Recipes.UpgradeSign(), "UpgradeSign").AnchorAt(.5f, 0, 54, 54, 0, 12);

        /// <summary>The progress of some work, and how much longer it takes.</summary>
        public Countdown Countdown(string left, float part, string icon = "hammer")
        {
            var all = parent.Group("Countdown").AnchorAt(.5f, 0, 150, 60).Object;
            var text = all.Text(left, Theme.OnField(Theme.Body)).AtTop(0, 30, 36, -150);
            var bar = all.Progress(part, Theme.FillGood, stripes: true).AtBottom(9, 18, 12);
            all.Picture(icon, 54).AnchorAt(0, 0, 54, 54, -21, -9);
            return all.Add<Countdown>(countdown =>
            {
                countdown.Left = text;
                countdown.Bar = bar;
            });
        }

        /// <summary>The remaining health of something under fire, with what it has just lost in white.</summary>
        public Bar Health(float value, float before = 0) =>
            parent
                .Put<Bar>(
                    "Health",
                    bar =>
                    {
                        bar.Trough = Recipes.Framed(Theme.SlateLow);
                        bar.Radius = 3;
                        bar.OtherColour = Theme.White;
                        bar.StopsTouches = false;
                        bar.Value = value;
                        bar.Other = before;
                        bar.Colour = Theme.OfHealth(value);
                    }
                )
                .AnchorAt(.5f, 0, 96, 12);
    }

    extension(Surface tip)
    {
        /// <summary>Turns a tip's pointer up, for a tip below what it explains, or down again.</summary>
        public void PointUp(bool isUp)
        {
            tip.Recipe = Recipes.Tip(isUp);
            tip.Object.Require<Column>().Padding = isUp ? new(24, 33, 24, 15) : new(24, 15, 24, 33);
        }
    }
}
