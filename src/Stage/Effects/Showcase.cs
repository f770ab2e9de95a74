namespace Foothold.Stage;

/// <summary>Shows its own object's sprites, clips and particles on the interface, in the centre of its box.</summary>
public sealed class Showcase : Graphic
{
    /// <summary>The number of canvas units per world unit.</summary>
    public float UnitSize { get; set; } = 100;

    protected internal override void Paint(Painter painter, SKRect area) => painter.Show(Object, new(area.MidX, area.MidY), UnitSize);
}
