using System.Numerics;
using Foothold.Client.pell;
using Foothold.Stage;
using SkiaSharp;
using Xunit;

namespace Foothold.Tests;

public sealed class TexturePackTests : IDisposable
{
    const int Count = 65;
    const int Max = 30;

    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));

    /// <summary>Pictures of different sizes, each in two colours of its own.</summary>
    readonly Dictionary<string, Picture> icons = Enumerable.Range(0, Count).ToDictionary(i => $"icon {i}", Icon);

    public void Dispose() => world.Dispose();

    static Picture Icon(int number)
    {
        using var bitmap = new SKBitmap(5 + number % 7, 4 + number % 5);
        bitmap.Erase(new((byte)(100 + number), 0, 0));
        bitmap.SetPixel(1, 2, new(0, (byte)(100 + number), 0));
        return new TexturePicture(SKImage.FromBitmap(bitmap)) { Pivot = new(0.5f, number / 100f), PixelsPerUnit = 10 + number };
    }

    static SKColor[] Paint(Picture picture)
    {
        using var texture = TexturePack.ConvertSpriteToTexture(picture);
        return texture.Pixels;
    }

    [Fact]
    public void Each_packed_icon_looks_like_its_source()
    {
        TexturePack.Set("army", [.. icons, icons.First()], Max);
        var atlas = TexturePack.GetAtlas("army");
        Assert.Equal([Max, Max, Count - 2 * Max], atlas.rects.Select(places => places.Length));
        Assert.Equal((1, 0), (atlas.pack[$"icon {Max}"].atlasIdx, atlas.pack[$"icon {Max}"].rectIdx));
        var image = new SceneObject("icon").Add<Image>();
        foreach (var (name, source) in icons)
        {
            TexturePack.PackTexture(image, "army", name);
            var packed = image.CustomPicture!;
            Assert.Equal((source.Size, source.Pivot, source.PixelsPerUnit), (packed.Size, packed.Pivot, packed.PixelsPerUnit));
            Assert.Equal(Paint(source), Paint(packed));
        }
    }

    [Fact]
    public void The_outlines_of_drawn_icons_are_not_cut_off()
    {
        var pixels = Paint(world.Interface.Pictures["hammer"]);
        Assert.Contains(pixels, pixel => pixel.Alpha == 255);
        Assert.All(pixels[..(int)Stage.Icon.Size], pixel => Assert.Equal(0, pixel.Alpha));
    }

    [Fact]
    public void A_pack_is_only_rebuilt_for_a_new_icon()
    {
        TexturePack.Set("army", icons.Skip(1), Max);
        var first = TexturePack.GetAtlas("army");
        TexturePack.Set("army", icons.Skip(9), Max);
        Assert.Same(first, TexturePack.GetAtlas("army"));
        TexturePack.Set("army", icons.Take(2), Max);
        Assert.Equal(icons.Keys.Take(2), TexturePack.GetAtlas("army").pack.Keys);
    }

    /// <summary>The source is a slope of four by four pixels, each ten steps brighter than the one to its left.</summary>
    [Theory]
    [InlineData(2, "0 20 / 0 20")]
    [InlineData(4, "0 10 20 30 / 0 10 20 30 / 0 10 20 30 / 0 10 20 30")]
    public void A_scaled_texture_begins_with_the_first_pixel_of_its_source(int side, string expected)
    {
        using var source = new SKBitmap(4, 4);
        for (var i = 0; i < 16; i++)
            source.SetPixel(i % 4, i / 4, new((byte)(i % 4 * 10), 0, 0));
        using var scaled = TextureScale.ScaleTexture(source, side, side);
        Assert.Equal(
            expected,
            string.Join(" / ", scaled.Pixels.Chunk(side).Select(row => string.Join(' ', row.Select(pixel => pixel.Red))))
        );
    }

    [Fact]
    public void A_packed_sprite_stands_on_its_pivot_with_sharp_pixels()
    {
        // Ten pixels of the screen are a unit, and the middle of the screen is the world's origin
        using var screen = new MemoryScreen(100, 100);
        world.ScreenSize = new(100, 100);
        var eye = new SceneObject("eye") { LocalAngles = Camera.DefaultAngles };
        eye.LocalPosition = -eye.Forward * 70;
        eye.Add<Camera>(camera => camera.Size = 5);
        using var flag = new SKBitmap(2, 1);
        flag.SetPixel(0, 0, SKColors.Red);
        flag.SetPixel(1, 0, SKColors.Blue);
        icons.Add("flag", new TexturePicture(SKImage.FromBitmap(flag)) { Pivot = Vector2.Zero, PixelsPerUnit = 1 });
        TexturePack.Set("field", icons, Max);
        TexturePack.PackTexture(new SceneObject("flag").Add<SpriteView>(), "field", "flag");
        world.Advance(Clock.Step);
        screen.Draw(world);
        using var seen = SKBitmap.FromImage(screen.Picture());
        var ground = seen.GetPixel(0, 0);
        SKColor[] row = [.. Enumerable.Range(45, 30).Select(x => seen.GetPixel(x, 45))];
        SKColor[] flagged = [.. Enumerable.Repeat(SKColors.Red, 10), .. Enumerable.Repeat(SKColors.Blue, 10)];
        Assert.Equal([.. Enumerable.Repeat(ground, 5), .. flagged, .. Enumerable.Repeat(ground, 5)], row);
    }
}
