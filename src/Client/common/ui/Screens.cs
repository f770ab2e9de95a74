namespace Foothold.Client;

/// <summary>The order in which screens cover each other, and what all of them have in common.</summary>
static class Screens
{
    // From the field up to those that must cover everything else
    public const int Hud = 0;
    public const int Popups = 10;

    /// <summary>Above all windows, including those that open on top of others, at Popups + 1 to 3.</summary>
    public const int News = 14;

    public const int Loading = 15;
    public const int Waiting = 18;
    public const int Messages = 20;
    public const int Quitting = 22;

    extension(SceneObject root)
    {
        /// <summary>Makes a screen fill the window, mirrored for languages that read from right to left.</summary>
        public SceneObject OnCanvas(int order)
        {
            root.Add<Canvas>(canvas => canvas.Order = order);
            return root;
        }

        /// <summary>Returns the middle of an object, in units of a canvas from the lower left corner.</summary>
        public Vector2 MiddleOnScreen()
        {
            var ui = root.World.Interface;
            var area = ui.OnScreen(root);
            var at = new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2);
            return new Vector2(ui.RightToLeft ? root.World.ScreenSize.X - at.X : at.X, at.Y) / ui.Scale;
        }

        /// <summary>Moves an object sideways if it extends beyond the screen.</summary>
        public void KeepOnScreen()
        {
            var ui = root.World.Interface;
            ui.Arrange();
            var area = ui.OnScreen(root);
            var gap = Theme.Gap * ui.Scale;
            var way = MathF.Max(0, gap - area.X) - MathF.Max(0, area.Right + gap - root.World.ScreenSize.X);
            root.Require<Box>().Position += new Vector2((ui.IsMirrored(root) ? -way : way) / ui.Scale, 0);
        }

        /// <summary>Keeps an object rotating, this many degrees in this many seconds, whatever the game's clock does.</summary>
        public Tween Spin(float degrees, double seconds) =>
            root.World.Tweens.Rotation(root).Stop().By(new(0, 0, degrees), seconds, Ease.Linear).Repeat(Loop.Incremental).InRealTime();

        /// <summary>Makes a waiting sign appear only if an answer takes long.</summary>
        public void AppearLate() => root.GetOrAdd<LateSign>();
    }

    extension<T>(T picture)
        where T : Graphic
    {
        /// <summary>Names what a picture stands for while the pointer is over it.</summary>
        /// <param name="words">Called whenever the hint appears.</param>
        public T Hint(Func<string> words)
        {
            picture.StopsTouches = true;
            picture.Object.Add<Control>(control => control.OnlyExplains = true).Hint(words, Side.Above);
            return picture;
        }
    }

    extension<T>(T control)
        where T : Control
    {
        /// <summary>Shows what a button without words is for while the pointer is over it.</summary>
        public T Hint(string text, Side side = Side.After) => control.Hint(() => Lang.Get(text), side);

        /// <param name="words">Called whenever the hint appears.</param>
        /// <param name="spared">Returns what a hint above the control must not cover.</param>
        public T Hint(Func<string> words, Side side = Side.After, Func<SceneObject[]>? spared = null)
        {
            Hint? shown = null;
            control.Entered += () =>
            {
                if (words() is { Length: > 0 } text)
                    shown = Client.Hint.Put(control, text, side, spared?.Invoke() ?? []);
            };
            control.Left += () =>
            {
                shown.OrNull()?.Object.Destroy();
                shown = null;
            };
            return control;
        }
    }
}
