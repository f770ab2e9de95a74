namespace Foothold.Client.pell;

/// <summary>Two signs that something is on its way, of which one at a time is seen. They may hold back all touches.</summary>
public sealed class LoadingManager : Component
{
    public enum TYPE
    {
        NET,
        FILE,
    }

    public static LoadingManager? inst;

    public LoadingClass netLoading = null!;
    public LoadingClass fileLoading = null!;
    Routine? crt;

    public sealed class LoadingClass
    {
        public SceneObject loadObj = null!;
        public SceneObject bg = null!;
        public Image img = null!;
        public string[] sprites = [];

        /// <summary>How many seconds each picture stays.</summary>
        public float fps = 0.1f;
    }

    protected override void OnCreated()
    {
        if (inst.Exists())
        {
            Object.Destroy();
            return;
        }
        inst = this;
        Object.Persist();
    }

    /// <param name="canclick">What lies behind can still be touched.</param>
    public void Show(TYPE type, bool canclick)
    {
        Log.Debug("::Show::");
        crt?.Stop();
        if (!Enum.IsDefined(type))
            return;
        var (shown, other) = type == TYPE.NET ? (netLoading, fileLoading) : (fileLoading, netLoading);
        shown.loadObj.Active = true;
        other.loadObj.Active = false;
        shown.bg.Active = !canclick;
        crt = Run(Animate(shown));
    }

    public void Hide() => netLoading.loadObj.Active = fileLoading.loadObj.Active = false;

    static IEnumerator<Wait> Animate(LoadingClass sign)
    {
        for (var frame = 0; ; frame = (frame + 1) % sign.sprites.Length)
        {
            sign.img.Picture = sign.sprites[frame];
            yield return Wait.Seconds(sign.fps);
        }
    }
}
