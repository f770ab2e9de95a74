namespace Foothold.Stage;

/// <summary>What a player sees, for whoever plays without eyes.</summary>
public sealed partial class Interface
{
    /// <summary>Everything that can be seen right now, what lies in front first.</summary>
    public IReadOnlyList<Seen> AllSeen()
    {
        var found = new List<(SceneObject Object, Area Place)>();
        foreach (var canvas in canvases) Gather(canvas.Object, new(0, 0, world.ScreenSize.X, world.ScreenSize.Y), found);
        found.Reverse();
        var all = new List<Seen>(found.Count);
        for (var i = 0; i < found.Count; i++)
        {
            var (one, place) = found[i];
            var control = ControlOf(one);
            var covered = found.Take(i).Any(front => front.Place.Contains(place.Middle) && StopsTouches(front.Object) && !AreOne(front.Object, one, control));
            all.Add(new(one, string.Join(' ', one.Components.OfType<Graphic>().Where(graphic => graphic.IsLive && graphic.Words.Length > 0).Select(graphic => graphic.Words)),
                place, StopsTouches(one) && control is not { Interactable: false }, !covered));
        }
        return all;
    }

    void Gather(SceneObject one, Area visible, List<(SceneObject, Area)> found)
    {
        if (!one.ActiveInTree || one.Get<Box>() is null || one.Get<Layer>() is { Alpha: <= 0 }) return;
        var place = Meet(OnScreen(one), visible);
        if (place is { Width: > 0, Height: > 0 } && (one.Get<Graphic>() is { IsLive: true } || one.Get<Control>() is { IsLive: true })) found.Add((one, place));
        if (one.Get<Layer>() is { Clips: true }) visible = place;
        foreach (var child in one.Children)
            if (child.Get<Box>() is { Canvas: null }) Gather(child, visible, found);
    }

    static bool StopsTouches(SceneObject one)
    {
        for (var at = one; at is not null; at = at.Parent)
            if (at.Get<Layer>() is { Touchable: false }) return false;
        return one.Components.Any(component => component is Graphic { StopsTouches: true, IsLive: true });
    }

    /// <summary>A touch on the one is a touch on the other: parts of one control, or one lies on the other.</summary>
    static bool AreOne(SceneObject front, SceneObject back, Control? control)
    {
        if (control is not null && ControlOf(front) == control) return true;
        for (var at = front; at is not null; at = at.Parent)
            if (at == back) return true;
        return false;
    }

    static Area Meet(Area one, Area other)
    {
        float x = Math.Max(one.X, other.X), y = Math.Max(one.Y, other.Y);
        return new(x, y, Math.Min(one.Right, other.Right) - x, Math.Min(one.Top, other.Top) - y);
    }
}
