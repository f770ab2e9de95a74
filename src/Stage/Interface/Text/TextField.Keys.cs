namespace Foothold.Stage;

/// <summary>How the keyboard changes the text.</summary>
public sealed partial class TextField
{
    void HandleKeys()
    {
        var input = World.Input;
        if (input.Text.Length > 0)
            Change(() => Buffer.Insert(input.Text, typed: true));
        // While characters are being composed, the keys belong to the input method
        if (input.Composition.Length == 0)
            foreach (var press in input.Keys)
                if (press is { Key: Key.Enter, Repeats: false } && !World.Interface.IsEnterTaken)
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
                Change(() => Buffer.Erase(key == Key.Delete, control));
                break;
            case Key.X when control:
                Change(Cut);
                break;
            case Key.V when control:
                Change(() => Buffer.Insert(World.Device.Clipboard));
                break;
            case Key.Z when control:
                Change(shift ? Buffer.Redo : Buffer.Undo);
                break;
            case Key.C when control:
                Copy();
                break;
            case Key.A when control:
                Buffer.SelectAll();
                break;
            case Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End:
                Buffer.MoveTo(Target(key, shift, control), shift);
                break;
            default:
                return;
        }
        lastActivity = Clock.RealTime;
    }

    void Copy()
    {
        if (Buffer.Selected.Length > 0)
            World.Device.Clipboard = Buffer.Selected;
    }

    void Cut()
    {
        if (Buffer.Selected.Length == 0)
            return;
        Copy();
        Buffer.Erase(forward: false, word: false);
    }

    void Change(Action edit)
    {
        if (ReadOnly)
            return;
        var before = Buffer.Text;
        edit();
        lastActivity = Clock.RealTime;
        if (Buffer.Text != before)
            Changed?.Invoke(Buffer.Text);
    }

    /// <summary>Where a key moves the caret. Left and right are meant visually.</summary>
    int Target(Key key, bool select, bool control)
    {
        if (key is Key.Up or Key.Home)
            return 0;
        if (key is Key.Down or Key.End)
            return Buffer.Text.Length;
        var caret = Buffer.Caret;
        var forward = key == Key.Right ^ LayOut().RunsLeft(caret);
        if (!select && Buffer.From != Buffer.To)
            return forward ? Buffer.To : Buffer.From;
        return (forward, control) switch
        {
            (true, true) => Buffer.NextWord(caret),
            (true, false) => Buffer.Next(caret),
            (false, true) => Buffer.PreviousWord(caret),
            (false, false) => Buffer.Previous(caret),
        };
    }
}
