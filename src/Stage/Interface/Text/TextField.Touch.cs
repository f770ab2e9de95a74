namespace Foothold.Stage;

/// <summary>A tap places the caret, a second one right after it selects the word, and dragging selects text.</summary>
public sealed partial class TextField
{
    const double DoubleTapSeconds = 0.4;

    int? finger;
    bool beganBesideText;
    double lastTap = double.NegativeInfinity;

    void HandleTouch(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            if (World.Interface.At(touch.Position) == this)
                Begin(touch);
            else
                BeginBeside(touch);
        }
        else if (touch.Id != finger)
            return;
        else if (touch.IsOver)
            finger = null;
        else if (touch.Phase == TouchPhase.Moved)
            Buffer.MoveTo(PlaceAt(touch), select: true);
    }

    /// <summary>
    /// The position in the text that a touch means. A tap on the empty part of the field means the end of the text, even if it begins
    /// there, as Latin letters do in Arabic.
    /// </summary>
    int PlaceAt(Touch touch)
    {
        var at = World.Interface.Within(Object, touch.Position);
        return beganBesideText && IsBesideText(at) ? Buffer.Text.Length : LetterAt(at);
    }

    /// <summary>
    /// A finger beside the field puts away the system's keyboard. With a mouse, the player can click anything and keep typing.
    /// </summary>
    void BeginBeside(Touch touch)
    {
        lastTap = double.NegativeInfinity;
        if (IsFocused && touch.Id != Input.Mouse && !World.Interface.Ignores(touch))
            World.Interface.Focus = null;
    }

    void Begin(Touch touch)
    {
        // Characters being composed can't be moved
        if (Composed.Length > 0)
            return;
        beganBesideText = IsBesideText(World.Interface.Within(Object, touch.Position));
        var place = PlaceAt(touch);
        var again = IsFocused && place == Buffer.Caret && Clock.RealTime - lastTap < DoubleTapSeconds;
        Focus();
        if (again)
            Buffer.SelectWord(place);
        else
            Buffer.MoveTo(place, select: false);
        finger = again ? null : touch.Id;
        lastTap = Clock.RealTime;
        lastActivity = Clock.RealTime;
    }
}
