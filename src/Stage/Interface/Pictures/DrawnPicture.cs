namespace Foothold.Stage;

/// <summary>An icon or a portrait made of drawn parts.</summary>
public sealed record DrawnPicture(Part[] Parts) : Picture(new SKSize(Icon.Size, Icon.Size))
{
    /// <summary>Whether this is a head, which is aligned to the bottom of its frame.</summary>
    public bool IsHead { get; init; }

    public override void Paint(SKCanvas canvas, SKRect area) => Icon.Draw(canvas, Parts, area.MidX, area.MidY, area.Height);
}
