namespace Foothold.Stage;

/// <summary>
/// Makes a double click do what a click does. Its second click presses nothing: neither the same button again, which might take back
/// what the first click did, nor whatever has taken its place, which the player hasn't even seen. If the first click has opened or
/// closed a window, or turned a page, even a slow second one presses nothing there: players have to read a price before they pay it.
/// </summary>
sealed class DoubleClickFilter
{
    /// <summary>How far the mouse may move between the two clicks, in units.</summary>
    const float MaxDistance = 18;

    int finger;
    SceneObject? target;
    Window? clickedWindow;
    Canvas? clickedCanvas;
    bool hasTurnedPage;
    bool countedAll;
    Vector2 place;
    double end = double.NegativeInfinity;

    /// <summary>Whether the mouse has been elsewhere since the first click.</summary>
    bool hasLeft;

    /// <summary>The finger whose click is ignored, unless it begins to drag; 0 if there is none.</summary>
    public int Ignored { get; private set; }

    /// <summary>Whether a click on this object has to be ignored. If not, it is remembered as the first one.</summary>
    /// <param name="one">Null for the field.</param>
    /// <param name="at">In units.</param>
    public bool Ignores(SceneObject? one, double now, Vector2 at = default, int by = 0)
    {
        var control = one?.Get<Control>();
        var window = one?.GetInParents<Window>();
        // Players can close one window after the other
        var isClosing = control is not null && window?.CloseButton == control;
        // A press beside a window, but on its canvas, may have closed it, too
        var isElsewhere = hasTurnedPage || window != clickedWindow || clickedCanvas is { IsLive: false };
        // Whatever was pressed on the field may have gone, and a click on what it covered isn't meant yet
        var isBehind = one is null && target is not null && !(target.Exists() && target.ActiveInTree);
        var isUnseen = (isElsewhere || isBehind) && !isClosing && now - end < Control.RestSeconds;
        var isUnaimed = control is { NeedsAim: true } && one != target && control.HasCovered(place * control.World.Interface.Scale);
        var hasRested = by == Input.Mouse && !hasLeft;
        var isSecond = (now - end < Interface.DoubleClick || hasRested && (isUnseen || isUnaimed)) && IsNear(at);
        var countsAll = control is { CountsQuickClicks: true };
        // The field and texts know double clicks themselves
        var isExpected = control is null ? one == target : countsAll && countedAll;
        if (isSecond && !isExpected)
        {
            Ignored = by;
            return true;
        }
        (finger, target, clickedWindow, countedAll, place, end) = (by, one, window, countsAll, at, now);
        clickedCanvas = one?.GetInParents<Canvas>();
        Ignored = 0;
        hasLeft = false;
        hasTurnedPage = false;
        return false;
    }

    /// <summary>Reports that the player sees something new since the last click, although no window has opened or closed.</summary>
    public void TurnPage() => hasTurnedPage = true;

    /// <summary>Updates where the mouse is.</summary>
    public void Follow(Vector2 mouse) => hasLeft |= !IsNear(mouse);

    /// <summary>
    /// Updates the clicks while a finger is down. The time of the first one counts from when the finger lifts, and a drag isn't a
    /// click.
    /// </summary>
    /// <returns>Whether the finger belongs to a click that is ignored.</returns>
    public bool Follow(int by, Vector2 at, double now)
    {
        var isDrag = !IsNear(at);
        if (by == Ignored)
        {
            if (isDrag)
                Ignored = 0;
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
