namespace Foothold.Client;

/// <summary>Keyboard shortcuts: 1 to 9 select the squads in the order shown, and 0 selects all of them.</summary>
sealed class SquadKeys : Component
{
    /// <summary>The button that selects all squads. The tutorial hides it.</summary>
    public Button All { get; set; } = null!;

    List<Button> Squads => [.. Object.GetInChildren<Button>().Where(button => button != All)];

    /// <summary>The key that was pressed last, until it counts.</summary>
    int? pressed;

    protected override void OnFrame()
    {
        if (World.Interface.Focus is not null)
        {
            pressed = null;
            return;
        }
        for (var digit = 0; digit <= 9; digit++)
            if (World.Input.Pressed(Key.Digit0 + digit))
                pressed = digit;
        // Two quick hands overlap: a click that has already begun is still for the squad selected before
        if (pressed is not { } next || World.Input.Touches.Any(touch => touch.Phase != TouchPhase.Began))
            return;
        pressed = null;
        Tap(next);
    }

    void Tap(int digit)
    {
        var squads = Squads;
        if (digit == 0 && All.IsLive)
            All.TapFromKeyboard();
        else if (digit > 0 && digit <= squads.Count && !squads[digit - 1].TapFromKeyboard())
            qz_tutorialmanager.instance.OrNull()?.OnSquadKey(squads[digit - 1]);
    }

    /// <summary>Adds the key that presses a button to its name, as in "Rifleman [1]".</summary>
    public static string Name(string name, Button button)
    {
        if (button.Object.GetInParents<SquadKeys>() is not { } keys)
            return name;
        var place = keys.Squads.IndexOf(button) + 1;
        return button == keys.All ? $"{name} [0]"
            : place is > 0 and < 10 ? $"{name} [{place}]"
            : name;
    }
}
