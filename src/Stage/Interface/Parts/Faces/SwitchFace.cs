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
        var now = (toggle.IsOn, toggle.State);
        if (track is null || now != shown)
            track = Recipes.Switch(toggle.IsOn, toggle.State == State.Disabled);
        shown = now;
        painter.Paint(track, place);
        var x = toggle.IsOn ? place.Right - 24 : place.Left + 24;
        painter.Paint(knob, new(x - 27, place.MidY - 27, x + 27, place.MidY + 27));
    }
}
