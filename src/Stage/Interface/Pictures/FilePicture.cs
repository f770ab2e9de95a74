namespace Foothold.Stage;

/// <summary>A picture that the workshop made: a whole file, or a part of one.</summary>
sealed record FilePicture(string Path, SKRectI From) : Picture(new SKSize(From.Width, From.Height))
{
    public override void Paint(SKCanvas canvas, SKRect place)
    {
        using var file = SKImage.FromEncodedData(Path);
        if (file is null) Log.Error($"The picture {Path} can't be read.");
        else canvas.DrawImage(file, From, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
