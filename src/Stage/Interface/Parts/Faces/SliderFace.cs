namespace Foothold.Stage;

/// <summary>The track and the knob of a slider.</summary>
public sealed class SliderFace : Graphic
{
    /// <summary>Half its width.</summary>
    public const float Knob = 27;

    static readonly Recipe knob = Recipes.Knob();
    static readonly Recipe track = Recipes.Track();
    static readonly Recipe liquid = Recipes.Liquid(Look.Brass, 9);

    protected internal override void Paint(Painter painter, SKRect place)
    {
        var line = new SKRect(place.Left + Knob, place.MidY - 9, place.Right - Knob, place.MidY + 9);
        var x = line.Left + line.Width * Get<Slider>()!.Value;
        painter.Paint(track, line);
        painter.Canvas.Save();
        painter.Canvas.ClipRect(line with { Right = x });
        painter.Paint(liquid, line);
        painter.Canvas.Restore();
        painter.Paint(knob, new(x - Knob, place.MidY - Knob, x + Knob, place.MidY + Knob));
    }
}
