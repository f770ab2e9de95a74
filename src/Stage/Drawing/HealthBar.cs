namespace Foothold.Stage;

/// <summary>How much is left of something, above its head.</summary>
public sealed class HealthBar : Visual
{
    public static readonly SKColor Own = new(104, 206, 62);
    public static readonly SKColor Foe = new(232, 74, 48);
    static readonly SKColor frame = new(20, 22, 30, 215);
    static readonly SKColor shine = SKColors.White.WithAlpha(90);

    public HealthBar() => Tier = Tier.Top;

    /// <summary>From 0 to 1.</summary>
    public float Part { get; set; } = 1;

    public SKColor Colour { get; set; } = Own;

    /// <summary>In units, as is its distance from the ground on the screen.</summary>
    public float Width { get; set; } = 0.6f;
    public float Above { get; set; } = 1.2f;

    internal override void Show(Painting painting)
    {
        if (painting.Sees(Object.Position, Above + Width))
            painting.Add(this, Object.Position);
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        var unit = painting.Lens.Scale(painting.Lens.Depth(Object.Position));
        var at = painting.Lens.See(Object.Position, unit);
        var (wide, high) = (Width * unit, MathF.Max(3, MathF.Round(0.11f * unit)));
        float left = MathF.Round(at.X - wide / 2);
        float top = MathF.Round(at.Y - Above * unit);
        float full = wide * Math.Clamp(Part, 0, 1);
        painting.Fill(canvas, SKRect.Create(left - 1, top - 1, wide + 2, high + 2), frame);
        painting.Fill(canvas, SKRect.Create(left, top, full, high), Colour);
        painting.Fill(canvas, SKRect.Create(left, top, full, high * 0.4f), shine);
    }
}
