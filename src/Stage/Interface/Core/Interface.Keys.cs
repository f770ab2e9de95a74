namespace Foothold.Stage;

/// <summary>What the keyboard does for windows.</summary>
public sealed partial class Interface
{
    /// <summary>The window that lies in front of all others.</summary>
    public Case? FrontWindow => FrontWindowBelow(int.MaxValue);

    /// <summary>The same without those of this order and above: questions, for instance.</summary>
    public Case? FrontWindowBelow(int order)
    {
        SortCanvases();
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Order < order && canvases[i].Object.GetInChildren<Case>().LastOrDefault(window => window.Object.GetInParents<Canvas>() == canvases[i]) is { } front) return front;
        return null;
    }

    /// <summary>Enter is the main step of the window in front. Where there are two of them, nobody knows which one is meant.</summary>
    void HearEnter()
    {
        if (Focus is not null || !world.Input.Pressed(Key.Enter) || FrontWindow is not { } window) return;
        var steps = window.Object.GetInChildren<KeyFace>().Where(face => face.Enamel == Look.Amber).Select(face => face.Object.Need<Control>()).Where(key => key.Interactable).ToList();
        if (steps is [var step]) step.TapByKey();
    }
}
