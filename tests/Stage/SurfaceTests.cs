using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>How often surfaces are painted, and what they look like.</summary>
public sealed class SurfaceTests : IDisposable
{
    static readonly ManualClock time = new(DateTimeOffset.UnixEpoch);
    readonly World world = new(new Clock(time)) { ScreenSize = new(960, 540) };
    readonly MemoryScreen screen = new(960, 540);
    readonly SceneObject canvas;
    int painted;

    public SurfaceTests() => canvas = new SceneObject("canvas").Add<Canvas>().Object;

    public void Dispose()
    {
        world.Dispose();
        screen.Dispose();
    }

    SKColor Show(int x = 0, int y = 0)
    {
        world.Advance(0.1);
        screen.Draw(world.Draw);
        using var picture = screen.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        return pixels.GetPixel(x, y);
    }

    Recipe Red(int kind = 0) =>
        Recipe.Of(
            (kind, this),
            static (canvas, area, of) =>
            {
                Interlocked.Increment(ref of.Item2.painted);
                canvas.Fill(area, 0, Theme.Flat(SKColors.Red));
            }
        );

    [Fact]
    public void Equal_surfaces_share_one_picture_until_the_window_changes()
    {
        for (var i = 0; i < 5; i++)
            canvas.Surface(Red()).At(i * 200, 0, 150, 60);
        canvas.Surface(Red(1)).At(0, 200, 150, 60);
        canvas.Surface(Red()).At(0, 400, 150, 90);
        for (var i = 0; i < 3; i++)
            Assert.Equal(SKColors.Red, Show(10, 10));
        Assert.Equal(3, painted);
        // While the window's edge is being dragged, pictures are stretched; they are only repainted once it stops
        for (var width = 961; width < 980; width++)
        {
            world.ScreenSize = new(width, width * 9 / 16f);
            Assert.Equal(SKColors.Red, Show(10, 10));
        }
        Assert.Equal(3, painted);
        for (var i = 0; i < 10; i++)
            Show();
        Assert.Equal(6, painted);
    }

    [Fact]
    public void Expected_surfaces_are_painted_in_advance()
    {
        Show();
        world.Interface.Surfaces.PaintAhead(Red(), new(150, 60));
        Assert.True(SpinWait.SpinUntil(() => painted == 1, 60_000));
        canvas.Surface(Red()).At(0, 0, 150, 60);
        Assert.Equal(SKColors.Red, Show(10, 10));
        Assert.Equal(1, painted);
    }

    /// <summary>
    /// The others appear even if the window changes its size, and even if the broken one was to be painted in advance.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_surface_that_cannot_be_painted_does_not_affect_others(bool isExpected)
    {
        var broken = Recipe.Of(0, static (_, _, _) => throw new InvalidOperationException("on purpose"));
        Show();
        if (isExpected)
            world.Interface.PaintAhead(broken, 150, 60);
        canvas.Surface(broken).At(200, 0, 150, 60);
        canvas.Surface(Red()).At(0, 0, 150, 60);
        Assert.Equal(SKColors.Red, Show(10, 10));
        world.ScreenSize = new(480, 270);
        for (var i = 0; i < 10; i++)
            Show();
        Assert.Equal(SKColors.Red, Show(10, 10));
    }

