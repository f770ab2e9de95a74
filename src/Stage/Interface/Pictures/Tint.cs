namespace Foothold.Stage;

/// <summary>One plain colour.</summary>
public sealed class Tint : Graphic
{
    readonly SKPaint paint = new() { IsAntialias = true };

    public SKColor Colour
    {
        get => paint.Color;
        set => paint.Color = value;
    }
    public float Radius { get; set; }

    protected internal override void Paint(Painter painter, SKRect area)
    {
        if (Radius > 0)
            painter.Canvas.DrawRoundRect(area, Radius, Radius, paint);
        else
            painter.Canvas.DrawRect(area, paint);
    }
}
