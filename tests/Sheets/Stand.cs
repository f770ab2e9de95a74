using Foothold.Stage;

namespace Foothold.Sheets;

/// <summary>A world with one screen on it, and its picture.</summary>
sealed class Stand : IDisposable
{
    readonly MemoryScreen screen;
    readonly GameClock time = new(DateTimeOffset.UnixEpoch);

    public Stand(int height, string language, string? content = null, float tall = 1080)
    {
        screen = new(height * 16 / 9, (int)(height * tall / 1080));
        World = new(new Clock(time))
        {
            ScreenSize = new(screen.Width, screen.Height),
            Language = Language.Of(language),
            Sprites = content is null ? new() : new(Path.Combine(content, "sprites")),
        };
        if (content is not null)
            World.Interface.Pictures.Folders = [Path.Combine(content, "icons")];
    }

    public World World { get; }

    void Step()
    {
        time.Advance(TimeSpan.FromSeconds(0.1));
        World.Advance(0.1);
    }

    public SceneObject Show(Template sample)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var field = canvas.Surface(Recipe.Of(0, static (c, r, _) => c.Fill(r, 0, Look.Down(r, Look.GrassHigh, Look.GrassLow))), "Field");
        var shown = sample.Make(canvas.Object);
        field.Enabled = !World.All<Camera>().Any();
        // Windows come up with a jolt
        for (var i = 0; i < 5; i++)
            Step();
        return shown;
    }

    public void Save(string file)
    {
        screen.Draw(World.Draw);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var picture = screen.Picture();
        using var encoded = picture.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, encoded.ToArray());
    }

    public void Dispose()
    {
        World.Dispose();
        screen.Dispose();
    }
}
