using System.Collections.Concurrent;
using Foothold.Workshop.Art.Fields;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Campaigns;

/// <summary>
/// A coast from high above, made of the same ground, trees and buildings as every field. Its plan works like that of a field
/// whose camera never moves; the path "stages" leads from battle to battle.
/// </summary>
public sealed class CampaignMap
{
    const int Width = 2400;

    /// <summary>Things no higher than this, such as rails, are drawn below everything else.</summary>
    const float Flat = 0.3f;

    const float Scale = Field.PixelsPerUnit;

    /// <summary>Kept for the next map: most trees appear on all of them.</summary>
    static readonly ConcurrentDictionary<string, Lazy<(Picture Body, Picture Shadow, bool IsFlat)>> drawn = new();

    readonly Field field;

    public CampaignMap(FieldPlan plan) => field = new(plan);

    /// <summary>The positions of the battles, as fractions of the picture's width and height.</summary>
    public IEnumerable<Vector2> Stages() =>
        from way in field.Plan.Ways
        where way.Name == "stages"
        from at in way.Through
        select field.View.Pixel(at) / new Vector2(field.View.Width, field.View.Height);

    public Picture Paint()
    {
        var (width, height) = (field.View.Width, field.View.Height);
        using var whole = new SKBitmap(Picture.Format(width, height));
        using var canvas = new SKCanvas(whole);
        foreach (var water in (Picture[])[Tiles.Swell(), Tiles.Crests()])
        {
            using var tile = water.ToBitmap();
            using var paint = new SKPaint { Shader = tile.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat) };
            canvas.DrawPaint(paint);
        }
        Lay(canvas, new GroundPainter(field).Paint());
        var things = Growth
            .All(field)
            .Select(one => (At: field.View.Pixel(one.At), Look: Draw(one.Sprite)))
            .OrderBy(one => !one.Look.IsFlat)
            .ThenBy(one => one.At.Y)
            .ToArray();
        Lay(canvas, Shadows(things.Select(one => (one.At, one.Look.Shadow)), width, height));
        foreach (var (at, (body, _, _)) in things)
        {
            using var picture = body.ToBitmap();
            canvas.DrawBitmap(picture, MathF.Round(at.X - body.Anchor.X), MathF.Round(at.Y - body.Anchor.Y), SKSamplingOptions.Default);
        }
        canvas.Flush();
        using var map = whole.Resize(
            Picture.Format(Width, Width * height / width),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return Picture.Of(map, default);
    }

    static void Lay(SKCanvas canvas, Picture picture)
    {
        using var bitmap = picture.ToBitmap();
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
    }

    /// <summary>Where two shadows overlap, the darker one is visible.</summary>
    static Picture Shadows(IEnumerable<(Vector2 At, Picture Shadow)> all, int width, int height)
    {
        var sheet = new Picture(width, height, new uint[width * height], default);
        foreach (var (at, shadow) in all)
        {
            int left = (int)MathF.Round(at.X - shadow.Anchor.X);
            int top = (int)MathF.Round(at.Y - shadow.Anchor.Y);
            for (var y = Math.Max(0, -top); y < Math.Min(shadow.Height, height - top); y++)
            for (var x = Math.Max(0, -left); x < Math.Min(shadow.Width, width - left); x++)
            {
                ref var under = ref sheet.Pixels[(top + y) * width + left + x];
                if (shadow.Pixels[y * shadow.Width + x] is var over && over >> 24 > under >> 24)
                    under = over;
            }
        }
        return sheet;
    }

    static (Picture Body, Picture Shadow, bool IsFlat) Draw(string sprite) =>
        drawn
            .GetOrAdd(
                sprite,
                static name =>
                    new(() =>
                    {
                        var (pose, nation) = Roster.Find(name) ?? throw new FormatException($"No model is called {name}.");
                        var model = Modeler.Build(m => pose.Make(m, nation));
                        var renderer = SpriteRenderer.Whole([model]);
                        return (
                            renderer.Draw(Scale, LightRig.Village)[0],
                            renderer.Shadow(Scale, LightRig.Village),
                            model.Bounds().Max.Z < Flat
                        );
                    })
            )
            .Value;
}
