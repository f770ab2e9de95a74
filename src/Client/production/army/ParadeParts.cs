using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// The building blocks of the army screens: a scene with the units or ships in use, and below it a card for each of those
/// that the player can choose from.
/// </summary>
static class ParadeParts
{
    const float CardsTop = ArmySurfaces.ParadeHeight + 18;

    extension(Thing page)
    {
        public Box Parade(string name, Recipe ground)
        {
            var scene = page.Group(name).AtTop(15, ArmySurfaces.ParadeHeight, 15, 15);
            scene.Surface(ground, "Ground");
            return scene;
        }

        public RowList CardsBelow(Template card, Action<SceneObject, int> show, int lanes)
        {
            var cards = page.List(card, show, 222, lanes, 15, new(15));
            cards.View.Fill(0, CardsTop, 24, 0);
            page.ScrollBar(cards.View).AtEnd(9, 15, CardsTop + 15, 15);
            return cards;
        }

        /// <summary>Adds a gauge for an amount and its limit, in the upper corner of a scene.</summary>
        public (Bar Bar, Label Words) Gauge(string icon, string name, SKColor colour, float width = 240)
        {
            var plate = page.Plate("Gauge").At(12, 12, 0, 66);
            plate.AsRow(12, new(15, 0, 18, 0));
            plate.Picture(icon);
            plate.Text(name, Theme.OnDark(Theme.Body));
            var bar = plate.Progress(0, colour).Sized(width, 36);
            return (bar, bar.Text("", Theme.OnField(Theme.Body), Align.Center).Fill(6, 0, 6, 0));
        }

        /// <summary>Adds tabs for soldiers, for vehicles, and for any others.</summary>
        public Tabs KindTabs(params ReadOnlySpan<(string Words, string Icon)> others) =>
            page.Tabs(null, 300, [(Lang.Get("ui_army_infantry"), "helmet"), (Lang.Get("ui_btn_vehicles"), "tank"), .. others]);

        /// <summary>Adds the player's gold to the strip of a window that covers the counters.</summary>
        public Label Purse()
        {
            var purse = page.Row().AnchorAt(1, .5f, 0, 48, -264);
            purse.Picture("gold");
            return purse.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy));
        }
    }
}
