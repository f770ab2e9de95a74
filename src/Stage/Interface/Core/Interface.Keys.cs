namespace Foothold.Stage;

/// <summary>The focus for keyboard input, and keyboard shortcuts for windows.</summary>
public sealed partial class Interface
{
    readonly DoubleClickFilter enterFilter = new();
    Component? focus;
    bool isFocusBehind;

    /// <summary>
    /// Whether Enter has pressed a button in this frame, or was pressed again right after that. Then it isn't meant for anything that was
    /// behind the button's window.
    /// </summary>
    public bool IsEnterTaken { get; private set; }

    /// <summary>
    /// The control that receives keyboard input. While it is hidden or another window is in front of it, there is none; then it
    /// continues where it was.
    /// </summary>
    public Component? Focus
    {
        get => focus is { IsLive: true } && !isFocusBehind ? focus : null;
        set
        {
            focus = value;
            isFocusBehind = false;
        }
    }

    /// <summary>The window in front of all others.</summary>
    public Window? FrontWindow => FrontWindowBelow(int.MaxValue);

    /// <summary>The window in front of all others, ignoring canvases of this order and above, such as questions.</summary>
    public Window? FrontWindowBelow(int order)
    {
        SortCanvases();
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (canvas.Order < order && WindowsOf(canvas).LastOrDefault() is { } front)
                return front;
        }
        return null;
    }

    /// <summary>Returns the objects of all visible canvases, the front one first.</summary>
    public SceneObject[] FrontToBack()
    {
        SortCanvases();
        return [.. canvases.Select(canvas => canvas.Object).Reverse()];
    }

    /// <summary>The windows on canvases of this order, without those closed in this frame. The last one is in front.</summary>
    public IEnumerable<Window> WindowsOn(int order)
    {
        SortCanvases();
        return canvases.Where(canvas => canvas.Order == order && !canvas.IsDestroyed).SelectMany(WindowsOf);
    }

    /// <summary>The canvas's windows, the front one last. A window in a nested canvas belongs to that one.</summary>
    static IEnumerable<Window> WindowsOf(Canvas canvas) =>
        canvas.Object.GetInChildren<Window>().Where(window => window.Object.GetInParents<Canvas>() == canvas);

    /// <summary>The front window, or a canvas that dims everything behind it and needs no window, such as a reward.</summary>
    SceneObject? Front()
    {
        SortCanvases();
        for (var i = canvases.Count - 1; i >= 0; i--)
            if ((WindowsOf(canvases[i]).LastOrDefault() ?? (Component?)canvases[i].Object.Get<Tint>()) is { } front)
                return front.Object;
        return null;
    }

    void UpdateFocus() => isFocusBehind = focus is { IsLive: true } && Front() is { } front && front != FrameOf(focus);

    /// <summary>The window that contains a control, or its whole canvas if there is none.</summary>
    static SceneObject FrameOf(Component control) =>
        control.Object.GetInParents<Window>()?.Object ?? control.Object.GetInParents<Canvas>()!.Object;

    /// <summary>
    /// Enter presses the main button of the front window, or ends the editing of a text. A second Enter right after that doesn't
    /// press a button that has only just appeared.
    /// </summary>
    void HandleEnter()
    {
        IsEnterTaken = false;
        if (!world.Input.Pressed(Key.Enter))
            return;
        var button = Front() is { } front ? MainButtonOf(front) : null;
        IsEnterTaken =
            enterFilter.Ignores((Focus ?? button)?.Object, world.Clock.RealTime) || Focus is null && button?.TapFromKeyboard() == true;
    }

    /// <summary>Tab leads from a text field to the next one in its window, and Shift+Tab to the previous one.</summary>
    void HandleTab()
    {
        if (!world.Input.Pressed(Key.Tab) || Focus is not TextField from)
            return;
        var fields = FrameOf(from)
            .GetInChildren<TextField>()
            .Where(field => field == from || field is { Enabled: true, ReadOnly: false })
            .ToList();
        var way = world.Input.Keys.Any(press => press is { Key: Key.Tab, With: Modifiers.Shift }) ? fields.Count - 1 : 1;
        var next = fields[(fields.IndexOf(from) + way) % fields.Count];
        // The next letter would replace a selected text
        if (next == from)
            return;
        next.Focus();
        next.Buffer.SelectAll();
    }

    /// <summary>
    /// The button that Enter presses; null if the window has no main button, or two. A button in a list or on another button belongs to
    /// that entry: if only one soldier can be upgraded, that isn't what the whole window is for. The window itself may be on a button that
    /// closes it.
    /// </summary>
    static Control? MainButtonOf(SceneObject window)
    {
        var keys = window
            .GetInChildren<ButtonFace>()
            .Where(face =>
                face.Object.Require<Control>().Interactable
                && face.Object.GetInParents<ScrollView>() is null
                && face.Object.Parent?.GetInParents<Button>() == window.GetInParents<Button>()
            )
            .ToLookup(face => face.Colours);
        // If something is only being collected, the main button is green
        var steps = keys.Contains(Theme.Amber) ? keys[Theme.Amber] : keys[Theme.Green];
        return steps.ToList() is [var step] ? step.Object.Require<Control>() : null;
    }
}
