namespace Foothold.Client;

/// <summary>What all screens do alike.</summary>
static class Screens
{
    /// <summary>From the field to what must be seen over everything else.</summary>
    public const int Hud = 0;
    public const int Popups = 10;
    public const int News = 11;
    public const int Loading = 15;
    public const int Waiting = 18;
    public const int Messages = 20;
    public const int Quitting = 22;

    extension(SceneObject root)
    {
        /// <summary>Gives a screen the whole window, mirrored where people read from the right.</summary>
        public SceneObject OnCanvas(int order)
        {
            root.Add<Canvas>(canvas => canvas.Order = order);
            return root;
        }

        /// <summary>Where its middle is, in units of a canvas from the lower left corner.</summary>
        public Vector2 MiddleOnScreen()
        {
            var ui = root.World.Interface;
            var area = ui.OnScreen(root);
            var at = new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2);
            return new Vector2(ui.RightToLeft ? root.World.ScreenSize.X - at.X : at.X, at.Y) / ui.Scale;
        }

        /// <summary>Turns it on and on, so many degrees in so many seconds, whatever the game's clock does.</summary>
        public Tween Spin(float degrees, double seconds) =>
            root.World.Tweens.Rotation(root).Stop().By(new(0, 0, degrees), seconds, Ease.Linear).Repeat(Loop.Incremental).InRealTime();
    }

    extension(Button key)
    {
        /// <summary>Tells what a key without words is for, while the pointer rests on it.</summary>
        public Button Hint(string text, Side side = Side.After)
        {
            var plate = key.Surface(Recipes.Plate(9), "Hint").Free();
            if (side is not (Side.After or Side.Before))
                plate.Hang(.5f, 1, 0, 42, 0, 54);
            else
            {
                // Outside, however wide the key is
                var edge = side == Side.After ? 1 : 0;
                var box = plate.Object.Need<Box>().Hang(1 - edge, .5f, 0, 42, edge == 1 ? 15 : -12);
                box.AnchorLow = new(edge, .5f);
                box.AnchorHigh = new(edge, .5f);
            }
            plate.Object.Add<Row>(row => row.Padding = new(15, 0));
            plate.Text(Lang.Get(text), Look.OnDark(Look.Small));
            plate.Object.Active = false;
            key.Entered += () => plate.Object.Active = true;
            key.Left += () => plate.Object.Active = false;
            return key;
        }
    }

    extension<T>(T window)
        where T : Component
    {
        /// <summary>Lets a window grow into its place when it opens.</summary>
        public T PoppingIn()
        {
            window.World.Tweens.Scale(window.Object).From(new(1.1f), 0.2, Ease.OutElastic).InRealTime();
            return window;
        }
    }
}
