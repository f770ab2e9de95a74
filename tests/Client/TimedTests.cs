using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Windows and labels keep up with the clock, even if the machine was asleep.</summary>
public sealed class TimedTests : IDisposable
{
    const double Night = 36_000;
    readonly ManualClock clock = new(DateTimeOffset.UnixEpoch);
    readonly World world;
    readonly SceneObject window;

    public TimedTests()
    {
        world = new World(new Clock(clock));
        window = new("Window");
    }

    public void Dispose() => world.Dispose();

    void Play(double seconds, int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            clock.Advance(TimeSpan.FromSeconds(seconds / frames));
            world.Advance(seconds / frames);
        }
    }

    [Fact]
    public void A_window_is_drawn_every_second_and_when_it_comes_back_but_never_while_it_is_hidden()
    {
        var drawn = new List<double>();
        window.Add<Box>().ShowsTime(() => drawn.Add(Math.Round(UserData.ServerTime())));
        Play(3, frames: 96);
        Assert.Equal([0, 1, 2, 3], drawn);
        window.Active = false;
        Play(Night, frames: 100);
        Assert.Equal(4, drawn.Count);
        window.Active = true;
        Play(0.1);
        Assert.Equal([0, 1, 2, 3, Night + 3], drawn);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_happens_at_a_certain_time_happens_once_however_late(bool isHidden)
    {
        var calls = 0;
        var box = window.Add<Box>();
        box.CallAt(10, () => calls += 100);
        box.CallAt(60, () => calls++);
        Play(59, frames: 59);
        Assert.Equal(0, calls);
        window.Active = !isHidden;
        Play(Night);
        window.Active = true;
        Play(5, frames: 10);
        Assert.Equal(1, calls);
    }
}
