namespace Foothold.Stage;

/// <summary>Part of a texture that didn't come from the workshop: a player's own picture, or one packed with others.</summary>
/// <param name="IsSmooth">Whether pixels blend into each other when the picture is enlarged. Otherwise they stay sharp squares.</param>
public sealed record TexturePicture(SKImage Texture, SKRectI From, bool IsSmooth) : Picture(new SKSize(From.Width, From.Height))
{
    /// <summary>The whole texture as a smooth picture.</summary>
    public TexturePicture(SKImage texture)
        : this(texture, texture.Info.Rect, true) { }

    internal SKSamplingOptions Sampling => IsSmooth ? new(SKFilterMode.Linear, SKMipmapMode.Linear) : SKSamplingOptions.Default;

    public override void Paint(SKCanvas canvas, SKRect area) => canvas.DrawImage(Texture, From, area, Sampling);
}
