namespace Foothold.Stage;

/// <summary>The track and the knob of a slider.</summary>
public sealed class SliderFace : Graphic
{
    static readonly Recipe knob = Recipes.Knob(), track = Recipes.Track(), liquid = Recipes.Liquid(Look.Brass, 9);

    protected internal override void Paint(Painter painter, SKRect place)
    {
        var line = new SKRect(place.Left, place.MidY - 9, place.Right, place.MidY + 9);
        var x = place.Left + place.Width * Get<Slider>()!.Value;
        painter.Paint(track, line);
        painter.Canvas.Save();
        painter.Canvas.ClipRect(line with { Right = x });
        painter.Paint(liquid, line);
        painter.Canvas.Restore();
        painter.Paint(knob, new(x - 27, place.MidY - 27, x + 27, place.MidY + 27));
    }
}
