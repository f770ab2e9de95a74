namespace Foothold.Stage;

/// <summary>Windows, and the dimming behind them.</summary>
public static partial class Parts
{
    /// <summary>Three short lines beside a title would look like the sign of a menu.</summary>
    const float ShortestGrooves = 150;

    extension(Thing parent)
    {
        /// <summary>
        /// A window in the centre of its parent. Everything behind it is dimmed and can't be touched.
        /// </summary>
        /// <param name="close">What the close button does. Without it there is none, and the page needs a way out.</param>
        /// <param name="strip">The space for tabs above the page.</param>
        /// <param name="colours">Different colours, for things that belong to somebody else.</param>
        /// <param name="dim">At 0 everything behind the window remains bright and can be touched.</param>
        public Window Window(
            Vector2 size,
            string title,
            Action? close = null,
            float strip = 0,
            SideColours? colours = null,
            float dim = .5f
        )
        {
            if (dim > 0)
                parent.Dim(dim);
            var paint = colours ?? parent.Holder.World.Interface.SideColours;
            var frame = parent.Surface(Recipes.Window(paint, strip), "Window").AnchorAt(.5f, .5f, size.X, size.Y).Object;
            var window = frame.Add<Window>();
            window.Title = frame.NamePlate(title, paint, close is not null);
            window.Strip = frame.Group("Strip").AtTop(Recipes.Band, strip, Recipes.Rim, Recipes.Rim);
            window.Page = frame.Group("Page").Fill(Recipes.Rim, Recipes.Band + strip, Recipes.Rim, Recipes.Rim);
            window.Close = close;
            if (close is not null)
                window.CloseButton = frame.CloseButton(close).AnchorAt(1, 1, Theme.Touch, Theme.Touch, -15, -10.5f);
            return window;
        }

        /// <summary>Dims everything behind it, and stops touches there.</summary>
        public Tint Dim(float strength = .5f)
        {
            var tint = parent.Holder.GetOrAdd<Tint>();
            tint.Colour = Theme.Ink.Fade(strength);
            return tint;
        }

        /// <summary>
        /// A title on a plate. If there isn't enough room, the plate becomes narrower, then the letters smaller, and only then is
        /// the title cut off.
        /// </summary>
        Label NamePlate(string title, SideColours colours, bool closes)
        {
            // Keeps the plate of a long title off the close button. Grooves reach into this room
            var apart = closes ? 18 : 0;
            var band = parent.Put<Row>("Title", row => row.Spacing = 24 + apart).AtTop(15, 66, 54, 54);
            band.Group("Grooves").Growing().Height(66).Surface(Recipes.Grooves(colours, ShortestGrooves)).Fill(right: -apart);
            var plate = band.Surface(Recipes.NamePlate(colours), "Plate").Sized(0, 66);
            plate.Object.Add<Row>(row =>
            {
                row.Padding = new(66, 0);
                row.Along = Align.Center;
            });
            plate.Object.Require<Box>().MinWidth = 300;
            // The close button covers the end of these. They are left out together with those on the other side
            var covered = closes ? 57 : 0;
            band.Group("Grooves")
                .Growing()
                .Height(66)
                .Surface(Recipes.Grooves(colours, ShortestGrooves - covered))
                .Fill(-apart, right: covered);
            return plate.Text(title, Theme.OnField(Theme.Title).In(Theme.Cream) with { Outline = 6 }, Align.Center);
        }
    }

    extension<T>(T part)
        where T : Component
    {
        /// <summary>Makes a part jolt a little as it appears, even while game time is paused. Windows do so by themselves.</summary>
        public T PoppingIn()
        {
            part.World.Tweens.Scale(part.Object).From(new(1.1f), 0.2, Ease.OutElastic).InRealTime();
            return part;
        }
    }
}
