namespace Foothold.Client;

/// <summary>
/// The name of a control, shown while the pointer is over it. It is in front of everything else, because a list would cut off the
/// hints of its first row.
/// </summary>
sealed class Hint : Component
{
    const float Height = 42;

    /// <summary>The distance from the control to a hint above it.</summary>
    const float Distance = 12;

    Control control = null!;
    SceneObject[] spared = [];
    SceneObject plate = null!;

    /// <summary>Covers the control.</summary>
    Box place = null!;

    /// <param name="spared">What has to stay visible: if a hint above the control would cover it, the hint appears above both.</param>
    public static Hint Put(Control control, string text, Side side, SceneObject[] spared)
    {
        var front = control.Group("Front").IgnoreLayout().Object.OnCanvas(control.Object.GetInParents<Canvas>()!.Order);
        // What lies behind a hint can still be clicked
        front.Add<Layer>(layer => layer.Touchable = false);
        var hint = front.Add<Hint>();
        hint.control = control;
        hint.place = front.Group("Place").Object.Require<Box>();
        hint.OnLateFrame();
        var plate = hint.place.Surface(Recipes.Plate(9), "Hint");
        if (side is not (Side.After or Side.Before))
            plate.AnchorAt(.5f, 1, 0, Height, 0, Distance + Height);
        else
        {
            // Outside the button, however wide it is
            var edge = side == Side.After ? 1 : 0;
            var box = plate.Object.Require<Box>().AnchorAt(1 - edge, .5f, 0, Height, edge == 1 ? 15 : -12);
            box.AnchorMin = new(edge, .5f);
            box.AnchorMax = new(edge, .5f);
        }
        plate.AsRow(padding: new(15, 0));
        plate.Text(text, Theme.OnDark(Theme.Small));
        plate.Object.KeepOnScreen();
        hint.plate = plate.Object;
        hint.spared = spared;
        return hint;
    }

    /// <summary>Follows the control, which may be in a list that is still gliding.</summary>
    protected override void OnLateFrame()
    {
        var (corner, size) = OnScreen(control.Object);
        foreach (var other in spared)
            if (other is { ActiveInTree: true } && OnScreen(other) is var (from, room) && IsCovered(from, room))
                size.Y = from.Y + room.Y - corner.Y;
        place.AnchorAt(0, 0, size.X, size.Y, corner.X, corner.Y);

        bool IsCovered(Vector2 from, Vector2 room)
        {
            var (own, ownSize) = OnScreen(plate);
            var top = corner.Y + size.Y;
            return from.X < own.X + ownSize.X && own.X < from.X + room.X && from.Y < top + Distance + Height && top < from.Y + room.Y;
        }

        static (Vector2 Corner, Vector2 Size) OnScreen(SceneObject one)
        {
            var area = one.Require<Box>().Area;
            var size = new Vector2(area.Width, area.Height);
            return (one.MiddleOnScreen() - size / 2, size);
        }
    }
}
