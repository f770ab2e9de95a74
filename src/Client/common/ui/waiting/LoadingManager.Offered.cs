using SkiaSharp;

namespace Foothold.Client.pell;

/// <summary>
/// Shows that something is loading, from the network or from a file. It exists once, and survives every change of scene.
/// </summary>
public sealed class LoadingManager : Component
{
    sealed class GameState
    {
        public LoadingManager? inst;
    }

    public enum TYPE
    {
        NET,
        FILE,
    }

    /// <summary>One of the two indicators.</summary>
    public sealed record LoadingClass
    {
        public required SceneObject loadObj;

        /// <summary>The image that shows the frames.</summary>
        public required Image img;
        public required Picture[] sprites;

        /// <summary>How many seconds each frame is visible.</summary>
        public float fps = 0.1f;

        /// <summary>Takes all touches while it is active.</summary>
        public required SceneObject bg;
    }

    const int Dots = 8;

    public static readonly Template Template = new(
        "UI/LoadingManager",
        root =>
            root.OnCanvas(Screens.Waiting)
                .Add<LoadingManager>(manager =>
                {
                    Picture[] frames = [.. Enumerable.Range(0, Dots).Select(Frame)];
                    manager.netLoading = Indicator(root, "globe", frames);
                    manager.fileLoading = Indicator(root, "dossier", frames);
                })
    )
    {
        Sample = root => root.Require<LoadingManager>().Show(TYPE.NET, false),
    };

    public static ref LoadingManager? inst => ref World.Current.Of<GameState>().inst;

    public LoadingClass netLoading = null!;
    public LoadingClass fileLoading = null!;
    Routine? crt;

    static LoadingClass Indicator(SceneObject root, string sign, Picture[] frames)
    {
        var all = root.Group(sign).Object;
        all.Active = false;
        var background = all.Tint(SKColors.Transparent).Object;
        all.Picture(sign, 48).AnchorAt(.5f, .5f, 48, 48);
        return new()
        {
            loadObj = all,
            img = all.Put<Image>("Dots", image => image.StopsTouches = false).AnchorAt(.5f, .5f, 120, 120),
            sprites = frames,
            bg = background,
        };
    }

    /// <summary>Draws dots in a circle. The brightest one moves on by one with each frame, and the others fade behind it.</summary>
    static DrawnPicture Frame(int brightest) =>
        new([
            .. Enumerable
                .Range(0, Dots)
                .Select(dot => new Part(
                    Shapes.Disc(48, 10, 7).Turn(dot * 360f / Dots),
                    Icons.Snow.Darker((brightest - dot + Dots) % Dots * .1f)
                )),
        ]);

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

    /// <param name="canclick">Whether everything behind the indicator can still be touched.</param>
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

    static IEnumerator<Wait> Animate(LoadingClass indicator)
    {
        for (var frame = 0; ; frame = (frame + 1) % indicator.sprites.Length)
        {
            indicator.img.CustomPicture = indicator.sprites[frame];
            yield return Wait.RealSeconds(indicator.fps);
        }
    }

    public void Hide()
    {
        netLoading.loadObj.Active = false;
        fileLoading.loadObj.Active = false;
    }
}
