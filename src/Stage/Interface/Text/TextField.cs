namespace Foothold.Stage;

/// <summary>
/// A field to type one line into. It listens to the keyboard while it has the focus of the interface. Enter ends the typing,
/// and so does the focus when it goes elsewhere.
/// </summary>
public sealed partial class TextField : Graphic
{
    bool hadFocus;

    internal Draft Draft { get; } = new();

    /// <summary>The player changed the text.</summary>
    public event Action<string>? Changed;

    /// <summary>
    /// The player is done: true after Enter, false when the focus went elsewhere. Enter takes the focus away before this.
    /// </summary>
    public event Action<bool>? Ended;

    public string Text
    {
        get => Draft.Text;
        set
        {
            if (Draft.Text == value)
                return;
            Draft.Reset(value);
            Settle();
        }
    }

    /// <summary>For whole numbers: digits of any script become western ones.</summary>
    public bool OnlyDigits
    {
        get => Draft.OnlyDigits;
        set => Draft.OnlyDigits = value;
    }

    /// <summary>The most letters, counted as the player sees them; 0 for any number.</summary>
    public int Limit
    {
        get => Draft.Limit;
        set => Draft.Limit = value;
    }

    /// <summary>Can be selected and copied, but not changed.</summary>
    public bool ReadOnly { get; set; }

    /// <summary>What stands there while the field is empty.</summary>
    public string Placeholder { get; set; } = "";

    public string? Icon
    {
        get;
        set
        {
            field = value;
            icon = null;
        }
    }

    public bool IsFocused => World.Interface.Focus == this;

    public override string Words => Draft.Text.Length > 0 ? Draft.Text : Placeholder;

    public void Focus() => World.Interface.Focus = this;

    protected override void OnStarted() => Settle();

    protected override void OnFrame()
    {
        foreach (var touch in World.Input.Touches)
            Feel(touch);
        if (IsFocused != hadFocus)
        {
            hadFocus = !hadFocus;
            lastAct = Clock.RealTime;
            if (!hadFocus)
                Leave(byEnter: false);
        }
        if (hadFocus)
            Listen();
    }

    protected override void OnDisabled()
    {
        if (IsFocused)
            World.Interface.Focus = null;
        if (!hadFocus)
            return;
        hadFocus = false;
        if (IsDestroyed)
            Release();
        else
            Leave(byEnter: false);
    }

    /// <summary>Leaves the keyboard to others.</summary>
    void Release()
    {
        World.Input.Composition = "";
        if (World.Interface.Focus is not TextField)
            World.Input.TextPlace = null;
    }

    void Leave(bool byEnter)
    {
        // A syllable that was still being composed counts as typed
        if (World.Input.Composition is { Length: > 0 } composed)
            Change(() => Draft.Put(composed));
        Release();
        Draft.MoveTo(Draft.Caret, select: false);
        Settle();
        Ended?.Invoke(byEnter);
    }

    void Listen()
    {
        var input = World.Input;
        if (input.Text.Length > 0)
            Change(() => Draft.Put(input.Text, typed: true));
        // While letters are composed the keys belong to them
        if (input.Composition.Length == 0)
            foreach (var press in input.Keys)
                if (press.Key == Key.Enter)
                {
                    World.Interface.Focus = null;
                    hadFocus = false;
                    Leave(byEnter: true);
                    return;
                }
                else
                    Press(press.Key, press.With.HasFlag(Modifiers.Shift), press.With.HasFlag(Modifiers.Control));
        Settle();
        if (ReadOnly)
            return;
        var caret = CaretArea(Inside(Place));
        input.TextPlace = World.Interface.OnScreen(
            Object,
            IsMirrored ? new(Place.Width - caret.Right, caret.Top, Place.Width - caret.Left, caret.Bottom) : caret
        );
    }

    void Press(Key key, bool shift, bool control)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                Change(() => Draft.Erase(key == Key.Delete, control));
                break;
            case Key.X when control:
                Change(Cut);
                break;
            case Key.V when control:
                Change(() => Draft.Put(World.Device.Clipboard));
                break;
            case Key.Z when control:
                Change(shift ? Draft.Redo : Draft.Undo);
                break;
            case Key.C when control:
                Copy();
                break;
            case Key.A when control:
                Draft.SelectAll();
                break;
            case Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End:
                Draft.MoveTo(Target(key, shift, control), shift);
                break;
            default:
                return;
        }
        lastAct = Clock.RealTime;
    }

    void Copy()
    {
        if (Draft.Selected.Length > 0)
            World.Device.Clipboard = Draft.Selected;
    }

    void Cut()
    {
        if (Draft.Selected.Length == 0)
            return;
        Copy();
        Draft.Erase(forward: false, word: false);
    }

    void Change(Action edit)
    {
        if (ReadOnly)
            return;
        var before = Draft.Text;
        edit();
        lastAct = Clock.RealTime;
        if (Draft.Text != before)
            Changed?.Invoke(Draft.Text);
    }

    /// <summary>Where a key leads to. Left and right are those of the eye.</summary>
    int Target(Key key, bool select, bool control)
    {
        if (key is Key.Up or Key.Home)
            return 0;
        if (key is Key.Down or Key.End)
            return Draft.Text.Length;
        var caret = Draft.Caret;
        var forward = key == Key.Right ^ Write().RunsLeft(caret);
        if (!select && Draft.From != Draft.To)
            return forward ? Draft.To : Draft.From;
        return (forward, control) switch
        {
            (true, true) => Draft.NextWord(caret),
            (true, false) => Draft.Next(caret),
            (false, true) => Draft.LastWord(caret),
            (false, false) => Draft.Last(caret),
        };
    }
}
