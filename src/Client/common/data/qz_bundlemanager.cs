namespace Foothold.Client;

/// <summary>
/// Finds tables, templates and sprites by name. It survives every change of scene; a new login begins with a new one.
/// </summary>
public sealed partial class qz_bundlemanager : Component
{
    sealed class GameState
    {
        public Template? bldDefaultExplosionEff;
        public readonly Dictionary<string, string> m_specTable = [];
        public readonly Dictionary<string, SpriteBook> m_bundleTable = [];
    }

    static qz_bundlemanager? s_instance => World.The<qz_bundlemanager>();
    public static qz_bundlemanager? Instance => s_instance.OrNull();

    /// <summary>The default explosion for buildings.</summary>
    public static ref Template? bldDefaultExplosionEff => ref World.Current.Of<GameState>().bldDefaultExplosionEff;

    public bool useLocalStageJson;
    public string stageJsonString = "";

    protected override void OnCreated()
    {
        m_bundleFolder = Talvo.ServerConfigure.BUNDLE_PATH;
        if (Object.Parent is null)
            Object.Persist();
    }

    protected override void OnDestroyed()
    {
        Log.Debug("<color=red>BundleManager Destroyed - init static variables </color>");
        if (s_instance != this)
            return;
        m_specTable.Clear();
        m_bundleTable.Clear();
    }

    /// <summary>Returns a template by its path, or else by its name alone, ignoring case.</summary>
    public static Template? GetSafePrefab(string path) =>
        World.Current.Templates.Find(path) ?? LoadAsset(Path.GetFileNameWithoutExtension(path));

    public static Template? GetPrefab(string path) => LoadAsset(path.Replace("Ship/", "").Replace("Unit/", "").Replace("Building/", ""));

    /// <summary>Returns a picture by its name. An unknown name gives a question mark and is logged.</summary>
    public static Picture GetBundleSprite(string assetName) => FindInBundles(assetName) ?? World.Current.Interface.Pictures[assetName];

    public static Template? LoadAsset(string assetName)
    {
        var template = World.Current.Templates.FindByName(assetName);
        if (template is null)
            Log.Error($"There is no template {assetName}");
        return template;
    }

    /// <summary>Changes fields by way of an empty scene, so that the old one is gone before the new one loads.</summary>
    public void LoadScene(string scenename, int mode, TFGrid.LoadInfoCallback? callback)
    {
        // In the background, so that the cover doesn't freeze
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        SceneMng.Instance.GoSceneAsync("NoneScene", () => SceneMng.Instance.GoSceneAsync(scenename, () => callback?.Invoke()));
    }
}
