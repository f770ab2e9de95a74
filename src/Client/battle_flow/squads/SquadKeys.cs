namespace Foothold.Client;

/// <summary>On a keyboard 1 to 9 are the squads as they stand there, and 0 is the key for all of them, the last one.</summary>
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
        var keys = Object.GetInChildren<Button>().ToList();
        if (digit < keys.Count)
            keys[digit == 0 ? ^1 : digit - 1].TapByKey();
    }
}
