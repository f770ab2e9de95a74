namespace Foothold.Stage;

/// <summary>
/// The root of one part of the interface. It always shows at least 1920 x 1080 units; screens with a different aspect ratio
/// show more in one direction. Canvases are stacked by their order; if it is equal, the last one is in front. A canvas nested
/// in another one's object is hidden and destroyed with it, but still fills the whole screen. In right-to-left languages,
/// canvases are mirrored as a whole; texts and pictures flip themselves back.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 Design = new(Theme.Width, Theme.Height);

    public int Order { get; set; }

    /// <summary>The number of pixels per unit.</summary>
    public float Scale => World.Interface.Scale;

    public Vector2 Size => World.ScreenSize / Scale;

    /// <summary>
    /// Changes whenever the window is opened, and when the player goes to another of its pages. After a slow answer, it tells whether
    /// the player is still there.
    /// </summary>
    public int Page { get; private set; }

    /// <summary>Notes that the player has gone to another page. A slow double click on what led there presses nothing on it.</summary>
    public void TurnPage()
    {
        Page++;
        World.Interface.TurnPage();
    }

    protected override void OnEnabled()
    {
        Page++;
        Object.GetOrAdd<Box>().Canvas = this;
        World.Interface.Add(this);
    }

    protected override void OnDisabled() => World.Interface.Remove(this);

    /// <summary>Moves the canvas in front of all others of the same order.</summary>
    public void ToFront()
    {
        World.Interface.Remove(this);
        World.Interface.Add(this);
    }

    /// <summary>Moves the canvas behind all others of the same order.</summary>
    public void ToBack()
    {
        World.Interface.Remove(this);
        World.Interface.AddFirst(this);
    }
}
