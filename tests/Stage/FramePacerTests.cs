using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class FramePacerTests
{
    readonly ManualClock clock = new(DateTimeOffset.UnixEpoch);
    readonly FramePacer pacer;
    int rests;

    public FramePacerTests()
    {
        clock.Advance(TimeSpan.FromHours(1));
        pacer = new(
            time =>
            {
                rests++;
                clock.Advance(time);
            },
            clock
        );
    }

    [Theory]
    [InlineData(30)]
    [InlineData(24)]
    public void Frames_are_evenly_paced_however_long_they_take(int perSecond)
    {
        const int frames = 30;
        pacer.Next(perSecond);
        var began = clock.Passed;
        var reported = 0.0;
        for (var i = 0; i < frames; i++)
        {
            // Every fourth frame is late, but by less than the length of a frame
            clock.Advance(TimeSpan.FromMilliseconds(i % 4 * 15));
            reported += pacer.Next(perSecond);
        }
        Assert.Equal((double)frames / perSecond, (clock.Passed - began).TotalSeconds, 0.02);
        Assert.Equal((clock.Passed - began).TotalSeconds, reported, 0.02);
    }

    [Fact]
    public void A_long_frame_is_not_made_up_for()
    {
        pacer.Next(30);
        clock.Advance(TimeSpan.FromMilliseconds(200));
        Assert.InRange(pacer.Next(30), 0.2, 0.24);
        // Without a restart, five frames would now follow in quick succession
        pacer.Next(30);
        Assert.Equal(1, rests);
    }
}