    /// <summary>A painting is read from a file: if a player is watching, no frame waits for it.</summary>
    [Fact]
    public void No_frame_waits_for_a_surface_that_may_be_late()
    {
        using var ready = new ManualResetEventSlim();
        var folder = Directory.CreateTempSubdirectory("foothold-test-");
        foreach (var list in (string[])["index", "clips", "sockets", "moves"])
            File.WriteAllText(Path.Combine(folder.FullName, $"{list}.tsv"), "");
        world.Sprites = new(folder.FullName, screen);
        canvas
            .Surface(
                Recipe.Of(
                    (0, ready),
                    static (canvas, area, of) =>
                    {
                        of.ready.Wait();
                        canvas.Fill(area, 0, Theme.Flat(SKColors.Red));
                    },
                    mayBeLate: true
                )
            )
            .At(0, 0, 150, 60);
        Assert.NotEqual(SKColors.Red, Show(10, 10));
        ready.Set();
        // It fades in
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    time.Advance(TimeSpan.FromSeconds(0.1));
                    return Show(10, 10) == SKColors.Red;
                },
                60_000
            )
        );
        folder.Delete(recursive: true);
    }

    /// <summary>Two things on a fading layer fade as one: nothing shines through where they overlap.</summary>
    [Fact]
    public void A_layer_fades_as_a_whole()
    {
        canvas.Tint(SKColors.White);
        var group = canvas.Group();
        group.Tint(SKColors.Black).At(0, 0, 200, 200);
        group.Tint(SKColors.Black).At(100, 0, 200, 200);
        group.Object.Add<Layer>().Alpha = 0.5f;
        var alone = Show(10, 10);
        var both = Show(75, 10);
        Assert.Equal(alone, both);
        Assert.InRange(alone.Red, 126, 129);
    }

    [Fact]
    public void A_long_list_reuses_a_few_rows()
    {
        var made = 0;
        var row = new Template(
            "row",
            one =>
            {
                made++;
                one.Text("", Theme.OnPaper(Theme.Body));
            }
        );
        var list = canvas.List(row, (one, i) => one[0].Require<Label>().Text = $"row {i}", 60, spacing: 0);
        list.Count = 5000;
        list.View.At(0, 0, 300, 600);
        Show();
        string Seen() =>
            string.Join(
                ',',
                world
                    .Interface.VisibleElements()
                    .Where(element => element.Words.StartsWith("row", StringComparison.Ordinal))
                    .Select(element => element.Words[4..])
                    .Reverse()
            );
        Assert.Equal("0,1,2,3,4,5,6,7,8,9", Seen());
        for (var offset = 0f; offset < 6000; offset += 37)
        {
            list.View.Offset = new(0, offset);
            Show();
        }
        list.View.Normalized = Vector2.Zero;
        Show();
        Assert.Equal("4990,4991,4992,4993,4994,4995,4996,4997,4998,4999", string.Join(',', Seen().Split(',').Order()));
        Assert.InRange(made, 10, 12);
        list.Count = 3;
        list.View.Normalized = Vector2.One;
        Show();
        Assert.Equal("0,1,2", string.Join(',', Seen().Split(',').Order()));
    }

    /// <summary>The content of a message may come from another player.</summary>
    [Fact]
    public void A_message_that_cannot_be_shown_does_not_affect_the_others()
    {
        var list = canvas.Scroll().At(0, 0, 300, 600).Content.Object.Add<MessageList>();
        list.Template = new("line", line => line.Add<Label>());
        list.Show = (line, i) => line.Require<Label>().Text = i == 1 ? throw new InvalidOperationException("on purpose") : $"line {i}";
        list.Count = 3;
        Show();
        var words = world.Interface.VisibleElements().Select(element => element.Words).Where(words => words.Length > 0);
        Assert.Equal("line 0, line 2", string.Join(", ", words.Order()));
    }

    /// <summary>Players who change the window's size go on reading the same messages.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_chat_keeps_its_place_when_its_size_changes(int notches)
    {
        var view = canvas.Scroll().At(0, 0, 300, 600);
        var list = view.Content.Object.Add<MessageList>();
        list.Template = new("line", line => line.Add<Label>().Wrap = Wrap.Words);
        list.Show = (line, i) => line.Require<Label>().Text = $"{i} is a message that needs another line in a narrower window";
        list.Count = 100;
        Show();
        for (var i = 0; i < notches; i++)
        {
            view.Offset -= new Vector2(0, 100);
            Show();
        }
        var last = Last();
        Assert.Equal(notches == 0, last == 99);
        view.At(0, 0, 200, 600);
        for (var i = 0; i < 9; i++)
            Show();
        Assert.Equal(last, Last());

        int Last() => list.Shown.Keys.Max();
    }

    /// <summary>A marker stays above its house while the camera moves, even if the language mirrors the screen.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("ar")]
    public void A_marker_stays_over_its_house(string language)
    {
        world.Language = Language.Of(language);
        var camera = new SceneObject("eye") { LocalAngles = Camera.DefaultAngles }.Add<Camera>();
        var house = new SceneObject("house") { LocalPosition = new(3, 0, 5) };
        var mark = canvas.Bubble("up");
        mark.Object.Add<Marker>(marker =>
        {
            marker.To = house;
            marker.Offset = new(0, 2, 0);
        });
        foreach (var position in (Vector3[])[new(0, 40, -40), new(5, 40, -38)])
        {
            camera.Object.Position = position;
            Show();
            var tip = world.Interface.OnScreen(mark.Object);
            var roof = camera.ToScreen(new(3, 2, 5));
            Assert.Equal(roof.X, tip.Middle.X, 1.0);
            Assert.Equal(roof.Y, tip.Y, 1.0);
        }
    }
}
