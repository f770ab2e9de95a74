using System.ComponentModel;

namespace Foothold.Stage;

/// <summary>The connection between the world and the program that runs it.</summary>
public sealed partial class World
{
    volatile bool isOver;
    volatile bool isEndDemanded;

    public Device Device { get; init; } = new();

    /// <summary>The frame rate for a window. A lower one saves energy.</summary>
    public int FramesPerSecond { get; set; } = 30;

    public bool IsPaused { get; private set; }

    /// <summary>Whether this frame is the last one.</summary>
    public bool IsOver => isOver;

    /// <summary>
    /// Whether the system is ending the game. It doesn't wait long, and nobody may be there to answer a question.
    /// </summary>
    public bool IsShuttingDown { get; private set; }

    /// <summary>
    /// Raised when the player wants to close the window, or the system wants the game to end. Cancelling keeps the game open, to ask or
    /// finish something first.
    /// </summary>
    public event Action<CancelEventArgs>? Closing;

    /// <summary>Ends the game after this frame, without asking. Any thread may call this.</summary>
    public void Quit() => isOver = true;

    /// <summary>Closes the window, unless something has to be finished first.</summary>
    public void Close()
    {
        var wish = new CancelEventArgs();
        Closing?.Invoke(wish);
        if (!wish.Cancel)
            Quit();
    }

    /// <summary>Ends the game for the system, after finishing what can't wait. Any thread may call this.</summary>
    public void ShutDown() => isEndDemanded = true;

    void HandleShutdown()
    {
        if (!isEndDemanded || IsShuttingDown)
            return;
        IsShuttingDown = true;
        Close();
    }

    /// <summary>
    /// Whether frames continue while the window is minimised, because something is happening that won't wait for the player.
    /// </summary>
    public Func<bool> RunsInBackground { get; set; } = () => false;

    /// <summary>Whether there are no frames until the player is back.</summary>
    public bool IsAsleep => IsPaused && !isEndDemanded && !RunsInBackground();

    /// <summary>
    /// The window was minimised or the machine has gone to sleep. Unless the game <see cref="RunsInBackground"/>, there are no
    /// more frames until the player is back.
    /// </summary>
    public void Pause(bool pause)
    {
        if (pause == IsPaused)
            return;
        IsPaused = pause;
        Sounds.Pause(pause);
        (pause ? pauses : resumptions).Call();
    }
}
