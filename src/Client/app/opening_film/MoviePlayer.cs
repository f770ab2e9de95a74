namespace Foothold.Client;

/// <summary>Shows one of the game's own films, as large as its box allows.</summary>
public sealed class MoviePlayer : Component
{
    Film? film;

    /// <summary>Raised when the first picture has loaded and the film begins.</summary>
    public event Action? Ready;
    public event Action? Ended;

    /// <summary>Prepares a film. Returns false if there is none with this name.</summary>
    public bool Load(string name)
    {
        film = Film.Find(name)?.Invoke(Object);
        return film is not null;
    }

    protected override void OnFrame()
    {
        if (film is null)
            return;
        if (!film.IsRunning)
        {
            if (!film.TryBegin())
                return;
            Ready?.Invoke();
        }
        if (film.Play(Clock.FrameTime))
            return;
        Stop();
        Ended?.Invoke();
    }

    public void Stop()
    {
        film?.End();
        film = null;
    }

    protected override void OnDestroyed() => Stop();
}
