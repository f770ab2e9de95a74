namespace Foothold.Client;

/// <summary>
/// Keyboard shortcuts: 1 to 9 select the squads in the order shown, and 0 presses the last button, which selects all of them.
/// </summary>
sealed class SquadKeys : Component
{
    protected override void OnFrame()
    {
        if (World.Interface.Focus is not null)
            return;
        for (var digit = 0; digit <= 9; digit++)
            if (World.Input.Pressed(Key.Digit0 + digit))
                Tap(digit);
    }

    void Tap(int digit)
    {
        var buttons = Object.GetInChildren<Button>().ToList();
        if (digit < buttons.Count)
            buttons[digit == 0 ? ^1 : digit - 1].TapFromKeyboard();
    }
}
