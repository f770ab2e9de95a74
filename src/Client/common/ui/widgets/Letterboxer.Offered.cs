namespace Foothold.Client;

/// <summary>Keeps what a camera shows within two shapes for each way to hold the screen. The rest stays black.</summary>
public sealed class Letterboxer : Component
{
    public Vector2 landscapeMinAspectRatio = new(3, 2);
    public Vector2 landscapeMaxAspectRatio = new(16, 9);
    public Vector2 portraitMinAspectRatio = new(9, 16);
    public Vector2 portraitMaxAspectRatio = new(2, 3);
    Camera cam = null!;
    int screenWidth;
    int screenHeight;
    int effectiveScreenWidth;
    int effectiveScreenHeight;
    float camAspect = 1;

    public float GetAspect() => camAspect;

    public int GetScreenWidth() => effectiveScreenWidth;

    public int GetScreenHeight() => effectiveScreenHeight;

    protected override void OnCreated()
    {
        cam = Object.Need<Camera>();
        OnFrame();
    }

    protected override void OnFrame()
    {
        var (width, height) = ((int)World.ScreenSize.X, (int)World.ScreenSize.Y);
        if ((width, height) == (screenWidth, screenHeight))
            return;
        (screenWidth, screenHeight) = (width, height);
        if (width > 0 && height > 0)
            Fit((float)width / height);
    }

    void Fit(float screen)
    {
        Log.Debug("OnAspectChanged()");
        var (min, max) = screen > 1 ? (landscapeMinAspectRatio, landscapeMaxAspectRatio) : (portraitMinAspectRatio, portraitMaxAspectRatio);
        camAspect = Math.Max(min.X / min.Y, Math.Min(max.X / max.Y, screen));
        var width = Math.Min(1, camAspect / screen);
        var height = Math.Min(1, screen / camAspect);
        cam.Part = new((1 - width) / 2, (1 - height) / 2, width, height);
        effectiveScreenWidth = (int)(width * screenWidth);
        effectiveScreenHeight = (int)(height * screenHeight);
    }
}
