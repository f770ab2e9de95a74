namespace Foothold.Stage;

/// <summary>
/// The root of one part of the interface. It always shows at least 1920 x 1080 units; a screen of another shape shows more on
/// one side. Canvases lie one over the other by their order.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 Design = new(1920, 1080);

    public int Order { get; set; }

    /// <summary>Pixels for one unit.</summary>
    public float Scale => MathF.Min(World.ScreenSize.X / Design.X, World.ScreenSize.Y / Design.Y);

    public Vector2 Size => World.ScreenSize / Scale;
}
