using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class SleepAwareClockTests
{
    [Theory]
    [InlineData(0.03, 0.03, false, 0.03)]
    [InlineData(600, 0.1, true, 600)] // the machine's counter was stopped during sleep
    [InlineData(600, 600, true, 600)] // on some systems it isn't
    public void Time_asleep_counts_and_code_can_still_run_as_before_it(double away, double counted, bool slept, double passed)
    {
        var machine = new Machine();
        var clock = new SleepAwareClock(machine);
        var began = clock.GetTimestamp();
        var day = clock.GetUtcNow();
        machine.Day = machine.Day.AddSeconds(away);
        machine.Counted = counted;
        Assert.Equal(slept, clock.HasSlept());
        Assert.Equal(passed, clock.GetElapsedTime(began).TotalSeconds, 0.001);
        if (slept)
            clock.RunAsBeforeSleep(() => Assert.Equal(day, clock.GetUtcNow()));
        Assert.Equal(machine.Day, clock.GetUtcNow());
        Assert.False(clock.HasSlept());
    }

    sealed class Machine : TimeProvider
    {
        public DateTimeOffset Day = new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero);
        public double Counted;

        public override DateTimeOffset GetUtcNow() => Day;

        public override long GetTimestamp() => (long)(Counted * TimestampFrequency);
    }
}
