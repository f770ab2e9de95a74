namespace Foothold.Stage;

/// <summary>
/// The root of one part of the interface. It always shows at least 1920 x 1080 units; a screen of another shape shows more on
/// one side. Canvases lie one over the other by their order, and of equal ones the last lies in front. One below another
/// canvas's object goes with that object, but fills the screen on its own. While the language runs from right to left, canvases are
/// mirrored as a whole; texts and pictures turn themselves back.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 Design = new(Look.Width, Look.Height);

    public int Order { get; set; }

    /// <summary>Pixels for one unit.</summary>
    public float Scale => World.Interface.Scale;

    public Vector2 Size => World.ScreenSize / Scale;

    protected override void OnEnabled()
    {
        Object.GetOrAdd<Box>().Canvas = this;
        World.Interface.Add(this);
    }

    protected override void OnDisabled() => World.Interface.Remove(this);

    /// <summary>Before all others of its order.</summary>
    public void ToFront()
    {
        World.Interface.Remove(this);
        World.Interface.Add(this);
    }

    /// <summary>Behind all others of its order.</summary>
    public void ToBack()
    {
        World.Interface.Remove(this);
        World.Interface.AddFirst(this);
    }
}
