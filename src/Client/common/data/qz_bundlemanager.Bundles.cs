namespace Foothold.Client;

/// <summary>
/// Opens bundles: folders with further pictures, in the same format as "sprites". <see cref="GetBundleSprite"/> prefers these to the
/// game's own.
/// </summary>
public sealed partial class qz_bundlemanager
{
    /// <summary>The bundles to open at the login, in this order: folders in the game's content.</summary>
    public string[] m_defaultBundles = [];

    static Dictionary<string, SpriteBook> m_bundleTable => World.Current.Of<GameState>().m_bundleTable;

    IEnumerator<Wait> OpenBundle(string name)
    {
        var path = Path.Combine(Game.Content, name);
        var opening = World.BackgroundTasks.Begin(() => new SpriteBook(path));
        yield return opening;
        try
        {
            m_bundleTable[name] = opening.Result;
        }
        catch (Exception e)
        {
            // The game has all it needs without the bundle
            Log.Error($"    bundleName: {name} 번들 NULL: {e.Message}");
        }
    }

    /// <summary>Returns a picture from the bundles, or null if there is none. If several have one, the last counts.</summary>
    static Picture? FindInBundles(string name) =>
        m_bundleTable.Values.Select(bundle => bundle.Still(name)).LastOrDefault(picture => picture is not null);
}
