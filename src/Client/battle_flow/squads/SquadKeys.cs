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
        var buttons = Buttons;
        if (digit < buttons.Count)
            buttons[digit == 0 ? ^1 : digit - 1].TapFromKeyboard();
    }

    List<Button> Buttons => [.. Object.GetInChildren<Button>()];

    /// <summary>Adds the key that presses a button to its name, as in "Rifleman [1]".</summary>
    public static string Name(string name, Button button)
    {
        var buttons = button.Object.GetInParents<SquadKeys>()?.Buttons ?? [];
        var place = buttons.IndexOf(button) + 1;
        return place switch
        {
            0 => name,
            _ when place == buttons.Count => $"{name} [0]",
            < 10 => $"{name} [{place}]",
            _ => name,
        };
    }
}
