namespace Foothold.Client;

/// <summary>
/// The name of a control, shown while the pointer is over it. It is in front of everything else, because a list would cut off the
/// hints of its first row.
/// </summary>
sealed class Hint : Component
{
    Control control = null!;
    SceneObject? spared;

    /// <summary>Covers the control.</summary>
    Box place = null!;

    /// <param name="spared">Something above the control that has to stay visible: the hint appears above both.</param>
    public static Hint Put(Control control, string text, Side side, SceneObject? spared)
    {
        var front = control.Group("Front").IgnoreLayout().Object.OnCanvas(control.Object.GetInParents<Canvas>()!.Order);
        // What lies behind a hint can still be clicked
        front.Add<Layer>(layer => layer.Touchable = false);
        var hint = front.Add<Hint>();
        hint.control = control;
        hint.spared = spared;
        hint.place = front.Group("Place").Object.Require<Box>();
        hint.OnLateFrame();
        var plate = hint.place.Surface(Recipes.Plate(9), "Hint");
        if (side is not (Side.After or Side.Before))
            plate.AnchorAt(.5f, 1, 0, 42, 0, 54);
        else
        {
            // Outside the button, however wide it is
            var edge = side == Side.After ? 1 : 0;
            var box = plate.Object.Require<Box>().AnchorAt(1 - edge, .5f, 0, 42, edge == 1 ? 15 : -12);
            box.AnchorMin = new(edge, .5f);
            box.AnchorMax = new(edge, .5f);
        }
        plate.AsRow(padding: new(15, 0));
        plate.Text(text, Theme.OnDark(Theme.Small));
        plate.Object.KeepOnScreen();
        return hint;
    }

    /// <summary>Follows the control, which may be in a list that is still gliding.</summary>
    protected override void OnLateFrame()
    {
        var (corner, size) = OnScreen(control.Object);
        if (spared is not null && OnScreen(spared) is var (from, other))
            size.Y = Math.Max(size.Y, from.Y + other.Y - corner.Y);
        place.AnchorAt(0, 0, size.X, size.Y, corner.X, corner.Y);

        static (Vector2 Corner, Vector2 Size) OnScreen(SceneObject one)
        {
            var area = one.Require<Box>().Area;
            var size = new Vector2(area.Width, area.Height);
            return (one.MiddleOnScreen() - size / 2, size);
        }
    }
}
