using System.Runtime.InteropServices;
using SkiaSharp;

namespace Foothold.Workshop.Art.Fields;

/// <summary>Soft masks for what a plan draws on the ground: how much of each there is at a pixel, from 0 to 1.</summary>
public sealed class GroundMasks
{
    /// <summary>How high quays rise from the water on the screen, in units.</summary>
    const float QuayHeight = 0.55f;

    readonly View view;
    readonly byte[] road;
    readonly byte[] yard;
    readonly byte[] paving;
    readonly byte[] wall;
    readonly byte[] shade;
    readonly byte[] basin;
    readonly byte[] open;
    readonly byte[] lawn;

    public GroundMasks(FieldPlan plan, View view)
    {
        this.view = view;
        road = Paint(canvas =>
        {
            foreach (var line in plan["road"])
            {
                using var path = Outline(Shore.Smooth(FieldPlan.Places(line.AsSpan(1))), close: false);
                using var brush = Brush(0.16f);
                brush.Style = SKPaintStyle.Stroke;
                brush.StrokeWidth = line[0] * 0.86f * view.Scale;
                brush.StrokeCap = SKStrokeCap.Round;
                brush.StrokeJoin = SKStrokeJoin.Round;
                canvas.DrawPath(path, brush);
            }
        });
        yard = Paint(canvas => Fill(canvas, 0.5f, plan["yard"].Select(Area)));
        Quay = plan["quay"].Select(Area).Aggregate(new SKPath(), (all, next) => all.Op(next, SKPathOp.Union));
        Quay = plan["basin"].Select(Area).Aggregate(Quay, (all, next) => all.Op(next, SKPathOp.Difference));
        paving = Paint(canvas => Fill(canvas, 0, [Quay, .. plan["paving"].Select(Area)]));
        basin = Paint(canvas => Fill(canvas, 0, plan["basin"].Select(Area)));
        open = Paint(canvas => Fill(canvas, 1.5f, plan["open"].Select(Area)));
        lawn = Paint(canvas => Fill(canvas, 0, plan["lawn"].Select(Area)));
        // A wall is the area a quay leaves behind when it is drawn lower and lower; its shadow on the water extends farther
        wall = Paint(canvas => Sink(canvas));
        shade = Paint(canvas =>
        {
            canvas.Translate(0, QuayHeight * 1.2f * view.Scale);
            Fill(canvas, 0.35f, [Quay]);
        });
    }

    /// <summary>The paved top of all quays, without the basins that are cut into them.</summary>
    public SKPath Quay { get; }

    public float Road(int pixel) => road[pixel] / 255f;

    public float Yard(int pixel) => yard[pixel] / 255f;

    public float Paving(int pixel) => paving[pixel] / 255f;

    public float Wall(int pixel) => wall[pixel] / 255f;

    public float Shade(int pixel) => shade[pixel] / 255f;

    public bool IsBasin(int pixel) => basin[pixel] > 127;

    /// <summary>Whether people walk or work at a place.</summary>
    public bool InUse(Vector2 at)
    {
        var i = Pixel(at);
        return (road[i] | yard[i] | paving[i] | basin[i] | wall[i] | lawn[i]) > 20;
    }

    /// <summary>How much a place is kept free of woods, from 0 to 1.</summary>
    public float Open(Vector2 at) => open[Pixel(at)] / 255f;

    int Pixel(Vector2 at)
    {
        var pixel = view.Pixel(at);
        return Math.Clamp((int)pixel.Y, 0, view.Height - 1) * view.Width + Math.Clamp((int)pixel.X, 0, view.Width - 1);
    }

    public SKPath Outline(Vector2[] places, bool close)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < places.Length; i++)
        {
            var at = view.Pixel(places[i]);
            if (i == 0)
                path.MoveTo(at.X, at.Y);
            else
                path.LineTo(at.X, at.Y);
        }
        if (close)
            path.Close();
        return path.Detach();
    }

    SKPath Area(float[] numbers) => Outline(FieldPlan.Places(numbers), close: true);

    void Fill(SKCanvas canvas, float soft, IEnumerable<SKPath> areas)
    {
        using var brush = Brush(soft);
        foreach (var area in areas)
            canvas.DrawPath(area, brush);
    }

    void Sink(SKCanvas canvas)
    {
        for (var y = 0; y < QuayHeight * view.Scale; y++)
        {
            Fill(canvas, 0, [Quay]);
            canvas.Translate(0, 1);
        }
    }

    SKPaint Brush(float soft) =>
        new()
        {
            IsAntialias = true,
            Color = SKColors.White,
            MaskFilter = soft > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft * view.Scale) : null,
        };

    byte[] Paint(Action<SKCanvas> paint)
    {
        var mask = new byte[view.Width * view.Height];
        var pin = GCHandle.Alloc(mask, GCHandleType.Pinned);
        using (
            var surface = SKSurface.Create(
                new SKImageInfo(view.Width, view.Height, SKColorType.Alpha8, SKAlphaType.Premul),
                pin.AddrOfPinnedObject(),
                view.Width
            )
        )
            paint(surface.Canvas);
        pin.Free();
        return mask;
    }
}
