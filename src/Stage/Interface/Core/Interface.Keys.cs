namespace Foothold.Stage;

/// <summary>Who hears the keyboard, and what it does for windows.</summary>
public sealed partial class Interface
{
    /// <summary>The one control that listens to the keyboard.</summary>
    public Component? Focus
    {
        get => field.OrNone();
        set;
    }

    /// <summary>The window that lies in front of all others.</summary>
    public Case? FrontWindow => FrontWindowBelow(int.MaxValue);

    /// <summary>The same without those of this order and above: questions, for instance.</summary>
    public Case? FrontWindowBelow(int order)
    {
        SortCanvases();
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (canvas.Order >= order)
                continue;
            // One below another canvas stands for itself
            var own = canvas.Object.GetInChildren<Case>().Where(window => window.Object.GetInParents<Canvas>() == canvas);
            if (own.LastOrDefault() is { } front)
                return front;
        }
        return null;
    }

    /// <summary>Enter is the main step of the window in front. Where there are two of them, nobody knows which one is meant.</summary>
    void HearEnter()
    {
        if (Focus is not null || !world.Input.Pressed(Key.Enter) || FrontWindow is not { } window)
            return;
        var keys = window
            .Object.GetInChildren<KeyFace>()
            .Where(face => face.Object.Need<Control>().Interactable)
            .ToLookup(face => face.Enamel);
        // Where something is only taken, the main step is green
        var steps = keys.Contains(Look.Amber) ? keys[Look.Amber] : keys[Look.Green];
        if (steps.ToList() is [var step])
            step.Object.Need<Control>().TapByKey();
    }
}
