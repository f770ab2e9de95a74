using Foothold.Client;
using Foothold.Client.pell;
using Foothold.Stage;
using Xunit;
using static Foothold.Client.pell.LoadingManager;

namespace Foothold.Tests;

public sealed class LoadingTests : IDisposable
{
    readonly ManualClock time = new(DateTimeOffset.UnixEpoch);
    readonly World world;

    public LoadingTests() => world = new(new Clock(time));

    public void Dispose() => world.Dispose();

    [Fact]
    public void There_is_one_loading_manager_and_its_frames_go_on_in_the_next_scene()
    {
        var manager = LoadingManager.Template.Make<LoadingManager>();
        manager.Show(TYPE.FILE, true);
        world.Scenes.Add("next", () => LoadingManager.Template.Make());
        world.Scenes.Load("next");
        Assert.Same(manager, inst);
        Assert.Same(manager, Assert.Single(world.All<LoadingManager>()));
        var (image, frames) = (manager.fileLoading.img, manager.fileLoading.sprites);
        for (var frame = 0; frame <= frames.Length; frame++)
        {
            Assert.Equal(frame % frames.Length, Array.IndexOf(frames, image.CustomPicture));
            time.Advance(TimeSpan.FromSeconds(manager.fileLoading.fps * 1.1));
            world.Advance(Clock.Step);
        }
    }

    /// <summary>Before this, the network's indicator has blocked all touches.</summary>
    [Theory]
    [InlineData(TYPE.NET, true, "network")]
    [InlineData(TYPE.FILE, true, "file")]
    [InlineData(TYPE.FILE, false, "file, blocks")]
    [InlineData((TYPE)7, true, "network, blocks")]
    public void Touches_only_go_through_an_indicator_if_they_may(TYPE type, bool canclick, string expected)
    {
        var field = new SceneObject("field").Add<Canvas>().Object.Tint(SkiaSharp.SKColors.White);
        var manager = LoadingManager.Template.Make<LoadingManager>();
        manager.Show(TYPE.NET, false);
        manager.Show(type, canclick);
        Assert.Equal(expected, Look());
        manager.Hide();
        Assert.Equal("", Look());

        string Look()
        {
            world.Advance(Clock.Step);
            string?[] seen =
            [
                manager.netLoading.loadObj.Active ? "network" : null,
                manager.fileLoading.loadObj.Active ? "file" : null,
                world.Interface.At(world.ScreenSize / 2) == field ? null : "blocks",
            ];
            return string.Join(", ", seen.OfType<string>());
        }
    }

    /// <summary>The holes begin to grow after a second, and take another one.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 3)]
    public void An_image_has_burnt_when_both_its_edge_and_its_holes_have(float edgeSeconds, double seconds)
    {
        var image = new SceneObject("image").Add<Image>();
        var effect = image.Object.Add<qz_loadingeffect>(effect => effect.lifetimeEdgeRange = edgeSeconds);
        var end = 0.0;
        effect.Init(() => effect.StartEffect(() => end = world.Clock.Time));
        while (end == 0 && world.Clock.Time < 5)
            world.Advance(Clock.Step);
        Assert.Equal((seconds, false), (Math.Round(end, 1), image.Enabled));
    }
}
