namespace Foothold.Stage;

/// <summary>
/// Buttons, with one meaning for each colour. Amber: the main action, one per window. Green: accept, collect, go home. Teal:
/// costs something rare. Red: attack, leave, close. Steel: everything secondary. Field: places to go.
/// </summary>
public static partial class Parts
{
    extension(Thing parent)
    {
        public Button Button(string words, ButtonColours colours, Action? clicked = null, string? icon = null, float size = Theme.Strong)
        {
            var button = parent.BareButton("Button", clicked);
            var face = button.Row(12, new(18, 12), Align.Center, "Face");
            if (icon is not null)
                face.Picture(icon, 54);
            if (words.Length > 0)
                face.Text(words, ButtonFace.Letters(colours, size), Align.Center, Wrap.Twice);
            return button.Dressed(colours);
        }

        /// <summary>A square button with a picture and a name, for the edges of the screen.</summary>
        public Button IconButton(string icon, string words, ButtonColours colours, Action? clicked = null, float size = Theme.Small)
        {
            var button = parent.BareButton(icon, clicked);
            var face = button.Column(3, words.Length > 0 ? new(6, size * .6f, 6, 6) : new(12), name: "Face");
            face.Picture(icon).Growing();
            if (words.Length > 0)
                face.Text(words, ButtonFace.Letters(colours, size), Align.Center, Wrap.Twice);
            return button.Dressed(colours, Theme.DullOnField, Theme.RadiusButton + 3);
        }

        /// <summary>The round button that closes a window.</summary>
        public Button CloseButton(Action? clicked = null)
        {
            var button = parent.BareButton("Close", clicked);
            button.Row(0, along: Align.Center, name: "Face").Picture("cross", 39);
            return button.Dressed(Theme.Red, lip: 6).Sized(Theme.Touch, Theme.Touch);
        }

        /// <summary>A button without a face. Its first child becomes the face when Dressed is called.</summary>
        public Button BareButton(string name, Action? clicked)
        {
            var button = parent.Put<Button>(name);
            button.Clicked += clicked;
            return button;
        }
    }

    extension(Button button)
    {
        /// <summary>The text on a button.</summary>
        public string Words
        {
            get => button.TextLabel.Text;
            set => button.TextLabel.Text = value;
        }

        Label TextLabel => button.Object.GetInChildren<Label>(alsoInactive: true).First();
    }

    /// <summary>Gives a bare button its colours, once all its content has been added.</summary>
    public static Button Dressed(
        this Button button,
        ButtonColours colours,
        ButtonColours? dull = null,
        float radius = Theme.RadiusButton,
        float lip = 9
    )
    {
        button.Object.Add<ButtonFace>(face =>
        {
            face.Colours = colours;
            face.DisabledColours = dull ?? Theme.Dull;
            face.Radius = radius;
            face.Lip = lip;
        });
        return button;
    }
}
