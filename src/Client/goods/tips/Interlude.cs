namespace Foothold.Client;

/// <summary>Something that covers the screen for a while. It is shown once.</summary>
public sealed class Interlude(Action<Interlude> roll)
{
    public event Action? Earned;
    public event Action? Closed;

    public void Show() => roll(this);

    /// <param name="wasSeen">Whether it was watched to the end: leaving early earns nothing.</param>
    public void End(bool wasSeen)
    {
        if (wasSeen)
            Earned?.Invoke();
        Closed?.Invoke();
    }
}
