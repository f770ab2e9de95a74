namespace Foothold.Stage;

/// <summary>
/// Keys, with one meaning for each colour. Amber: the main step, one for each window. Green: accept, collect, go home. Teal:
/// costs gems, and nothing else. Red: attack, leave, close. Steel: everything secondary. Field: places to go.
/// </summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        public Button Key(string words, Enamel enamel, Action? clicked = null, string? icon = null, float size = Look.Strong)
        {
            var key = parent.BareKey("Key", clicked);
            var face = key.Row(12, new(18, 12), Align.Center, "Face");
            if (icon is not null)
                face.Picture(icon, 54);
            if (words.Length > 0)
                face.Text(words, KeyFace.Letters(enamel, size), Align.Center, Wrap.Twice);
            return key.Dressed(enamel);
        }

        /// <summary>What it does, and what it costs behind a line; gems unless told otherwise, and then in another colour.</summary>
        public Button PriceKey(string words, string price, Action? clicked = null, string currency = "gem", Enamel? enamel = null)
        {
            var colour = enamel ?? Look.Teal;
            var key = parent.BareKey("Key", clicked);
            var face = key.Row(12, new(18, 12), Align.Center, "Face");
            face.Text(words, KeyFace.Letters(colour, Look.Strong), Align.Center, Wrap.Twice);
            face.Tint(colour.Lip.Fade(.5f)).Sized(3, 200);
            face.Picture(currency, 48);
            face.Text(price, KeyFace.Letters(colour, Look.Heading)).Named("Price");
            return key.Dressed(colour);
        }

        /// <summary>The same for little room: the price stands below.</summary>
        public Button SmallPriceKey(string words, string price, Action? clicked = null, string currency = "gem", Enamel? enamel = null)
        {
            var colour = enamel ?? Look.Teal;
            var key = parent.BareKey("Key", clicked);
            var face = key.Column(0, new(15, 0), Align.Center, "Face");
            face.Text(words, KeyFace.Letters(colour, Look.Body), Align.Center);
            var row = face.Row(9, along: Align.Center);
            row.Picture(currency, 39);
            row.Text(price, KeyFace.Letters(colour, Look.Heading)).Named("Price");
            return key.Dressed(colour);
        }

        /// <summary>A square key with a picture and its name, for the edges of the screen.</summary>
        public Button IconKey(string icon, string words, Enamel enamel, Action? clicked = null, float size = Look.Small)
        {
            var key = parent.BareKey(icon, clicked);
            var face = key.Column(3, words.Length > 0 ? new(6, size * .6f, 6, 6) : new(12), name: "Face");
            face.Picture(icon).Growing();
            if (words.Length > 0)
                face.Text(words, KeyFace.Letters(enamel, size), Align.Center, Wrap.Twice);
            return key.Dressed(enamel, Look.DullOnField, Look.RadiusKey + 3);
        }

        /// <summary>The way out of a window.</summary>
        public Button CloseKey(Action? clicked = null)
        {
            var key = parent.BareKey("Close", clicked);
            key.Row(0, along: Align.Center, name: "Face").Picture("cross", 39);
            return key.Dressed(Look.Red, lip: 6).Sized(Look.Touch, Look.Touch);
        }

        /// <summary>Opens the shop for something that is short.</summary>
        public Button PlusKey(Action? clicked = null)
        {
            var key = parent.BareKey("Plus", clicked);
            key.Row(0, along: Align.Center, name: "Face").Picture("more", 27);
            return key.Dressed(Look.Teal, radius: 9, lip: 6).Sized(48, 57);
        }

        /// <summary>Only the button. Its first child becomes its face when it is dressed.</summary>
        public Button BareKey(string name, Action? clicked)
        {
            var key = parent.Put<Button>(name);
            key.Clicked += clicked;
            return key;
        }
    }

    extension(Button key)
    {
        /// <summary>What a key says.</summary>
        public string Words
        {
            get => key.Says.Text;
            set => key.Says.Text = value;
        }

        /// <summary>What it costs, on a key with a price.</summary>
        public string Price
        {
            get => key.Costs.Text;
            set => key.Costs.Text = value;
        }

        /// <summary>The price itself, for whoever colours it.</summary>
        public Label Costs => key.Object.GetInChildren<Label>(alsoInactive: true).First(label => label.Object.Name == "Price");

        Label Says => key.Object.GetInChildren<Label>(alsoInactive: true).First();
    }

    /// <summary>Gives a bare key its enamel, once everything stands on it.</summary>
    public static Button Dressed(this Button key, Enamel enamel, Enamel? dull = null, float radius = Look.RadiusKey, float lip = 9)
    {
        key.Object.Add<KeyFace>(face =>
        {
            face.Enamel = enamel;
            face.Dull = dull ?? Look.Dull;
            face.Radius = radius;
            face.Lip = lip;
        });
        return key;
    }
}
