namespace Foothold.Stage;

/// <summary>Windows, and the dimming behind them.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        /// <summary>
        /// A window in the centre of its parent. Strip is the space for tabs above the page. Use different colours for things
        /// that belong to somebody else.
        /// </summary>
        public Window Window(Vector2 size, string title, bool closes = true, float strip = 0, SideColours? coat = null)
        {
            var paint = coat ?? parent.Holder.World.Interface.SideColours;
            var frame = parent.Surface(Recipes.Window(paint, strip), "Window").AnchorAt(.5f, .5f, size.X, size.Y).Object;
            var window = frame.Add<Window>();
            window.Title = frame.NamePlate(title, paint, closes);
            window.Strip = frame.Group("Strip").AtTop(Recipes.Band, strip, Recipes.Rim, Recipes.Rim);
            window.Page = frame.Group("Page").Fill(Recipes.Rim, Recipes.Band + strip, Recipes.Rim, Recipes.Rim);
            if (closes)
                window.CloseButton = frame.CloseButton(window.Close).AnchorAt(1, 1, Theme.Touch, Theme.Touch, -15, -10.5f);
            return window;
        }

        /// <summary>Dims everything behind it, and stops touches there.</summary>
        public Tint Dim(float strength = .5f) => parent.Holder.Add<Tint>(tint => tint.Colour = Theme.Ink.Fade(strength));

        /// <summary>The plate shrinks before the title does, and the title before it is cut off.</summary>
        Label NamePlate(string title, SideColours paint, bool closes)
        {
            var band = parent.Put<Row>("Title", row => row.Spacing = 24).AtTop(15, 66, 54, 54);
            band.Group("Grooves").Growing().Height(66).Surface(Recipes.Grooves(paint));
            var plate = band.Surface(Recipes.NamePlate(paint), "Plate").Sized(0, 66);
            plate.Object.Add<Row>(row =>
            {
                row.Padding = new(66, 0);
                row.Along = Align.Center;
            });
            plate.Object.Require<Box>().MinWidth = 300;
            band.Group("Grooves").Growing().Height(66).Surface(Recipes.Grooves(paint)).Fill(right: closes ? 57 : 0);
            return plate.Text(title, Theme.OnField(Theme.Title).In(Theme.Cream) with { Outline = 6 }, Align.Center);
        }
    }
}
