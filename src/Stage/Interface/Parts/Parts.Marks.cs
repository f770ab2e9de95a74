namespace Foothold.Stage;

/// <summary>Framed pictures, and small things placed on others.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        /// <summary>The emblem of somebody's side.</summary>
        public Surface Emblem(SideColours side, float size = 108) =>
            parent.Surface(Recipes.Emblem(side), "Emblem").Upright().Sized(size, size);

        /// <summary>A head or a vehicle; the frame's colour shows the side or the rank.</summary>
        public Surface Face(string picture, SKColor? frame = null, float size = 84) =>
            parent
                .Surface(Recipes.Face(parent.Holder.World.Interface.Pictures[picture], frame ?? Theme.PaperEdge), picture)
                .Upright()
                .Sized(size, size);

        /// <summary>An object from the field, framed like the view through a window.</summary>
        public Surface Scene(string picture, float zoom = 1) =>
            parent.Surface(Recipes.Scene(parent.Holder.World.Interface.Pictures[picture], zoom: zoom), picture).Upright();

        /// <summary>A heading followed by a line.</summary>
        public Row Heading(string words)
        {
            var row = parent.Row(15, name: "Heading").Height(30);
            row.Text(words, Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.InkSoft));
            row.Tint(Theme.PaperEdge, 1).Growing().Height(3);
            return row;
        }

        /// <summary>Red badges count news, blue ones show levels. It overlaps the upper end corner of its parent.</summary>
        public Badge Badge(string text = "", SKColor? colour = null)
        {
            var plate = parent.Surface(Recipes.Badge(colour ?? Theme.FillBad), "Badge").AnchorAt(1, 1, 0, 36, -9, -9).IgnoreLayout();
            var box = plate.Object.Require<Box>();
            box.Pivot = new(.5f);
            box.MinWidth = 36;
            plate.Object.Add<Row>(row =>
            {
                row.Padding = new(9, 0);
                row.Along = Align.Center;
            });
            plate.Text("", Theme.OnDark(Theme.Small, Weight.Heavy), Align.Center);
            return plate.Object.Add<Badge>(badge => badge.Text = text);
        }

        public Stars Stars(int earned, int of = 3, float size = 54, float gap = 3) =>
            parent
                .Put<Stars>(set: stars =>
                {
                    stars.Earned = earned;
                    stars.Of = of;
                    stars.Gap = gap;
                })
                .Sized(of * (size + gap) - gap, size);

        /// <summary>An amount with an outline and, optionally, text on it.</summary>
        public Bar Progress(float value, SKColor colour, string words = "", bool stripes = false, float size = Theme.Small)
        {
            var bar = parent.Put<Bar>(
                "Progress",
                bar =>
                {
                    bar.Value = value;
                    bar.Colour = colour;
                    bar.Stripes = stripes;
                    bar.StopsTouches = false;
                }
            );
            if (words.Length > 0)
                bar.Text(words, Theme.OnField(size), Align.Center).Fill(6, 0, 6, 0);
            return bar;
        }
    }

    /// <summary>Pictures aren't mirrored, even in a mirrored layer.</summary>
    static Surface Upright(this Surface surface)
    {
        surface.IsUpright = true;
        return surface;
    }
}
