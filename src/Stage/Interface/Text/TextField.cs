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
}
