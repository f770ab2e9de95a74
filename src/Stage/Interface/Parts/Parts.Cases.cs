namespace Foothold.Stage;

/// <summary>Windows, and the shade behind them.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        /// <summary>
        /// A window in the middle of its parent. Strip is the room for tabs above the page. In another coat it belongs to somebody
        /// else.
        /// </summary>
        public Case Case(Vector2 size, string title, bool closes = true, float strip = 0, Coat? coat = null)
        {
            var paint = coat ?? parent.Holder.World.Interface.Coat;
            var frame = parent.Surface(Recipes.Case(paint, strip), "Window").Hang(.5f, .5f, size.X, size.Y).Object;
            var window = frame.Add<Case>();
            window.Title = frame.NamePlate(title, paint, closes);
            window.Strip = frame.Group("Strip").AtTop(Recipes.Band, strip, Recipes.Rim, Recipes.Rim);
            window.Page = frame.Group("Page").Fill(Recipes.Rim, Recipes.Band + strip, Recipes.Rim, Recipes.Rim);
            if (closes)
                window.CloseKey = frame.CloseKey(window.Close).Hang(1, 1, Look.Touch, Look.Touch, -15, -10.5f);
            return window;
        }

        /// <summary>Takes the attention away from everything behind it, and the touches too.</summary>
        public Tint Dim(float strength = .5f) => parent.Holder.Add<Tint>(tint => tint.Colour = Look.Ink.Fade(strength));

        /// <summary>The plate gives way before the title does, and the title before it runs out.</summary>
        Label NamePlate(string title, Coat paint, bool closes)
        {
            var band = parent.Put<Row>("Title", row => row.Spacing = 24).AtTop(15, 66, 54, 54);
            band.Group("Grooves").Growing().High(66).Surface(Recipes.Grooves(paint));
            var plate = band.Surface(Recipes.NamePlate(paint), "Plate").Sized(0, 66);
            plate.Object.Add<Row>(row =>
            {
                row.Padding = new(66, 0);
                row.Along = Align.Center;
            });
            plate.Object.Need<Box>().LeastWidth = 300;
            band.Group("Grooves").Growing().High(66).Surface(Recipes.Grooves(paint)).Fill(right: closes ? 57 : 0);
            return plate.Text(title, Look.OnField(Look.Title).In(Look.Cream) with { Outline = 6 }, Align.Center);
        }
    }
}
