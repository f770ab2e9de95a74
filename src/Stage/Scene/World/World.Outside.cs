using System.ComponentModel;

namespace Foothold.Stage;

/// <summary>What the world and whoever runs it say to each other.</summary>
public sealed partial class World
{
    volatile bool isOver;

    public Device Device { get; init; } = new();

    /// <summary>What a window holds to. Fewer save energy.</summary>
    public int FramesPerSecond { get; set; } = 30;

    public bool IsPaused { get; private set; }

    /// <summary>This frame is the last one.</summary>
    public bool IsOver => isOver;

    /// <summary>The player wants to close the window. Who cancels it keeps the game open, usually to ask first.</summary>
    public event Action<CancelEventArgs>? Closing;

    /// <summary>Ends the game after this frame, without a question. Any thread may say so.</summary>
    public void Quit() => isOver = true;

    internal void Close()
    {
        var wish = new CancelEventArgs();
        Closing?.Invoke(wish);
        if (!wish.Cancel)
            Quit();
    }

    /// <summary>The window was minimised or the machine went to sleep; then there are no frames until the player is back.</summary>
    public void Pause(bool pause)
    {
        if (pause == IsPaused)
            return;
        IsPaused = pause;
        Sounds.Pause(pause);
        (pause ? pauses : resumptions).Call();
    }
}
