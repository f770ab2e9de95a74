namespace Foothold.Stage;

/// <summary>The track and the knob of a slider.</summary>
public sealed class SliderFace : Graphic
{
    /// <summary>Half the width of the knob.</summary>
    public const float Knob = 27;

    static readonly Recipe knob = Recipes.Knob();
    static readonly Recipe track = Recipes.Track();
    static readonly Recipe liquid = Recipes.Liquid(Theme.Brass, 9);

    protected internal override void Paint(Painter painter, SKRect area)
    {
        var line = new SKRect(area.Left + Knob, area.MidY - 9, area.Right - Knob, area.MidY + 9);
        var x = line.Left + line.Width * Get<Slider>()!.Value;
        painter.Paint(track, line);
        painter.Canvas.Save();
        painter.Canvas.ClipRect(line with { Right = x });
        painter.Paint(liquid, line);
        painter.Canvas.Restore();
        painter.Paint(knob, new(x - Knob, area.MidY - Knob, x + Knob, area.MidY + Knob));
    }
}
