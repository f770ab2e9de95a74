namespace Foothold.Client;

/// <summary>What all screens do alike.</summary>
static class Screens
{
    /// <summary>From the field to what must be seen over everything else.</summary>
    public const int Hud = 0, Popups = 10, Loading = 15, Waiting = 18, Messages = 20, Quitting = 22;

    extension(SceneObject root)
    {
        /// <summary>Gives a screen the whole window, mirrored where people read from the right.</summary>
        public SceneObject OnCanvas(int order)
        {
            root.Add<Canvas>(canvas => canvas.Order = order);
            return root;
        }
    }

    extension<T>(T window) where T : Component
    {
        /// <summary>Windows jump at the player a little.</summary>
        public T PoppingIn()
        {
            window.World.Tweens.Scale(window.Object).From(new(1.1f), 0.2, Ease.OutElastic).InRealTime();
            return window;
        }
    }
}
