namespace Foothold.Stage;

/// <summary>What a toggle looks like that stands alone.</summary>
public sealed class SwitchFace : Graphic
{
    static readonly Recipe knob = Recipes.Knob();
    Recipe? track;
    (bool On, State State) shown;

    protected internal override void Paint(Painter painter, SKRect place)
    {
        var toggle = Get<Toggle>()!;
        if (track is null || shown != (toggle.IsOn, toggle.State))
            track = Recipes.Switch((shown = (toggle.IsOn, toggle.State)).On, shown.State == State.Disabled);
        painter.Paint(track, place);
        var x = toggle.IsOn ? place.Right - 24 : place.Left + 24;
        painter.Paint(knob, new(x - 27, place.MidY - 27, x + 27, place.MidY + 27));
    }
}
