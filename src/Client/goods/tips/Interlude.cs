namespace Foothold.Client;

/// <summary>A tip or film that covers the screen for a while. Each is shown only once.</summary>
public sealed class Interlude(Action<Interlude> start)
{
    public event Action? Earned;
    public event Action? Closed;

    public void Show() => start(this);

    /// <param name="wasSeen">Whether the player watched to the end. Only then is there a reward.</param>
    public void End(bool wasSeen)
    {
        if (wasSeen)
            Earned?.Invoke();
        Closed?.Invoke();
    }
}
