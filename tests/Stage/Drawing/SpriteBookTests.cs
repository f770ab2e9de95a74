using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Drawing;

public sealed class SpriteBookTests : IDisposable
{
    static readonly SKColor red = new(200, 0, 0);
    static readonly SKColor blue = new(0, 0, 200);
    readonly Studio studio = new Studio()
        .Plain("red", red)
        .Plain("blue", blue)
        .Thing("puff", red, red, "puff@0", "puff-glow@1")
        .Clip("puff 2 0.5 once")
        .Thing("man", red, blue, "man-walk-0@0", "man-walk-1@0", "man-walk-2@0")
        .Open();

    public void Dispose() => studio.Dispose();

    [Fact]
    public void Sprites_are_loaded_and_released_with_their_scene()
    {
        var world = studio.World;
        var book = studio.World.Sprites;
        var first = book["red"].At(0, out _)!;
        var second = book["blue"].At(0, out _)!;
        world.Scenes.Add("field", () => studio.Stand("red"), progress => book.Prepare(["red"], progress));
        world.Scenes.Add("NoneScene", () => { });
        world.Scenes.Load("field");
        Assert.Equal(red, studio.At(0, 10));
        var page = first.Page;
        Assert.NotNull(page);
        Assert.Null(second.Page);
        // A new kind of building appears in the middle of the game
        studio.Stand("blue", 1.5f, -1.5f);
        Assert.Equal((red, blue), (studio.At(0, 10), studio.At(21, 10)));
        Assert.Same(page, second.Page);
        world.Scenes.Load("NoneScene");
        Assert.Null(first.Page);
        Assert.Null(second.Page);
    }

    [Fact]
    public void No_frame_waits_for_a_sprite_that_is_still_loading()
    {
        studio.Open(watched: true);
        var view = studio.Stand("red");
        // The mouse is already over it
        Assert.True(view.Covers(new(50, 60), studio.Camera));
        Assert.Null(view.Picture!.At(0, out _)!.Silhouette);
        Assert.Equal(SKColors.White, studio.At(0, 10));
        Assert.True(SpinWait.SpinUntil(() => studio.At(0, 10) == red, TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void An_unknown_picture_shows_a_placeholder_and_logs_one_error()
    {
        var errors = new List<string>();
        void Listen(LogLevel level, string line)
        {
            if (level == LogLevel.Error && World.Here == studio.World)
                errors.Add(line);
        }
        Log.Written += Listen;
        studio.Stand("nobody-drew-this");
        studio.Stand("nobody-drew-this", 30);
        Log.Written -= Listen;
        Assert.Single(errors, line => line.Contains("nobody-drew-this"));
        Assert.NotEqual(SKColors.White, studio.At(2, 2));
    }

    [Fact]
    public void A_mirrored_soldier_fires_from_where_the_gun_is_drawn()
    {
        var sides = Enumerable.Repeat(studio.World.Sprites["red"].At(0, out _)!, 9);
        var man = new SpriteSet("man", [.. sides]);
        man.AddSocket("muzzle", 4, new(0.5f, 0.2f));
        Assert.Equal(new Vector2(-0.5f, 0.2f), man.Socket("muzzle", 12));
    }

    [Fact]
    public void Animations_and_clips_are_found_by_name()
    {
        var book = studio.World.Sprites;
        Assert.Equal(["man-walk-0", "man-walk-1", "man-walk-2"], book.Steps("man-walk", 10).Frames.Select(frame => frame.Name));
        var puff = book.Clip("puff");
        Assert.Equal((0.5f, false, 2), (puff.Seconds, puff.Loops, puff.Frames.Count));
        // The first frame has no glow, the second nothing but glow
        Assert.NotNull(puff.Frames[0].At(0, out _));
        Assert.Null(puff.Frames[0].Glow?.At(0, out _));
        Assert.Null(puff.Frames[1].At(0, out _));
        Assert.NotNull(puff.Frames[1].Glow?.At(0, out _));
    }
}
