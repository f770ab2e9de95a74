using SkiaSharp;

namespace Foothold.Client;

static class Gauges
{
    extension(Box scene)
    {
        /// <summary>In the upper corner of a scene: how much there is of something, and how much there could be.</summary>
        public (Bar Bar, Label Words) Gauge(string icon, string name, SKColor colour, float width = 240)
        {
            var plate = scene.Plate("Gauge").At(12, 12, 0, 66);
            plate.Object.Add<Row>(row => (row.Spacing, row.Padding) = (12, new(15, 0, 18, 0)));
            plate.Picture(icon);
            plate.Text(name, Look.OnDark(Look.Body));
            var bar = plate.Progress(0, colour).Sized(width, 36);
            return (bar, bar.Text("", Look.OnField(Look.Body), Align.Center).Fill(6, 0, 6, 0));
        }

        /// <summary>The player's gold, in the strip of a window that covers the counters.</summary>
        public Label Purse()
        {
            var purse = scene.Row().Hang(1, .5f, 0, 48, -264);
            purse.Picture("gold");
            return purse.Text("", Look.OnDark(Look.Strong, Weight.Heavy));
        }
    }
}
