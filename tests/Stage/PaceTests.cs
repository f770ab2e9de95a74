using System.Diagnostics;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

[Collection(nameof(Alone))]
public class PaceTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(24)]
    public void Frames_keep_their_beat_whatever_they_take(int perSecond)
    {
        const int frames = 30;
        var pace = new Pace(Thread.Sleep);
        pace.Next(perSecond);
        var watch = Stopwatch.StartNew();
        var told = 0.0;
        for (var i = 0; i < frames; i++)
        {
            Thread.Sleep(i % 4 * 8);
            told += pace.Next(perSecond);
        }
        Assert.Equal(1000.0 / perSecond, watch.Elapsed.TotalMilliseconds / frames, 2.0);
        Assert.Equal(watch.Elapsed.TotalSeconds, told, 0.05);
    }

    [Fact]
    public void A_long_frame_is_not_made_up_for()
    {
        var rests = 0;
        var pace = new Pace(_ => rests++);
        pace.Next(30);
        Thread.Sleep(200);
        Assert.InRange(pace.Next(30), 0.2, 1);
        // Without a new beginning five frames would now rush past
        pace.Next(30);
        Assert.Equal(1, rests);
    }
}
