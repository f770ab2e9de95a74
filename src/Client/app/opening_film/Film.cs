using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>A film that is drawn frame by frame while it runs, instead of played from a video file.</summary>
public abstract class Film
{
    static readonly FrozenDictionary<string, Func<SceneObject, Film>> known = new Dictionary<string, Func<SceneObject, Film>>
    {
        ["intro.mp4"] = screen => new OpeningFilm(screen),
    }.ToFrozenDictionary();

    /// <summary>Returns the function that creates the film with this name, or null if there is none.</summary>
    public static Func<SceneObject, Film>? Find(string name) => known.GetValueOrDefault(name);

    public bool IsRunning { get; protected set; }

    /// <summary>Starts the film if its first pictures have loaded; otherwise returns false.</summary>
    public abstract bool TryBegin();

    /// <summary>Advances the film by this many seconds. Returns false after the last frame.</summary>
    public abstract bool Play(float seconds);

    /// <summary>Stops the film and its sounds, and releases its pictures.</summary>
    public abstract void End();
}
