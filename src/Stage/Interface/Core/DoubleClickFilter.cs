namespace Foothold.Stage;

/// <summary>
/// The second click of a double click is meant for whatever the first one hit. If something else has taken its place, or it now
/// has another purpose, the second click presses nothing: the player hasn't even seen what it would press.
/// </summary>
sealed class DoubleClickFilter
{
    /// <summary>How far the mouse may move between the two clicks, in units.</summary>
    const float MaxDistance = 18;

    int finger;
    SceneObject? target;
    int purpose;
    bool onlyGave;
    Vector2 place;
    double end = double.NegativeInfinity;

    /// <summary>The finger whose click is ignored, unless it begins to drag; 0 if there is none.</summary>
    int ignored;

    /// <summary>Whether a click on this object has to be ignored. If not, it is remembered as the first one.</summary>
    /// <param name="one">Null for the field.</param>
    /// <param name="at">In units.</param>
    public bool Ignores(SceneObject? one, double now, Vector2 at = default, int by = 0)
    {
        var control = one?.Get<Control>();
        var isSecond = now - end < Interface.DoubleClick && IsNear(at);
        var isSame = one == target && (control?.Purpose ?? 0) == purpose;
        var onlyGives = control is { OnlyGives: true };
        if (isSecond && !isSame && !(onlyGives && onlyGave))
        {
            ignored = by;
            return true;
        }
        (finger, target, purpose, onlyGave, place, end) = (by, one, control?.Purpose ?? 0, onlyGives, at, now);
        ignored = 0;
        return false;
    }

    /// <summary>
    /// Updates the clicks while a finger is down. The time of the first one counts from when the finger lifts, and a drag isn't a
    /// click.
    /// </summary>
    /// <returns>Whether the finger belongs to a click that is ignored.</returns>
    public bool Follow(int by, Vector2 at, double now)
    {
        var isDrag = !IsNear(at);
        if (by == ignored)
        {
            if (isDrag)
                ignored = 0;
            return !isDrag;
        }
        if (by != finger)
            return false;
        end = isDrag ? double.NegativeInfinity : now;
        if (isDrag)
            finger = 0;
        return false;
    }

    bool IsNear(Vector2 at) => Vector2.Distance(at, place) < MaxDistance;
}
