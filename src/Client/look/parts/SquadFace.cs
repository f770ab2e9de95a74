using SkiaSharp;

namespace Foothold.Client;

/// <summary>The surface under a squad.</summary>
public sealed class SquadFace : Graphic
{
    Recipe? recipe;
    (Duty, State) shown;

    public Control? Control { get; set; }
    public Duty Duty { get; set; }

    protected override void Paint(Painter painter, SKRect place)
    {
        var now = (Duty, Control?.State ?? State.Normal);
        if (recipe is null || now != shown)
            recipe = BattleSurfaces.Squad((shown = now).Item1, now.Item2);
        painter.Paint(recipe, place);
    }
}
