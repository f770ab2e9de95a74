namespace Foothold.Stage;

/// <summary>
/// What the player's hands do, as it stands in this frame. The window and journeys put it in; the game only reads. The
/// mouse is a finger while its left button is down, and its wheel is a pinch.
/// </summary>
public sealed class Input
{
    readonly List<Touch> touches = [], waiting = [];
    readonly List<KeyPress> keys = [], waitingKeys = [];
    string waitingText = "";
    float waitingWheel;

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Keys that went down since the last frame, with their repeats.</summary>
    public IReadOnlyList<KeyPress> Keys => keys;

    /// <summary>Finished letters typed since the last frame.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Letters that are still being composed, as Korean or Chinese ones are.</summary>
    public string Composition { get; set; } = "";

    /// <summary>Where the mouse rests; null for fingers and after it has left the window.</summary>
    public Vector2? Hover { get; set; }

    /// <summary>Notches of the wheel since the last frame, away from the player above zero.</summary>
    public float Wheel { get; private set; }

    public bool Pressed(Key key) => keys.Exists(press => press.Key == key);

    public void Touch(int id, TouchPhase phase, Vector2 at) => waiting.Add(new(id, phase, at, Vector2.Zero));
    public void Press(Key key, Modifiers with = Modifiers.None) => waitingKeys.Add(new(key, with));
    public void Type(string text) => waitingText += text;
    public void Turn(float notches) => waitingWheel += notches;

    /// <summary>
    /// Takes in what has come since the last frame. A finger has one phase a frame: one that came down and went up in between
    /// keeps its end for the next frame, so that no tap is lost.
    /// </summary>
    internal void BeginFrame()
    {
        (Text, waitingText) = (waitingText, "");
        (Wheel, waitingWheel) = (waitingWheel, 0);
        keys.Clear();
        keys.AddRange(waitingKeys);
        waitingKeys.Clear();
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Moved = Vector2.Zero };
        for (var i = 0; i < waiting.Count;)
            if (Take(waiting[i])) waiting.RemoveAt(i);
            else i++;
    }

    bool Take(Touch news)
    {
        var at = touches.FindIndex(touch => touch.Id == news.Id);
        if (at < 0)
        {
            if (news.Phase == TouchPhase.Began) touches.Add(news);
            return true;
        }
        var last = touches[at];
        var ends = news.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        if (last.Phase is TouchPhase.Began or TouchPhase.Ended or TouchPhase.Cancelled) return false;
        touches[at] = news with { Phase = ends ? news.Phase : TouchPhase.Moved, Moved = last.Moved + news.Position - last.Position };
        return true;
    }
}
