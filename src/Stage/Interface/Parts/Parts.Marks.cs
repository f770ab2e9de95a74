namespace Foothold.Stage;

/// <summary>Pictures in frames, and the small things that lie on others.</summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        /// <summary>Who someone belongs to.</summary>
        public Surface Emblem(Coat side, float size = 108) => parent.Surface(Recipes.Emblem(side), "Emblem").Upright().Sized(size, size);

        /// <summary>A head or a vehicle; the frame's colour tells the side or the rank.</summary>
        public Surface Face(string picture, SKColor? frame = null, bool grey = false, float size = 84) =>
            parent
                .Surface(Recipes.Face(parent.Holder.World.Interface.Pictures[picture], frame ?? Look.PaperEdge, grey), picture)
                .Upright()
                .Sized(size, size);

        /// <summary>A thing of the field, seen through a window.</summary>
        public Surface Scene(string picture, bool grey = false, float zoom = 1) =>
            parent.Surface(Recipes.Scene(parent.Holder.World.Interface.Pictures[picture], grey, zoom), picture).Upright();

        /// <summary>A heading with a line up to the end.</summary>
        public Row Heading(string words)
        {
            var row = parent.Row(15, name: "Heading").High(30);
            row.Text(words, Look.OnPaper(Look.Body, Weight.Heavy).In(Look.InkSoft));
            row.Tint(Look.PaperEdge, 1).Growing().High(3);
            return row;
        }

        /// <summary>Red ones count news, blue ones show levels. It lies over the upper end corner of its parent.</summary>
        public Badge Badge(string text = "", SKColor? colour = null)
        {
            var plate = parent.Surface(Recipes.Badge(colour ?? Look.FillBad), "Badge").Hang(1, 1, 0, 36, -9, -9).Free();
            var box = plate.Object.Need<Box>();
            box.Pivot = new(.5f);
            box.LeastWidth = 36;
            plate.Object.Add<Row>(row =>
            {
                row.Padding = new(9, 0);
                row.Along = Align.Center;
            });
            plate.Text("", Look.OnDark(Look.Small, Weight.Heavy), Align.Center);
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

        /// <summary>An amount with an outline and, if wanted, words on it.</summary>
        public Bar Progress(float value, SKColor colour, string words = "", bool stripes = false, float size = Look.Small)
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
                bar.Text(words, Look.OnField(size), Align.Center).Fill(6, 0, 6, 0);
            return bar;
        }
    }

    /// <summary>Pictures keep their sides in a mirrored layer.</summary>
    static Surface Upright(this Surface surface)
    {
        surface.IsUpright = true;
        return surface;
    }
}
