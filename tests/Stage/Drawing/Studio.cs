using Foothold.Stage;

namespace Foothold.Tests.Drawing;

/// <summary>
/// Plain-coloured pictures in a white world, seen by the default camera on 100 x 100 pixels: ten pixels are a unit, and the
/// centre of the screen is the world's origin.
/// </summary>
sealed class Studio : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("studio").FullName;
    readonly List<string> index = [];
    readonly List<string> sockets = [];
    readonly List<string> clips = [];
    readonly List<string> moves = [];
    readonly MemoryScreen screen = new(100, 100);

    public Studio()
    {
        World.ScreenSize = new(100, 100);
        Camera = Look(new SceneObject("eye"));
        Camera.Object.Persist();
        var snow = new SKBitmap(8, 8);
        snow.Erase(SKColors.White);
        var ground = new SceneObject("snow").Add<Ground>(ground =>
        {
            ground.Picture = new(new GroundPicture(snow, 4));
            ground.Repeats = true;
            ground.Order = -9;
        });
        ground.Object.Persist();
    }

    public World World { get; } = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    public Camera Camera { get; }

    public static Camera Look(SceneObject eye)
    {
        eye.LocalAngles = Camera.DefaultAngles;
        eye.LocalPosition = -eye.Forward * 70;
        return eye.Add<Camera>(camera => camera.Size = 5);
    }

    /// <summary>
    /// A thing with one picture per name, 2 x 2 units, standing on the centre of its lower edge. Half of each picture has one
    /// colour, half the other.
    /// </summary>
    public Studio Thing(string thing, SKColor left, SKColor right, params string[] names)
    {
        const int side = 20;
        using var sheet = new SKBitmap(side * names.Length, side);
        for (var i = 0; i < names.Length; i++)
        {
            for (var x = 0; x < side; x++)
            for (var y = 0; y < side; y++)
                sheet.SetPixel(i * side + x, y, x < side / 2 ? left : right);
            index.Add($"{names[i]}\t{thing}\t{i * side}\t0\t{side}\t{side}\t10\t20\t10");
        }
        using var file = File.Create(Path.Combine(folder, $"{thing}.png"));
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
        return this;
    }

    public Studio Plain(string thing, SKColor colour) => Thing(thing, colour, colour, thing);

    public Studio Socket(string line) => Line(sockets, line);

    public Studio Clip(string line) => Line(clips, line);

    public Studio Move(string line) => Line(moves, line);

    Studio Line(List<string> to, string line)
    {
        to.Add(line.Replace(' ', '\t'));
        return this;
    }

    /// <summary>Opens the pictures added so far.</summary>
    /// <param name="watched">Whether to load them in the background, as in a window, where no frame may wait.</param>
    public Studio Open(bool watched = false)
    {
        File.WriteAllLines(Path.Combine(folder, "index.tsv"), index);
        File.WriteAllLines(Path.Combine(folder, "sockets.tsv"), sockets);
        File.WriteAllLines(Path.Combine(folder, "clips.tsv"), clips);
        File.WriteAllLines(Path.Combine(folder, "moves.tsv"), moves);
        World.Sprites = new(folder, watched ? screen : null);
        return this;
    }

    public SpriteView Stand(string name, float x = 0, float z = 0, float y = 0) =>
        new SceneObject(name) { LocalPosition = new(x, y, z) }.Add<SpriteView>(view => view.Picture = World.Sprites[name]);

    /// <summary>Returns what the camera shows now.</summary>
    public SKBitmap Picture()
    {
        screen.Draw(World);
        using var seen = screen.Picture();
        return SKBitmap.FromImage(seen);
    }

    /// <summary>The colour of the pixel that is this far to the right of the screen's centre and above it.</summary>
    public SKColor At(int right, int up)
    {
        using var seen = Picture();
        return seen.GetPixel(50 + right, 49 - up);
    }

    public void Dispose()
    {
        World.Dispose();
        screen.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
