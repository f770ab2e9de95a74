using SkiaSharp;

namespace Foothold.Client;

/// <summary>A painting over the whole window, darker towards the edges and below, where texts lie.</summary>
public sealed class Backdrop : Graphic
{
    static readonly SKColor low = Look.Hex(0x1B2A38);
    static readonly SKColor edge = Look.Hex(0x14180F);
    Recipe? recipe;

    public string Picture
    {
        get;
        set
        {
            field = value;
            // Painted now, because the cover must be there at once when it is needed
            recipe = Cover();
            World.Interface.Prepare(recipe);
        }
    } = "loading-1";

    protected override void Paint(Painter painter, SKRect place) => painter.Paint(recipe ??= Cover(), place, upright: true);

    Recipe Cover() => Recipe.Of(qz_imagepreloader.GetSprite(Picture), Paint);

    static void Paint(SKCanvas canvas, SKRect place, Picture picture)
    {
        canvas.Save();
        canvas.ClipRect(place);
        picture.Paint(canvas, place.AspectFill(picture.Size));
        canvas.Restore();
        canvas.Fill(place, 0, Look.Down(place, low.Fade(0), low.Fade(.06f), low.Fade(.62f)));
        using var shade = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(
                new(place.MidX, place.MidY),
                place.Width * .6f,
                [edge.Fade(0), edge.Fade(0), edge.Fade(.62f)],
                [0, .5f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        canvas.DrawRect(place, shade);
    }
}
