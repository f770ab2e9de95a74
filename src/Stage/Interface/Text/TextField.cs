namespace Foothold.Stage;

/// <summary>
/// A single-line text field. It receives keyboard input while it has the interface's focus. Enter ends the editing, and so
/// does losing the focus.
/// </summary>
public sealed partial class TextField : Graphic
{
    bool hadFocus;

    internal TextEditBuffer Buffer { get; } = new();

    /// <summary>Raised when the player has changed the text.</summary>
    public event Action<string>? Changed;

    /// <summary>
    /// Editing has ended: true after Enter, false if the focus was lost. After Enter, the field has already lost the focus.
    /// </summary>
    public event Action<bool>? Ended;

    public string Text
    {
        get => Buffer.Text;
        set
        {
            if (Buffer.Text == value)
                return;
            Buffer.Reset(value);
            Settle();
        }
    }

    /// <summary>Whether only digits can be typed. Those of any script are converted to western ones.</summary>
    public bool OnlyDigits
    {
        get => Buffer.OnlyDigits;
        set => Buffer.OnlyDigits = value;
    }

    /// <summary>The maximum number of characters, counted as the player sees them; 0 for no limit.</summary>
    public int Limit
    {
        get => Buffer.Limit;
        set => Buffer.Limit = value;
    }

    /// <summary>Whether the text can only be selected and copied, not changed.</summary>
    public bool ReadOnly { get; set; }

    /// <summary>The text shown while the field is empty.</summary>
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

    public override string Words => Buffer.Text.Length > 0 ? Buffer.Text : Placeholder;

    public void Focus() => World.Interface.Focus = this;

    /// <summary>
    /// Selects the field of a page that has just been opened, so that players with a mouse can type at once. On a touch screen, the
    /// system's keyboard would cover what nobody has read yet.
    /// </summary>
    public void FocusForMouse()
    {
        if (Object.ActiveInTree && World.Input.HasMouse)
            Focus();
    }

    protected override void OnStarted() => Settle();

    protected override void OnFrame()
    {
        foreach (var touch in World.Input.Touches)
            HandleTouch(touch);
        if (IsFocused != hadFocus)
        {
            hadFocus = !hadFocus;
            lastActivity = Clock.RealTime;
            if (!hadFocus)
                Leave(byEnter: false);
        }
        if (hadFocus)
            HandleKeys();
    }

    protected override void OnDisabled()
    {
        if (!hadFocus)
            return;
        hadFocus = false;
        if (IsDestroyed)
            Release();
        else
            Leave(byEnter: false);
    }

    /// <summary>Gives up the keyboard focus.</summary>
    void Release()
    {
        World.Input.Composition = "";
        if (World.Interface.Focus is not TextField)
            World.Input.TextPlace = null;
    }

    void Leave(bool byEnter)
    {
        // A syllable still being composed counts as typed
        if (World.Input.Composition is { Length: > 0 } composed)
            Change(() => Buffer.Insert(composed));
        Release();
        Buffer.MoveTo(Buffer.Caret, select: false);
        Settle();
        Ended?.Invoke(byEnter);
    }
}
