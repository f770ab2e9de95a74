namespace Foothold.Stage;

/// <summary>An icon or a portrait, made of painted parts.</summary>
public sealed record DrawnPicture(Part[] Parts) : Picture(new SKSize(Icon.Size, Icon.Size))
{
    /// <summary>It stands on the lower edge of its frame.</summary>
    public bool IsHead { get; init; }

    public override void Paint(SKCanvas canvas, SKRect place) => Icon.Draw(canvas, Parts, place.MidX, place.MidY, place.Height);
}
