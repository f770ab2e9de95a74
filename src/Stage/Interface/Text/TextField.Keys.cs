namespace Foothold.Stage;

/// <summary>What the keyboard does to the text.</summary>
public sealed partial class TextField
{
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
