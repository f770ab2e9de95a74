namespace Foothold.Stage;

/// <summary>
/// What the player's hands do, as it stands in this frame. The window and journeys put it in; the game only reads. The
/// mouse is finger 1 while its left button is down, and its wheel is a pinch.
/// </summary>
public sealed class Input
{
    /// <summary>The finger that the mouse counts as.</summary>
    public const int Mouse = 1;

    readonly List<Touch> touches = [];
    readonly List<Touch> waiting = [];
    readonly List<KeyPress> keys = [];
    readonly List<KeyPress> waitingKeys = [];
    readonly HashSet<Key> held = [];
    string waitingText = "";
    float waitingWheel;

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Keys that went down since the last frame, with their repeats.</summary>
    public IReadOnlyList<KeyPress> Keys => keys;

    /// <summary>Finished letters typed since the last frame. They come only while a text field says where it is.</summary>
    public string Text { get; private set; } = "";

    /// <summary>
    /// Letters that are still being composed, as Korean or Chinese ones are; the field shows them behind its text. One that
    /// loses the focus takes them over, or the last letter is lost.
    /// </summary>
    public string Composition { get; set; } = "";

    /// <summary>
    /// The place of the text field that is being typed in, in pixels; the system opens its list of letters beside it. Null
    /// while nobody wants text: then letters are no text, and no input method stands in the way of the keys.
    /// </summary>
    public Area? TextPlace { get; set; }

    /// <summary>Where the mouse rests; null for fingers and after it has left the window.</summary>
    public Vector2? Hover { get; set; }

    /// <summary>Notches of the wheel since the last frame, away from the player above zero.</summary>
    public float Wheel { get; private set; }

    /// <summary>Whether the key went down since the last frame. Holding it doesn't count again.</summary>
    public bool Pressed(Key key)
    {
        foreach (var press in keys)
            if (press.Key == key && !press.Repeats)
                return true;
        return false;
    }

    /// <summary>Whether the key is down. One that was only touched between two frames counts for one of them.</summary>
    public bool Holds(Key key)
    {
        if (held.Contains(key))
            return true;
        foreach (var press in keys)
            if (press.Key == key)
                return true;
        return false;
    }

    public void Touch(int id, TouchPhase phase, Vector2 at) => waiting.Add(new(id, phase, at, Vector2.Zero));

    public void Press(Key key, Modifiers with = Modifiers.None, bool repeats = false)
    {
        waitingKeys.Add(new(key, with, repeats));
        // A key that belongs to a command moves nothing
        if (with == Modifiers.None)
            held.Add(key);
    }

    public void Release(Key key) => held.Remove(key);

    public void Type(string text) => waitingText += text;

    public void Turn(float notches) => waitingWheel += notches;

    /// <summary>The window has lost the player's hands: no finger and no key that is down will be heard of again.</summary>
    public void LoseHands()
    {
        held.Clear();
        foreach (var touch in touches)
            Touch(touch.Id, TouchPhase.Cancelled, touch.Position);
        foreach (var news in waiting.ToArray())
            if (news.Phase == TouchPhase.Began)
                Touch(news.Id, TouchPhase.Cancelled, news.Position);
    }

    /// <summary>Nobody hears of this finger until it comes down again.</summary>
    internal void Drop(Touch touch) => touches.RemoveAll(one => one.Id == touch.Id);

    /// <summary>
    /// Takes in what has come since the last frame. A finger has one phase a frame: one that came down and went up in between
    /// keeps its end for the next frame, so that no tap is lost.
    /// </summary>
    internal void BeginFrame()
    {
        Text = waitingText;
        waitingText = "";
        Wheel = waitingWheel;
        waitingWheel = 0;
        keys.Clear();
        keys.AddRange(waitingKeys);
        waitingKeys.Clear();
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].IsOver)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Moved = Vector2.Zero };
        var left = 0;
        for (var i = 0; i < waiting.Count; i++)
            if (!Take(waiting[i]))
                waiting[left++] = waiting[i];
        waiting.RemoveRange(left, waiting.Count - left);
    }

    /// <summary>False for what has to wait for the next frame; whatever else that finger did then waits behind it.</summary>
    bool Take(Touch news)
    {
        var at = -1;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == news.Id)
                at = i;
        if (at < 0)
        {
            if (news.Phase == TouchPhase.Began)
                touches.Add(news);
            return true;
        }
        var last = touches[at];
        if (last.Phase == TouchPhase.Began || last.IsOver)
            return false;
        touches[at] = news with { Phase = news.IsOver ? news.Phase : TouchPhase.Moved, Moved = last.Moved + news.Position - last.Position };
        return true;
    }
}
