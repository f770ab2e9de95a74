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
        var state = Control?.State ?? State.Normal;
        if (recipe is null || shown != (Duty, state))
        {
            recipe = BattleSurfaces.Squad(Duty, state);
            shown = (Duty, state);
        }
        painter.Paint(recipe, place);
    }
}
