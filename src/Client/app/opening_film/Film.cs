namespace Foothold.Client;

/// <summary>A film that is drawn while it plays.</summary>
public abstract class Film
{
    static readonly Dictionary<string, Func<SceneObject, Film>> known = new() { ["intro.mp4"] = screen => new OpeningFilm(screen) };

    /// <summary>What makes the film of this name on a screen.</summary>
    public static Func<SceneObject, Film>? Find(string name) => known.GetValueOrDefault(name);

    public bool IsRunning { get; protected set; }

    /// <summary>Begins as soon as everything is there that it shows.</summary>
    public abstract bool TryBegin();

    /// <summary>Goes on by so many seconds; false after the last picture.</summary>
    public abstract bool Play(float seconds);

    /// <summary>Gives back all that it used. Nothing is seen or heard of it any more.</summary>
    public abstract void End();
}
