using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using Foothold.Workshop.Making;
using SkiaSharp;

namespace Foothold.Workshop.Art;

/// <summary>
/// Pictures for cards and lists: the same models in softer light, each as large as its square allows, on a transparent
/// background.
/// </summary>
public sealed class IconMaker : IMaker
{
    // Things that belong to a nation are shown large in windows, everything else only on cards
    const int Large = 512;
    const int Small = 256;

    /// <summary>The fraction of the square that the body fills; its shadow may extend farther.</summary>
    const float Fill = 0.9f;

    public string Folder => "icons";

    public IEnumerable<Job> Jobs() =>
        Portraits
            .All()
            .Select(portrait => new Job(portrait.Names().First().Name, () => Key(portrait), () => Make(portrait))
            {
                IsPure = true,
                Seconds = 0.4,
            });

    static string Key(Portrait portrait)
    {
        using var fingerprint = new Fingerprint()
            .AddSources(ThingPainter.RendererSources)
            .AddSources("Art/IconMaker.cs")
            .Add([portrait.Yaw, portrait.Pitch]);
        foreach (var (name, nation) in portrait.Names())
            fingerprint.Add(name).Add(Modeler.Build(m => portrait.Make(m, nation)));
        return fingerprint.ToString();
    }

    static Product Make(Portrait portrait)
    {
        var product = new Product();
        var looks = portrait.Names().Select(one => (one.Name, Model: Modeler.Build(m => portrait.Make(m, one.Nation))));
        // Nations whose models differ in more than paint are drawn one after the other
        foreach (var alike in looks.GroupBy(look => look.Model.ShapeKey()))
            Draw(portrait, [.. alike], product);
        return product;
    }

    static void Draw(Portrait portrait, (string Name, Mesh Model)[] looks, Product product)
    {
        var renderer = SpriteRenderer.Whole(looks.Select(look => look.Model));
        var size = renderer.Measure(portrait.Yaw, portrait.Pitch);
        var side = portrait.IsLarge ? Large : Small;
        var scale = side * Fill / MathF.Max(size.X, size.Y);
        var bodies = renderer.Draw(scale, LightRig.Studio, portrait.Yaw, portrait.Pitch);
        var shadow = renderer.Shadow(scale / 2, LightRig.Studio, portrait.Yaw, portrait.Pitch);
        foreach (var (look, body) in looks.Zip(bodies))
            product.Files.Add(($"{look.Name}.png", Compose(body.Crop(margin: 0)!, shadow, side).ToPng()));
    }

    static Picture Compose(Picture body, Picture shadow, int side)
    {
        using var bitmap = new SKBitmap(Picture.Format(side, side));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        var place = new Vector2(MathF.Round((side - body.Width) / 2f), MathF.Round((side - body.Height) / 2f)) + body.Anchor;
        canvas.Translate(place.X, place.Y);
        using (var bitmapOfShadow = shadow.ToBitmap())
        using (var dark = SKImage.FromBitmap(bitmapOfShadow))
            canvas.DrawImage(
                dark,
                SKRect.Create(-2 * shadow.Anchor.X, -2 * shadow.Anchor.Y, 2 * shadow.Width, 2 * shadow.Height),
                new SKSamplingOptions(SKFilterMode.Linear)
            );
        // Anything that would be cut off at the square's edge fades out before it
        canvas.ResetMatrix();
        using (
            var fade = new SKPaint
            {
                BlendMode = SKBlendMode.DstIn,
                Shader = SKShader.CreateRadialGradient(
                    new(side / 2f, side / 2f),
                    side / 2f,
                    [SKColors.Black, SKColors.Transparent],
                    [0.7f, 1],
                    SKShaderTileMode.Clamp
                ),
            }
        )
            canvas.DrawPaint(fade);
        canvas.Translate(place.X, place.Y);
        using (var bitmapOfBody = body.ToBitmap())
        using (var bright = SKImage.FromBitmap(bitmapOfBody))
            canvas.DrawImage(bright, -body.Anchor.X, -body.Anchor.Y, SKSamplingOptions.Default);
        canvas.Flush();
        return Picture.Of(bitmap, default);
    }
}
