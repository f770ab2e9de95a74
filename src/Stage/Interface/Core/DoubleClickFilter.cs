namespace Foothold.Stage;

/// <summary>
/// The second click of a double click is meant for whatever the first one hit. If something else has taken its place, or it now
/// has another purpose, the second click is ignored: the player hasn't even seen what it would press.
/// </summary>
sealed class DoubleClickFilter
{
    /// <summary>How far the mouse may move between the two clicks, in units.</summary>
    const float MaxDistance = 18;

    int finger;
    SceneObject? target;
    int purpose;
    double end = double.NegativeInfinity;
    Vector2 blocked;
    double blockEnd;

    /// <summary>The place of the first click.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Ignores all clicks at a place for a while.</summary>
    public void Block(Vector2 place, double until) => (blocked, blockEnd) = (place, until);

    public bool IsBlocked(Vector2 at, double now) => now < blockEnd && Vector2.Distance(at, blocked) < MaxDistance;

    /// <summary>Whether a click on this object has to be ignored. If not, it is remembered as the first one.</summary>
    /// <param name="one">Null for the field.</param>
    /// <param name="at">In units.</param>
    public bool Ignores(SceneObject? one, double now, Vector2 at = default, int by = 0)
    {
        var wanted = one?.Get<Control>()?.Purpose ?? 0;
        var isSecond = now - end < Interface.DoubleClick && IsNear(at);
        if (IsBlocked(at, now) || isSecond && (one != target || wanted != purpose))
            return true;
        (finger, target, purpose, Place, end) = (by, one, wanted, at, now);
        return false;
    }

    /// <summary>
    /// Updates the first click while the finger is down: its time counts from when the finger lifts, and a drag isn't a click.
    /// </summary>
    public void Follow(int by, Vector2 at, double now)
    {
        if (by != finger)
            return;
        end = IsNear(at) ? now : double.NegativeInfinity;
        if (!IsNear(at))
            finger = 0;
    }

    bool IsNear(Vector2 at) => Vector2.Distance(at, Place) < MaxDistance;
}
