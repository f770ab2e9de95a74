using SkiaSharp;

namespace Foothold.Client;

/// <summary>A painting over the whole window, in the light of an evening and darker towards the edges.</summary>
public sealed class Backdrop : Graphic
{
    static readonly SKColor high = Look.Hex(0xFFC56B), middle = Look.Hex(0xE98A3C), low = Look.Hex(0x1B2A38), edge = Look.Hex(0x14180F);
    Recipe? recipe;

    public string Picture
    {
        get;
        set
        {
            field = value;
            recipe = null;
        }
    } = "loading-1";

    protected override void Paint(Painter painter, SKRect place) => painter.Paint(recipe ??= Recipe.Of(World.Interface.Pictures[Picture], Paint), place, upright: true);

    static void Paint(SKCanvas canvas, SKRect place, Picture picture)
    {
        canvas.Save();
        canvas.ClipRect(place);
        picture.Paint(canvas, place.AspectFill(picture.Size));
        canvas.Restore();
        canvas.Fill(place, 0, Look.Down(place, high.Fade(.4f), middle.Fade(.12f), low.Fade(.6f)));
        using var shade = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(place.MidX, place.MidY), place.Width * .6f, [SKColors.Transparent, SKColors.Transparent, edge.Fade(.7f)], [0, .5f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(place, shade);
    }
}
