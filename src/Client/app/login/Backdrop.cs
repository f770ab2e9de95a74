using SkiaSharp;

namespace Foothold.Client;

/// <summary>A painting that fills the window, darker towards the edges and at the bottom, where the text is.</summary>
public sealed class Backdrop : Graphic
{
    static readonly SKColor bottomShade = Theme.Hex(0x1B2A38);
    static readonly SKColor edgeShade = Theme.Hex(0x14180F);
    Recipe? recipe;

    public string Picture
    {
        get;
        set
        {
            field = value;
            // Painted in advance, because the cover must appear at once when it is needed
            recipe = CreateRecipe();
            World.Interface.Prepare(recipe);
        }
    } = "loading-1";

    protected override void Paint(Painter painter, SKRect area) => painter.Paint(recipe ??= CreateRecipe(), area, upright: true);

    Recipe CreateRecipe() => Recipe.Of(qz_imagepreloader.GetSprite(Picture), Paint);

    static void Paint(SKCanvas canvas, SKRect area, Picture picture)
    {
        canvas.Save();
        canvas.ClipRect(area);
        picture.Paint(canvas, area.AspectFill(picture.Size));
        canvas.Restore();
        canvas.Fill(area, 0, Theme.Down(area, bottomShade.Fade(0), bottomShade.Fade(.06f), bottomShade.Fade(.62f)));
        using var shade = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(
                new(area.MidX, area.MidY),
                area.Width * .6f,
                [edgeShade.Fade(0), edgeShade.Fade(0), edgeShade.Fade(.62f)],
                [0, .5f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        canvas.DrawRect(area, shade);
    }
}
