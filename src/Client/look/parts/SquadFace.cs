using SkiaSharp;

namespace Foothold.Client;

/// <summary>The background of a squad's card.</summary>
public sealed class SquadFace : Graphic
{
    Recipe? recipe;
    (SquadState, State) shown;

    public Control? Control { get; set; }
    public SquadState SquadState { get; set; }

    protected override void Paint(Painter painter, SKRect area)
    {
        var state = Control?.State ?? State.Normal;
        if (recipe is null || shown != (SquadState, state))
        {
            recipe = BattleSurfaces.Squad(SquadState, state);
            shown = (SquadState, state);
        }
        painter.Paint(recipe, area);
    }
}
