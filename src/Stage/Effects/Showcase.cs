namespace Foothold.Stage;

/// <summary>Shows the sprites, clips and particles of its own object on the interface, in the middle of its box.</summary>
public sealed class Showcase : Graphic
{
    /// <summary>Canvas units for one unit of the world.</summary>
    public float UnitSize { get; set; } = 100;

    protected internal override void Paint(Painter painter, SKRect place) => painter.Show(Object, new(place.MidX, place.MidY), UnitSize);
}
