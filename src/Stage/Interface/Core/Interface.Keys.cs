namespace Foothold.Stage;

/// <summary>The focus for keyboard input, and keyboard shortcuts for windows.</summary>
public sealed partial class Interface
{
    readonly DoubleClickFilter enterFilter = new();

    /// <summary>The control that receives keyboard input.</summary>
    public Component? Focus
    {
        get => field.OrNull();
        set;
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
            if (canvas.Order >= order)
                continue;
            // A window in a nested canvas is handled separately
            var own = canvas.Object.GetInChildren<Window>().Where(window => window.Object.GetInParents<Canvas>() == canvas);
            if (own.LastOrDefault() is { } front)
                return front;
        }
        return null;
    }

    /// <summary>Enter presses the main button of the front window. If there are two, neither is pressed.</summary>
    void HandleEnter()
    {
        if (Focus is not null || !world.Input.Pressed(Key.Enter) || FrontWindow is not { } window)
            return;
        var keys = window
            .Object.GetInChildren<ButtonFace>()
            .Where(face => face.Object.Require<Control>().Interactable)
            .ToLookup(face => face.Colours);
        // If something is only being collected, the main button is green
        var steps = keys.Contains(Theme.Amber) ? keys[Theme.Amber] : keys[Theme.Green];
        if (steps.ToList() is [var step] && !enterFilter.Ignores(step.Object, world.Clock.RealTime))
            step.Object.Require<Control>().TapFromKeyboard();
    }
}
