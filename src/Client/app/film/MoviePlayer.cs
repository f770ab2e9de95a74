namespace Foothold.Client;

/// <summary>Shows a film that came with the game, as large as its box allows.</summary>
public sealed class MoviePlayer : Component
{
    Film? film;

    /// <summary>The first picture is there; the film runs from now on.</summary>
    public event Action? Ready;
    public event Action? Ended;

    public bool IsStopped { get; private set; } = true;

    /// <summary>False if there is no such film.</summary>
    public bool Load(string name)
    {
        film = Film.Find(name)?.Invoke(Object);
        IsStopped = film is null;
        return film is not null;
    }

    protected override void OnFrame()
    {
        if (IsStopped) return;
        if (!film!.IsRunning)
        {
            if (!film.TryBegin()) return;
            Ready?.Invoke();
        }
        if (film.Play(Clock.FrameTime)) return;
        IsStopped = true;
        Ended?.Invoke();
    }

    public void Stop() => IsStopped = true;
}
