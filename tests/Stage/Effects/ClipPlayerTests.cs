using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Effects;

public sealed class ClipPlayerTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    readonly List<string> notes = [];
    readonly SpriteView view;
    readonly ClipPlayer player;

    public ClipPlayerTests()
    {
        var craft = new SceneObject("landing craft");
        view = craft.Add<SpriteView>();
        player = craft.Add<ClipPlayer>();
        player.Add("rest", Clip("rest", 2, 0.4f, loops: true)).Call(0, () => notes.Add("round"));
        player
            .Add("open", Clip("open", 4, 0.4f, loops: false))
            .Call(0, () => notes.Add("opens"))
            .Call(2, () => notes.Add("drop"))
            .Call(4, () => notes.Add("end"));
        player.Add("sink", Clip("sink", 2, 0.2f, loops: false));
        player.Add("leave", Clip("leave", 3, 0.3f, loops: false)).Call(1, () => player.Play("sink")).Call(2, () => notes.Add("never"));
    }

    public void Dispose() => world.Dispose();

    static SpriteClip Clip(string name, int frames, float seconds, bool loops) =>
        new(name, [.. Enumerable.Range(0, frames).Select(i => new SpriteSet($"{name}{i}", []))], seconds, loops);

    [Theory]
    [InlineData("open", 0.1f, 0, 1, "open0", "opens")]
    [InlineData("open", 0.1f, 2, 1, "open2", "opens drop")]
    // A slow frame passes several pictures: no call is lost
    [InlineData("open", 0.3f, 1, 1, "open3", "opens drop")]
    [InlineData("open", 0.1f, 8, 1, "open3", "opens drop end")]
    [InlineData("rest", 0.1f, 5, 1, "rest0", "round round")]
    // Game time stands still, or runs at double speed
    [InlineData("open", 0.1f, 5, 0, "open0", "opens")]
    [InlineData("open", 0.1f, 1, 2, "open2", "opens drop")]
    // A call may start another clip
    [InlineData("leave", 0.1f, 2, 1, "sink1", "")]
    [InlineData("sink", 0.1f, 9, 1, "sink1", "")]
    public void Frames_and_calls_follow_game_time(string state, float step, int steps, float scale, string shown, string calls)
    {
        world.Advance(0);
        world.Clock.Scale = scale;
        player.Play(state);
        for (var i = 0; i < steps; i++)
            world.Advance(step);
        Assert.Equal(shown, view.Picture?.Name);
        Assert.Equal(calls, string.Join(' ', notes));
    }

    /// <summary>Pools deactivate objects and reuse them later.</summary>
    [Theory]
    [InlineData("sink", "sink0", "")]
    [InlineData("open", "open0", "opens drop end opens")]
    public void A_reactivated_clip_starts_from_the_beginning(string state, string shown, string calls)
    {
        player.Play(state);
        for (var i = 0; i < 5; i++)
            world.Advance(0.1f);
        player.Object.Active = false;
        world.Advance(0.1f);
        player.Object.Active = true;
        Assert.Equal(shown, view.Picture?.Name);
        world.Advance(0.05f);
        Assert.Equal((shown, calls), (view.Picture?.Name, string.Join(' ', notes)));
    }
}
