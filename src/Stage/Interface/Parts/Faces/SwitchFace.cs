namespace Foothold.Stage;

/// <summary>The look of a toggle on its own.</summary>
public sealed class SwitchFace : Graphic
{
    static readonly Recipe knob = Recipes.Knob();
    Recipe? track;
    (bool On, State State) shown;

    protected internal override void Paint(Painter painter, SKRect area)
    {
        var toggle = Get<Toggle>()!;
        var now = (toggle.IsOn, toggle.State);
        if (track is null || now != shown)
            track = Recipes.Switch(toggle.IsOn, toggle.State == State.Disabled);
        shown = now;
        painter.Paint(track, area);
        var x = toggle.IsOn ? area.Right - 24 : area.Left + 24;
        painter.Paint(knob, new(x - 27, area.MidY - 27, x + 27, area.MidY + 27));
    }
}
