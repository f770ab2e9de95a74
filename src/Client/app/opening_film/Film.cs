using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>A film that is drawn live.</summary>
public abstract class Film
{
    static readonly FrozenDictionary<string, Func<SceneObject, Film>> known = new Dictionary<string, Func<SceneObject, Film>>
    {
        ["intro.mp4"] = screen => new OpeningFilm(screen),
    }.ToFrozenDictionary();

    /// <summary>How to make the film with this name on a screen.</summary>
    public static Func<SceneObject, Film>? Find(string name) => known.GetValueOrDefault(name);

    public bool IsRunning { get; protected set; }

    /// <summary>Starts as soon as everything it shows has loaded.</summary>
    public abstract bool TryBegin();

    /// <summary>Advances by this many seconds; false after the last frame.</summary>
    public abstract bool Play(float seconds);

    /// <summary>Releases everything it used. Nothing is seen or heard of it any more.</summary>
    public abstract void End();
}
