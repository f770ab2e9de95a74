namespace Foothold.Client;

/// <summary>Keeps a camera's picture between two aspect ratios, for portrait and for landscape. The rest stays black.</summary>
public sealed class Letterboxer : Component
{
    public Vector2 landscapeMinAspectRatio = new(3, 2);
    public Vector2 landscapeMaxAspectRatio = new(16, 9);
    public Vector2 portraitMinAspectRatio = new(9, 16);
    public Vector2 portraitMaxAspectRatio = new(2, 3);
    Camera cam = null!;
    Vector2 screen;
    float camAspect = 1;

    public float GetAspect() => camAspect;

    public int GetScreenWidth() => (int)cam.Pixels.Width;

    public int GetScreenHeight() => (int)cam.Pixels.Height;

    protected override void OnCreated()
    {
        cam = Object.Require<Camera>();
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (World.ScreenSize == screen)
            return;
        screen = World.ScreenSize;
        if (screen.X > 0 && screen.Y > 0)
            Fit(screen.X / screen.Y);
    }

    void Fit(float aspect)
    {
        Log.Debug("OnAspectChanged()");
        var (least, most) =
            aspect > 1 ? (landscapeMinAspectRatio, landscapeMaxAspectRatio) : (portraitMinAspectRatio, portraitMaxAspectRatio);
        camAspect = Math.Clamp(aspect, least.X / least.Y, most.X / most.Y);
        var part = Vector2.Min(Vector2.One, new(camAspect / aspect, aspect / camAspect));
        cam.Part = new((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }
}
