namespace Foothold.Stage;

/// <summary>
/// Keys, with one meaning for each colour. Amber: the main step, one for each window. Green: accept, collect, go home. Teal:
/// costs something rare. Red: attack, leave, close. Steel: everything secondary. Field: places to go.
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
