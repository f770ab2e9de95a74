namespace Foothold.Stage;

/// <summary>
/// Makes the gaps between the controls on a plate, and its rim, belong to the nearest one. This is for buttons that choose what the
/// next tap on the field does: a press that just missed them would leave it to the last choice.
/// </summary>
public sealed class Tray : Component
{
    /// <summary>How far from a control a touch still presses it, in units.</summary>
    const float Reach = 18;

    internal Control? Nearest(Vector2 pixel)
    {
        var nearest = Object.GetInChildren<Control>().Where(one => one is { Enabled: true, OnlyExplains: false }).MinBy(Distance);
        return nearest is not null && Distance(nearest) <= Reach * World.Interface.Scale ? nearest : null;

        float Distance(Control one) => Vector2.Distance(pixel, World.Interface.OnScreen(one.Object).Nearest(pixel));
    }
}
